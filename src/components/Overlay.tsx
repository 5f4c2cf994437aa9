import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import {
  type ReactElement,
  type ReactNode,
  use,
  useEffect,
  useId,
  useLayoutEffect,
  useSyncExternalStore,
} from 'react';
import { BackHandler, StyleSheet, View } from 'react-native';
import { create } from 'zustand';

import { colors } from './theme';

const useLayers = create<Record<string, ReactElement | undefined>>(() => ({}));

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

  useBackAction(focused ? onBack : undefined);
  useLayoutEffect(() => {
    useLayers.setState({
      [id]: (
        <NavigationContext value={navigation}>
          <NavigationRouteContext value={route}>
            <View
              key={id}
              aria-modal
              role="dialog"
              style={[StyleSheet.absoluteFill, dim && styles.dim, !focused && styles.hidden]}
            >
              {children}
            </View>
          </NavigationRouteContext>
        </NavigationContext>
      ),
    });
  });
  useLayoutEffect(() => () => useLayers.setState({ [id]: undefined }), [id]);
  return null;
}

/** Where overlays are drawn: once, above the stack. */
export function OverlayHost() {
  const layers = useLayers();
  return Object.entries(layers).map(
    ([id, layer]) =>
      layer && (
        <View key={id} pointerEvents="box-none" style={StyleSheet.absoluteFill}>
          {layer}
        </View>
      ),
  );
}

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

function useBackAction(onBack?: () => void) {
  useEffect(() => {
    if (!onBack) return;
    const back = BackHandler.addEventListener('hardwareBackPress', () => {
      onBack();
      return true;
    });
    const key = (event: KeyboardEvent) => event.key === 'Escape' && onBack();
    globalThis.document?.addEventListener('keydown', key);
    return () => {
      back.remove();
      globalThis.document?.removeEventListener('keydown', key);
    };
  }, [onBack]);
}

const styles = StyleSheet.create({
  dim: { backgroundColor: colors.shade },
  hidden: { display: 'none' },
});
