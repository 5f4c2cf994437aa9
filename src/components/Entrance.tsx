/*
 * Provides two entrance animations, each driven by progress values from `useEntrance` that are
 * interpolated over 0 to 1. One fades and lifts arbitrary children; the other combines a rolling
 * picture with a ring and a glow that share a single, later progress value.
 */
import { type ReactNode } from 'react';
import {
  Animated,
  Easing,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { accentAt, colors, hp, wp } from './theme';
import { useEntrance } from './useEntrance';

interface RisingProps {
  children: ReactNode;
  /** The delay in milliseconds. */
  after?: number;
  /**
   * An `opacity` or `transform` given here has no effect, because the animated values come later
   * in the style array.
   */
  style?: StyleProp<ViewStyle>;
}

/** Fades its children in while sliding them up. */
export function Rising({ children, after = 0, style }: RisingProps) {
  const progress = useEntrance(400, after);
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [hp(20), 0] });
  return (
    <Animated.View style={[style, { opacity: progress, transform: [{ translateY }] }]}>
      {children}
    </Animated.View>
  );
}

/**
 * Goes past 1 before settling, peaking at about 1.07. As the interpolation isn't clamped, the
 * picture rolls about 21 degrees too far and then back.
 */
const overshoot = Easing.out(Easing.back(1.4));

/** Rolls a picture in from the left like a wheel, then shows an expanding ring around it. */
export function RollingIn({ picture }: { picture: ImageSourcePropType }) {
  const roll = useEntrance(700, 0, overshoot);
  const ring = useEntrance(900, 450);
  // The ring is invisible at 0, jumps to 0.9 by 5% of its progress, then fades out as it grows.
  // The glow uses the raw progress instead, so it stays.
  const opacity = ring.interpolate({ inputRange: [0, 0.05, 1], outputRange: [0, 0.9, 0] });
  const between = (value: Animated.Value, ...outputRange: [number, number] | [string, string]) =>
    value.interpolate({ inputRange: [0, 1], outputRange });
  return (
    <View style={styles.stage}>
      <Animated.View
        style={[styles.ring, { opacity, transform: [{ scale: between(ring, 0.6, 1.7) }] }]}
      />
      <Animated.View style={[styles.glow, { opacity: ring }]} />
      <Animated.Image
        source={picture}
        alt=""
        style={[
          styles.picture,
          {
            transform: [
              { translateX: between(roll, -wp(260), 0) },
              { rotate: between(roll, '-300deg', '0deg') },
            ],
          },
        ]}
      />
    </View>
  );
}

/**
 * Half of this as a radius makes the ring a circle. The glow's margin of an eighth on each side
 * leaves it three quarters as wide.
 */
const size = wp(140);

const styles = StyleSheet.create({
  stage: { height: size, width: size },
  picture: { height: size, width: size },
  ring: {
    ...StyleSheet.absoluteFill,
    borderColor: colors.accent,
    borderRadius: size / 2,
    borderWidth: 2,
  },
  glow: {
    ...StyleSheet.absoluteFill,
    borderRadius: size / 2,
    boxShadow: `0 0 ${size / 2}px ${accentAt(0.3)}`,
    margin: size / 8,
  },
});
