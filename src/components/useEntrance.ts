/*
 * Keeps one animated value per component and drives it from an effect, which restarts when the
 * motion setting or timing changes.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, Platform } from 'react-native';

import { useReducedMotion } from './useReducedMotion';

/**
 * Shared by all renders, since a new function each time would rerun the effect.
 */
const easeOut = Easing.out(Easing.cubic);

/** Animates a value from 0 to 1 on mount. With reduced motion it jumps straight to 1. */
export function useEntrance(duration: number, delay = 0, easing = easeOut) {
  const reducedMotion = useReducedMotion();
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const entrance = Animated.timing(progress, {
      toValue: 1,
      duration: reducedMotion ? 0 : duration,
      delay: reducedMotion ? 0 : delay,
      easing,
      useNativeDriver: Platform.OS !== 'web',
    });
    entrance.start();
    return () => entrance.stop();
  }, [reducedMotion, delay, duration, easing, progress]);
  return progress;
}
