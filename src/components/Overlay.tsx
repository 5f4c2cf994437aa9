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
  /** False while the overlay's screen isn't focused. */
  shown: boolean;
}

const useLayers = create<Record<string, Layer>>(() => ({}));

const topLayer = (layers: Record<string, Layer>) =>
  Object.keys(layers).findLast((id) => layers[id].shown);

/** Whether the focused screen has an open overlay. */
export const useOverlayOpen = (): boolean => useLayers((layers) => topLayer(layers) !== undefined);

interface Props {
  children: ReactNode;
  /** The dialog's name for screen readers. */
  label?: string;
  /** Handles Android's back button, the browser's Back and Escape. Without it they do nothing. */
  onBack?: () => void;
  /** Darkens the page underneath. */
  dim?: boolean;
}

/**
 * A sheet, picker or pop-up over the whole window. It belongs to the screen that renders it: while
 * that screen isn't focused, it is hidden but keeps its state. Prompts and the loading overlay
 * appear on top of it.
 */
export function Overlay({ children, label, onBack, dim = true }: Props) {
  const id = useId();
  const navigation = use(NavigationContext);
  const route = use(NavigationRouteContext);
  const focused = useFocused();

  useRestoreFocus();
  useBackAction(focused ? (onBack ?? ignoreBack) : undefined);
  useLayoutEffect(() => {
    // `OverlayHost` renders this outside the stack, so the screen's contexts are passed along.
    const content = (
      <NavigationContext value={navigation}>
        <NavigationRouteContext value={route}>
          <View
            key={id}
            ref={takeFocus}
            // Otherwise hiding the view would move its native children. See `Backdrop`.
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

/** Renders all open overlays. It is mounted once, on top of the navigation stack. */
export function OverlayHost() {
  const layers = useLayers();
  const front = topLayer(layers);
  return Object.entries(layers).map(([id, { content }]) => (
    <Backdrop key={id} covered={id !== front} style={StyleSheet.absoluteFill}>
      <ErrorBoundary fallback={() => <Failed id={id} />}>{content}</ErrorBoundary>
    </Backdrop>
  ));
}

/** Removes an overlay that failed to render, so that it doesn't block the screen. */
function Failed({ id }: { id: string }) {
  useEffect(() => removeLayer(id), [id]);
  return null;
}

const removeLayer = (id: string) =>
  useLayers.setState(
    (layers) => Object.fromEntries(Object.entries(layers).filter(([key]) => key !== id)),
    true,
  );

/** Like `useIsFocused`, but returns true outside a screen. */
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
