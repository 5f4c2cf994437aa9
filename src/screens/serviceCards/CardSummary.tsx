/*
 * Lays out a card's row in two parts: the title with the status, then the caller's details with
 * the number of uses. The status decides the colours, and the text size decides whether the number
 * stands beside the details or below them. The component computes no count itself; it shows
 * `times` as given.
 */
import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text, useLargeText } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { type ServiceCardInstance, ServiceCardStatus } from '@/contract/serviceCards';
import { useTexts } from '@/i18n/useTexts';

import { invalidRed, statusName } from './format';

/**
 * `times` is separate from `card.times` because the caller decides what to count. The customer's
 * list passes the uses left, not the card's total.
 */
interface Props {
  card: ServiceCardInstance;
  /** The number of uses, shown in large digits. */
  times: number;
  /** The details shown beside the number. */
  children: ReactNode;
}

/** The content of a card's row, shared by the customer's and the retailer's list. */
export function CardSummary({ card, times, children }: Props) {
  const texts = useTexts();
  // With large text the details and the number would squeeze each other in one row, so the number
  // moves below.
  const stacked = useLargeText();
  // Any status but `balance`, an unknown one included, turns the status red and the number grey.
  const usable = card.status === ServiceCardStatus.balance;
  return (
    <>
      <View style={styles.line}>
        <Text style={styles.title}>{card.titleSnapshot}</Text>
        <Text style={[styles.status, !usable && styles.invalid]}>
          {statusName(texts, card.status)}
        </Text>
      </View>
      <View style={!stacked && styles.line}>
        <View style={[styles.facts, !stacked && styles.wide]}>{children}</View>
        <View style={stacked ? styles.countBelow : styles.count}>
          <Text style={[styles.times, !usable && styles.spent]}>{times}</Text>
          <Text style={styles.unit}>Times</Text>
        </View>
      </View>
    </>
  );
}

/**
 * `status` and `count` share a minimum width of 52 and centre their content, so the number stands
 * below the status. `wide` is applied only side by side: in the stacked column, `flex: 1` would
 * act on the height instead.
 */
const styles = StyleSheet.create({
  line: { alignItems: 'center', flexDirection: 'row', gap: wp(12) },
  title: { ...type.lead, color: colors.accent, flex: 1, fontWeight: '600' },
  status: {
    ...type.note,
    color: colors.accent,
    fontWeight: '600',
    minWidth: wp(52),
    textAlign: 'center',
  },
  invalid: { color: invalidRed },
  facts: { gap: hp(6) },
  wide: { flex: 1 },
  countBelow: { alignItems: 'baseline', flexDirection: 'row', gap: wp(8) },
  count: { alignItems: 'center', minWidth: wp(52) },
  times: { ...type.display, color: colors.soft, fontWeight: '600' },
  spent: { color: colors.grey },
  unit: { ...type.tiny, color: colors.faint },
});
