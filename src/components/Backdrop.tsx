import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { Keyboard, Platform, type StyleProp, View, type ViewStyle } from 'react-native';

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
