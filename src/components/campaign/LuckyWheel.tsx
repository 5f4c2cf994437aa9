import { useEffect, useRef, useState } from 'react';
import {
  Animated,
  Easing,
  Image,
  Platform,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';

import { type WheelTexts } from '@/contract/rewards';
import { useTexts } from '@/i18n/useTexts';

import { images } from '../images';
import { Text } from '../Text';
import { colors, hp, type, wp } from '../theme';
import { Touchable } from '../Touchable';
import { useReducedMotion } from '../useReducedMotion';

/**
 * The wheel's state. It is `turning` while the draw request is pending, then stops within
 * `landingTimeMs` with its pointer on a gift (`prize`) or a star (`noPrize`).
 */
export type WheelTurn = 'still' | 'turning' | 'prize' | 'noPrize';

export const landingTimeMs = 2000;

interface Props {
  texts?: WheelTexts;
  turn: WheelTurn;
  onSpin: () => void;
}

/** The lucky wheel with its campaign's texts. The parent screen shows the result. */
export function LuckyWheel({ texts: { title, name, description } = {}, turn, onSpin }: Props) {
  const { label } = useTexts();
  const reducedMotion = useReducedMotion();
  const angle = useTurning(turn, reducedMotion);
  const rotate = angle.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  // In a low window the wheel leaves room for the texts and a close button.
  const edge = Math.min(wp(310), useWindowDimensions().height - hp(250));
  const square = { height: edge, width: edge };
  return (
    <View style={styles.container}>
      {title && (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      )}
      <Touchable
        label={label('spin')}
        aria-busy={turn !== 'still'}
        disabled={turn !== 'still'}
        onPress={onSpin}
        style={[styles.wheel, square]}
      >
        <Animated.Image
          source={images.campaign.staicWheelPic}
          alt=""
          style={[
            styles.disc,
            square,
            { transform: [{ rotate }] },
            reducedMotion && turn === 'turning' && styles.waiting,
          ]}
        />
        <Image
          source={images.campaign.wheelHand}
          alt=""
          style={{ height: edge * 0.4, width: edge * 0.4 }}
        />
      </Touchable>
      {name && <Text style={styles.name}>{name}</Text>}
      {description && <Text style={styles.description}>{description}</Text>}
    </View>
  );
}

/** The wheel's full speed. */
const turnsPerSecond = 1.8;
const spinUpMs = 400;
const maxSlowDownMs = 1400;

const turning = (
  angle: Animated.Value,
  toValue: number,
  duration: number,
  easing = Easing.linear,
) => Animated.timing(angle, { toValue, duration, easing, useNativeDriver: Platform.OS !== 'web' });

/** Animates the wheel and returns its angle, in full turns. */
function useTurning(turn: WheelTurn, reducedMotion: boolean): Animated.Value {
  const [angle] = useState(() => new Animated.Value(0));
  const started = useRef(0);

  useEffect(() => {
    if (turn === 'still' || reducedMotion) {
      angle.setValue(0);
    } else if (turn === 'turning') {
      started.current = Date.now();
      const start = (turnsPerSecond * spinUpMs) / 2000;
      Animated.sequence([
        turning(angle, start, spinUpMs, Easing.in(Easing.quad)),
        turning(angle, start + turnsPerSecond * 60, 60_000),
      ]).start();
    } else {
      const untilFullSpeed = Math.max(0, started.current + spinUpMs - Date.now());
      const timer = setTimeout(() => land(angle, turn === 'prize' ? 0 : 1 / 8), untilFullSpeed);
      return () => clearTimeout(timer);
    }
  }, [angle, reducedMotion, turn]);
  return angle;
}

/**
 * Slows the wheel to a stop at the farthest gift or star that it can reach in time. Gifts are a
 * quarter turn apart, with the stars between them; `offset` selects which of the two.
 */
function land(angle: Animated.Value, offset: number) {
  angle.stopAnimation((now) => {
    // A cubic ease-out starts at three times its average speed.
    const reach = now + (turnsPerSecond * maxSlowDownMs) / 3000;
    const end = Math.floor((reach - offset) * 4) / 4 + offset;
    const duration = ((end - now) * 3000) / turnsPerSecond;
    turning(angle, end, duration, Easing.out(Easing.cubic)).start();
  });
}

const styles = StyleSheet.create({
  container: { alignItems: 'center', gap: hp(14), width: '100%' },
  title: {
    ...type.display,
    backgroundColor: colors.accent,
    borderRadius: wp(14),
    color: colors.onAccent,
    fontWeight: '700',
    overflow: 'hidden',
    paddingHorizontal: wp(24),
    paddingVertical: hp(6),
    textAlign: 'center',
  },
  wheel: { alignItems: 'center', justifyContent: 'center' },
  disc: { position: 'absolute' },
  waiting: { opacity: 0.5 },
  name: { ...type.title, color: colors.accent, fontWeight: '700', textAlign: 'center' },
  description: {
    ...type.note,
    backgroundColor: colors.box,
    borderRadius: wp(12),
    color: colors.soft,
    maxWidth: '86%',
    overflow: 'hidden',
    paddingHorizontal: wp(14),
    paddingVertical: hp(10),
    textAlign: 'center',
  },
});
