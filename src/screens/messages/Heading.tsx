/*
 * Draws the block above a message's content: the title in heavier type, the formatted time beneath
 * it, and a dividing line at the bottom.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { colors, hp, type } from '@/components/theme';
import { type Message } from '@/contract/messages';
import { formatMoment } from '@/services/dates';

/** A message's title and time. Renders nothing for a home screen notice, which has neither. */
export function Heading({ message: { title, createDate } }: { message: Message }) {
  // One of the two is enough to draw the block. Without both, its padding and line would still
  // show.
  if (!title && !createDate) return null;
  return (
    <View style={styles.heading}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.time}>{formatMoment(createDate)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  heading: {
    borderBottomColor: colors.line,
    borderBottomWidth: 1,
    gap: hp(6),
    paddingBottom: hp(14),
  },
  title: { ...type.lead, fontWeight: '600' },
  time: { ...type.small, color: colors.faint },
});
