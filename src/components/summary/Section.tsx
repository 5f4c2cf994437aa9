/*
 * Puts a heading in the accent colour above the content it is given. The heading role lets screen
 * reader users jump from section to section.
 */
import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '../Text';
import { colors, hp } from '../theme';

/** A titled section of a case's summary. */
export const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  section: { gap: hp(10), marginTop: hp(4) },
  title: { color: colors.accent, fontWeight: '600' },
});
