import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import {
  Animated,
  Easing,
  type GestureResponderEvent,
  PanResponder,
  type PanResponderGestureState,
  Pressable,
  StyleSheet,
  View,
} from 'react-native';

import { useBackAction } from '@/components/backActions';
import { between, minTouchSize, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useReducedMotion } from '@/components/useReducedMotion';

interface Props {
  label: string;
  /** The panel's height when lowered and when raised. */
  low: number;
  high: number;
  children: ReactNode;
}

export const handleHeight = minTouchSize;

/** After a release, browsers fire a click for the same touch. It is ignored for this long. */
const clickAfterReleaseMs = 400;

/** A bottom sheet that is raised and lowered by dragging or pressing its handle. */
export function SlidingPanel({ label, low, high, children }: Props) {
  const [raised, setRaised] = useState(false);
  const [dragging, setDragging] = useState(false);
  /** 0 when lowered, 1 when raised. */
  const [rise] = useState(() => new Animated.Value(0));
  const reducedMotion = useReducedMotion();

  const settle = (up: boolean) => {
    setRaised(up);
    Animated.timing(rise, {
      toValue: Number(up),
      duration: reducedMotion ? 0 : 240,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    }).start();
  };
  useBackAction(useIsFocused() && raised ? () => settle(false) : undefined);

  // The pan responder captures touches and mouse presses at once, because a fast drag would leave
  // the handle before it is recognised. `onPress` handles keyboards and screen readers.
  const [released, setReleased] = useState(-Infinity);
  const pressed = ({ timeStamp }: GestureResponderEvent) =>
    timeStamp - released > clickAfterReleaseMs && settle(!raised);
  const risen = (dy: number) => between(0, Number(raised) - dy / Math.max(1, high - low), 1);
  const release = ({ timeStamp }: GestureResponderEvent, { dy, vy }: PanResponderGestureState) => {
    setDragging(false);
    setReleased(timeStamp);
    if (Math.abs(dy) < 6) settle(!raised);
    else settle(Math.abs(vy) > 0.3 ? vy < 0 : risen(dy) > 0.5);
  };
  const drag = PanResponder.create({
    onStartShouldSetPanResponderCapture: () => true,
    onPanResponderGrant: () => setDragging(true),
    onPanResponderMove: (_, { dy }) => rise.setValue(risen(dy)),
    onPanResponderRelease: release,
    onPanResponderTerminate: release,
    onPanResponderTerminationRequest: () => false,
  });

  const inputRange = [0, 1];
  return (
    <>
      {/* During a drag, the backdrop also keeps the map's iframe from taking mouse events. */}
      <Animated.View
        style={[
          styles.backdrop,
          { opacity: rise.interpolate({ inputRange, outputRange: [0, 0.2] }) },
          { pointerEvents: raised || dragging ? 'auto' : 'none' },
        ]}
      >
        <Pressable aria-hidden tabIndex={-1} onPress={() => settle(false)} style={styles.fill} />
      </Animated.View>
      <Animated.View
        style={[
          styles.panel,
          { height: rise.interpolate({ inputRange, outputRange: [low, high] }) },
        ]}
      >
        <View {...drag.panHandlers}>
          <Touchable label={label} aria-expanded={raised} onPress={pressed} style={styles.handle}>
            <View style={styles.bar} />
          </Touchable>
        </View>
        {children}
      </Animated.View>
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'black' },
  panel: {
    backgroundColor: 'black',
    borderTopLeftRadius: wp(18),
    borderTopRightRadius: wp(18),
    bottom: 0,
    left: 0,
    position: 'absolute',
    right: 0,
  },
  handle: { alignItems: 'center', height: handleHeight, justifyContent: 'center' },
  bar: { backgroundColor: '#5b5b5b', borderRadius: 2, height: 4, width: wp(60) },
});
