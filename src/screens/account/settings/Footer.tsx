import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { colors, hp, type } from '@/components/theme';
import { useToday } from '@/components/useToday';
import { useTexts } from '@/i18n/useTexts';
import { country } from '@/services/markets';

/** The market's website and the copyright notice, shown at the bottom of a screen. */
export function Footer() {
  const { hasText, t } = useTexts();
  // The const assertion keeps the key's literal type instead of widening it to string. A country
  // without its own text falls back to the default entry below.
  const site = `about_marvek_rallo.website.${country()}` as const;
  return (
    <View style={styles.footer}>
      <Text style={styles.line}>
        {t(hasText(site) ? site : 'about_marvek_rallo.website.default')}
      </Text>
      <Text style={styles.line}>
        {t('about_marvek_rallo.copyright', { currentYear: useToday().getFullYear() })}
      </Text>
    </View>
  );
}

/**
 * The automatic top margin takes up spare height in a column, which pushes the footer to the
 * bottom when the content above is short.
 */
const styles = StyleSheet.create({
  footer: { gap: hp(4), marginTop: 'auto', paddingTop: hp(16) },
  line: { ...type.tiny, color: colors.faint, textAlign: 'center' },
});
