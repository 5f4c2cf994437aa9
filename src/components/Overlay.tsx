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
import { StyleSheet, View } from 'react-native';
import { create } from 'zustand';

import { useBackAction } from './backActions';
import { Backdrop } from './Backdrop';
import { ErrorBoundary } from './ErrorBoundary';
import { takeFocus, useRestoreFocus } from './focus';
import { colors } from './theme';

interface Layer {
  content: ReactElement;
  /** False while another screen is in front of its own. */
  shown: boolean;
}

const useLayers = create<Record<string, Layer>>(() => ({}));

const topLayer = (layers: Record<string, Layer>) =>
  Object.keys(layers).findLast((id) => layers[id].shown);

/** Whether an overlay lies over the screen in front. */
export const useOverlayOpen = (): boolean => useLayers((layers) => topLayer(layers) !== undefined);

interface Props {
  children: ReactNode;
  /** The dialog's name, for those who hear the screen. */
  label?: string;
  /** The phone's key, the browser's Back and Escape. Nothing happens without it. */
  onBack?: () => void;
  /** Darkens what lies below. */
  dim?: boolean;
}

/**
 * A sheet, picker or pop-up over the whole window. It belongs to the screen that draws it: it hides
 * while another screen is in front, keeping its state, and lies below prompts and the loading
 * overlay, which therefore work for it as for any screen.
 */
export function Overlay({ children, label, onBack, dim = true }: Props) {
  const id = useId();
  const navigation = use(NavigationContext);
  const route = use(NavigationRouteContext);
  const focused = useFocused();

  useRestoreFocus();
  useBackAction(focused ? (onBack ?? ignoreBack) : undefined);
  useLayoutEffect(() => {
    // It is drawn above the stack, and must know its screen all the same.
    const content = (
      <NavigationContext value={navigation}>
        <NavigationRouteContext value={route}>
          <View
            key={id}
            ref={takeFocus}
            // Or hiding it would move its fields, as in a `Backdrop`.
            collapsable={false}
            tabIndex={-1}
            aria-modal
            role="dialog"
            aria-label={label}
            style={[styles.layer, dim && styles.dim, !focused && styles.hidden]}
          >
            {children}
          </View>
        </NavigationRouteContext>
      </NavigationContext>
    );
    useLayers.setState({ [id]: { content, shown: focused } });
  });
  useLayoutEffect(() => () => removeLayer(id), [id]);
  return null;
}

const ignoreBack = () => undefined;

/** Where overlays are drawn: once, above the stack. */
export function OverlayHost() {
  const layers = useLayers();
  const front = topLayer(layers);
  return Object.entries(layers).map(([id, { content }]) => (
    <Backdrop key={id} covered={id !== front} style={StyleSheet.absoluteFill}>
      <ErrorBoundary fallback={() => <Failed id={id} />}>{content}</ErrorBoundary>
    </Backdrop>
  ));
}

/** An overlay that can't be drawn gives the screen below free again. */
function Failed({ id }: { id: string }) {
  useEffect(() => removeLayer(id), [id]);
  return null;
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
    (notify) => {
      const subscriptions = [
        navigation?.addListener('focus', notify),
        navigation?.addListener('blur', notify),
      ];
      return () => subscriptions.forEach((unsubscribe) => unsubscribe?.());
    },
    () => navigation?.isFocused() ?? true,
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, outlineStyle: 'solid', outlineWidth: 0 },
  dim: { backgroundColor: colors.shade },
  hidden: { display: 'none' },
});
