/*
 * Draws a square with marked corners, darkens everything around it and sweeps a line down it. One
 * effect ties the sweep to `running`: it starts the loop, and stops it when `running` turns false
 * or the frame unmounts. The animated values change without rendering the component again.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native';

import { widgetPictures } from '@/components/images';

/**
 * Both the edge of the frame and the distance that the line travels.
 */
const side = 250;
/**
 * The web has no native animation driver.
 */
const useNativeDriver = Platform.OS !== 'web';

/** The frame to aim at the code. A scan line moves down it while `running`. */
export function ScanFrame({ running, children }: { running: boolean; children: ReactNode }) {
  // The initialiser creates each value once, so later renders keep the objects that the animation
  // is changing.
  const [offset] = useState(() => new Animated.Value(0));
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (!running) return;
    const move = { useNativeDriver, easing: Easing.linear };
    // A cycle takes 3.3 seconds: the line moves 250 units in 3 seconds, fading in during the
    // first, and then fades out in 0.3. The loop resets both values before it repeats, so the line
    // starts at the top again.
    const cycle = Animated.loop(
      Animated.sequence([
        Animated.parallel([
          Animated.timing(offset, { ...move, toValue: side, duration: 3000 }),
          Animated.timing(opacity, { ...move, toValue: 1, duration: 1000 }),
        ]),
        Animated.timing(opacity, { ...move, toValue: 0, duration: 300 }),
      ]),
    );
    cycle.start();
    return () => cycle.stop();
  }, [running, offset, opacity]);

  return (
    <View style={styles.frame}>
      <View style={styles.shade} />
      {corners.map((corner, index) => (
        <View key={index} style={[styles.corner, corner]} />
      ))}
      <Animated.Image
        source={widgetPictures.scanLine}
        alt=""
        resizeMode="stretch"
        style={[styles.line, { opacity, transform: [{ translateY: offset }] }]}
      />
      {children}
    </View>
  );
}

/**
 * Used as border width and as negative offset, so the border's inner edge meets the frame.
 */
const around = 1000;

const styles = StyleSheet.create({
  frame: { height: side, justifyContent: 'center', width: side },
  // A very wide border that darkens everything outside the frame.
  shade: {
    borderColor: 'rgba(0, 0, 0, 0.35)',
    borderWidth: around,
    bottom: -around,
    left: -around,
    pointerEvents: 'none',
    position: 'absolute',
    right: -around,
    top: -around,
  },
  corner: {
    borderColor: 'rgba(255, 255, 255, 0.5)',
    height: 28,
    pointerEvents: 'none',
    position: 'absolute',
    width: 28,
  },
  line: { height: 23, left: 0, position: 'absolute', top: -12, width: side },
});

const corners = [
  { borderLeftWidth: 4, borderTopWidth: 4, left: 0, top: 0 },
  { borderRightWidth: 4, borderTopWidth: 4, right: 0, top: 0 },
  { borderBottomWidth: 4, borderLeftWidth: 4, bottom: 0, left: 0 },
  { borderBottomWidth: 4, borderRightWidth: 4, bottom: 0, right: 0 },
];
