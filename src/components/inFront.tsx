import { type ReactNode, useLayoutEffect, useRef } from 'react';
import {
  AccessibilityInfo,
  Keyboard,
  Platform,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';

// What lies in front of everything else has the keyboard and the screen reader to itself.

interface BackdropProps {
  children: ReactNode;
  /** Something lies in front that has to be answered or closed first. */
  covered: boolean;
  style: StyleProp<ViewStyle>;
}

/**
 * Whatever something else can lie in front of. It is never flattened: a phone would give it a native
 * view only while it is `aria-hidden`, and move all its children at each change (see
 * `formsStackingContext` in react-native's ViewShadowNode.cpp).
 */
export function Backdrop({ children, covered, style }: BackdropProps) {
  // A phone's keyboard would stay up and type into a covered field. An `autoFocus` in what opens
  // still holds: the field that is blurred here is the one that had the focus before.
  const wasCovered = useRef(covered);
  useLayoutEffect(() => {
    if (covered && !wasCovered.current && Platform.OS !== 'web') Keyboard.dismiss();
    wasCovered.current = covered;
  }, [covered]);

  return (
    <View
      collapsable={false}
      pointerEvents="box-none"
      style={style}
      {...(Platform.OS === 'web' ? { inert: covered } : { 'aria-hidden': covered })}
    >
      {children}
    </View>
  );
}

/** Only a browser has one. Phones do know `HTMLElement`, so that name tells nothing. */
const page: Document | undefined = globalThis.document;

/** In the browser the keyboard follows into the layer that opens, and back when it closes. */
export function takeFocus(layer: View | null) {
  if (!page || !(layer instanceof HTMLElement)) return;
  if (!layer.contains(page.activeElement)) layer.focus();
}

/** Leads keyboard and screen reader to what is new on a page, unless a field has asked for the cursor. */
export function leadTo(view: View | null) {
  if (!view) return;
  if (!page) AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
  else if (view instanceof HTMLElement && !page.activeElement?.matches('input, textarea')) {
    view.focus({ preventScroll: true });
  }
}

export function useFocusReturns() {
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
