import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import {
  type ReactElement,
  type ReactNode,
  use,
  useEffect,
  useEffectEvent,
  useId,
  useLayoutEffect,
  useSyncExternalStore,
} from 'react';
import { BackHandler, StyleSheet, View } from 'react-native';
import { create } from 'zustand';

import { ErrorBoundary } from './ErrorBoundary';
import { colors } from './theme';

const useLayers = create<Record<string, ReactElement>>(() => ({}));

interface Props {
  children: ReactNode;
  /** The system's back action, and Escape in the browser. Nothing happens without it. */
  onBack?: () => void;
  /** Darkens what lies below. */
  dim?: boolean;
}

/**
 * A sheet, picker or pop-up over the whole window. It belongs to the screen that draws it: it hides
 * while another screen is in front, keeping its state, and lies below prompts and the loading
 * overlay, which therefore work for it as for any screen.
 */
export function Overlay({ children, onBack, dim = true }: Props) {
  const id = useId();
  const navigation = use(NavigationContext);
  const route = use(NavigationRouteContext);
  const focused = useFocused();

  useFocusReturns();
  useBackAction(focused ? onBack : undefined);
  useLayoutEffect(() => {
    useLayers.setState({
      [id]: (
        <NavigationContext value={navigation}>
          <NavigationRouteContext value={route}>
            <View
              key={id}
              ref={takeFocus}
              tabIndex={-1}
              aria-modal
              role="dialog"
              style={[styles.layer, dim && styles.dim, !focused && styles.hidden]}
            >
              {children}
            </View>
          </NavigationRouteContext>
        </NavigationContext>
      ),
    });
  });
  useLayoutEffect(() => () => removeLayer(id), [id]);
  return null;
}

/** Where overlays are drawn: once, above the stack. */
export function OverlayHost() {
  const layers = useLayers();
  return Object.entries(layers).map(([id, layer]) => (
    <View key={id} pointerEvents="box-none" style={StyleSheet.absoluteFill}>
      <ErrorBoundary fallback={() => null}>{layer}</ErrorBoundary>
    </View>
  ));
}

const removeLayer = (id: string) =>
  useLayers.setState(
    (layers) => Object.fromEntries(Object.entries(layers).filter(([key]) => key !== id)),
    true,
  );

/** Whether the screen around is in front; true outside any screen. */
function useFocused(): boolean {
  const navigation = use(NavigationContext);
  return useSyncExternalStore(
    (tell) => {
      const ends = [navigation?.addListener('focus', tell), navigation?.addListener('blur', tell)];
      return () => ends.forEach((end) => end?.());
    },
    () => navigation?.isFocused() ?? true,
  );
}

/** Only a browser has one. Phones do know `HTMLElement`, so that name tells nothing. */
const page: Document | undefined = globalThis.document;

/** In the browser the keyboard follows into the layer that opens, and back when it closes. */
function takeFocus(layer: View | null) {
  if (!page || !(layer instanceof HTMLElement)) return;
  if (!layer.contains(page.activeElement)) layer.focus();
}

function useFocusReturns() {
  useLayoutEffect(() => {
    if (!page) return;
    const before = page.activeElement;
    return () => {
      // Once the layer is gone, and unless something else has asked for the focus by then.
      setTimeout(() => {
        const free = page.activeElement === page.body;
        if (free && before instanceof HTMLElement) before.focus({ preventScroll: true });
      });
    };
  }, []);
}

/** The back actions of what is open, the one in front last. */
const backActions: (() => void)[] = [];

// Input fields keep their keys to themselves, so these are heard before they arrive there.
const onKey = ({ key, isComposing }: KeyboardEvent) => {
  if (key === 'Escape' && !isComposing) backActions.at(-1)?.();
};
page?.addEventListener('keydown', onKey, { capture: true });

function useBackAction(onBack?: () => void) {
  const answers = onBack !== undefined;
  const act = useEffectEvent(() => onBack?.());
  useEffect(() => {
    if (!answers) return;
    const action = () => act();
    backActions.push(action);
    const back = BackHandler.addEventListener('hardwareBackPress', () => {
      action();
      return true;
    });
    return () => {
      backActions.splice(backActions.indexOf(action), 1);
      back.remove();
    };
  }, [answers]);
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, outlineStyle: 'solid', outlineWidth: 0 },
  dim: { backgroundColor: colors.shade },
  hidden: { display: 'none' },
});
