/*
 * Shows a card's terms and conditions in a titled section, or nothing if it has none.
 */
import { StyleSheet } from 'react-native';

import { Section } from '@/components/summary/Section';
import { Text } from '@/components/Text';
import { colors, type } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';

export function Terms({ text }: { text?: string }) {
  const { t } = useTexts();
  // An empty string counts as no terms too, which avoids a title with nothing below.
  if (!text) return null;
  return (
    <Section title={t('card.issue.tandc.title')}>
      <Text style={styles.terms}>{text}</Text>
    </Section>
  );
}

const styles = StyleSheet.create({ terms: { ...type.note, color: colors.soft } });
