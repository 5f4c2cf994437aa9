/*
 * Draws a card's used share as a bar, with the count below it and the ends of the scale at the
 * sides. Both parts work from one percentage, so the count follows the end of the bar. Screen
 * readers get the whole as one meter with the real numbers.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { between, colors, hp, type } from '@/components/theme';

/** Returns the used share as a percentage. */
const calculateTimesUsageRatio = (used: number, times: number) =>
  times > 0 ? between(0, (used * 100) / times, 100) : 0;

/** A bar that shows how much of a card is used. An end label is hidden when the count nears it. */
export function UsageBar({ used, times }: { used: number; times: number }) {
  // Limited to 0 to 100: 3 of 10 gives 30, 12 of 10 gives 100, and a card with no uses gives 0
  // instead of dividing by zero. Below, the spacers grow by 30 and 70, which places the count.
  const ratio = calculateTimesUsageRatio(used, times);
  return (
    <View
      accessible
      role="meter"
      aria-label={`${used} / ${times}`}
      aria-valuemin={0}
      aria-valuemax={times}
      aria-valuenow={used}
      style={styles.bar}
    >
      <View style={styles.track}>
        {ratio > 0 && (
          <View style={[styles.used, { width: `${ratio}%` }]}>
            <View style={styles.dot} />
          </View>
        )}
      </View>
      <View style={styles.scale}>
        <View style={{ flexGrow: ratio }} />
        <Text style={styles.count}>{used}</Text>
        <View style={{ flexGrow: 100 - ratio }} />
        {ratio >= 5 && <Text style={[styles.end, styles.first]}>0</Text>}
        {ratio <= 90 && <Text style={[styles.end, styles.last]}>{times}</Text>}
      </View>
    </View>
  );
}

/**
 * The dot of 4 with a padding of 2 on both sides fills this height exactly.
 */
const height = 8;

/**
 * `minWidth` keeps a tiny share visible as a full circle around the dot. The end labels are
 * absolute, so they take no room from the spacers.
 */
const styles = StyleSheet.create({
  bar: { gap: hp(4), marginTop: hp(2) },
  track: { backgroundColor: 'rgba(109, 107, 107, 1)', borderRadius: height / 2, height },
  used: {
    alignItems: 'flex-end',
    backgroundColor: colors.accent,
    borderRadius: height / 2,
    minWidth: height,
    padding: 2,
  },
  dot: { backgroundColor: 'black', borderRadius: 2, height: 4, width: 4 },
  scale: { flexDirection: 'row' },
  count: { ...type.tiny, color: colors.accent, fontWeight: '600' },
  end: { ...type.tiny, color: colors.faint, position: 'absolute' },
  first: { left: 0 },
  last: { right: 0 },
});
