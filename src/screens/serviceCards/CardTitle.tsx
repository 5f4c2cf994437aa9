import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { tightScale, type } from '@/components/theme';

/** A screen title: the card's name, truncated to one line, then a word that is never truncated. */
export const CardTitle = ({ name, word }: { name: string; word: string }) => (
  <View accessible role="heading" aria-label={`${name} ${word}`} style={styles.line}>
    <Text maxFontSizeMultiplier={tightScale} numberOfLines={1} style={[styles.title, styles.name]}>
      {name}
    </Text>
    <Text maxFontSizeMultiplier={tightScale} style={styles.title}>{` ${word}`}</Text>
  </View>
);

const styles = StyleSheet.create({
  line: {
    alignItems: 'baseline',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    maxWidth: '100%',
  },
  title: { ...type.title, flexShrink: 0, fontWeight: '600' },
  name: { maxWidth: '100%' },
});
