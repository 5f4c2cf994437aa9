import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { Keyboard, Platform, type StyleProp, View, type ViewStyle } from 'react-native';

interface BackdropProps {
  children: ReactNode;
  /** True while an overlay or prompt covers the children. */
  covered: boolean;
  style: StyleProp<ViewStyle>;
}

/**
 * Hides its children from the keyboard and screen readers while they are covered. `collapsable` is
 * off because a phone would otherwise create the native view only while it is `aria-hidden`, and
 * move all children on every change (`formsStackingContext` in react-native's ViewShadowNode.cpp).
 */
export function Backdrop({ children, covered, style }: BackdropProps) {
  // On a phone the keyboard would stay open and type into a covered field. This blurs only the
  // field that had the focus before, so `autoFocus` in the new overlay still works.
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
