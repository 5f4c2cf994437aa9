import { StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { useNoNetwork } from '@/services/queries';

import { Text } from './Text';
import { colors, hp, type, wp } from './theme';

/** An offline banner for pages that show cached data. It hides once the service responds again. */
export function NoNetwork() {
  const { t } = useTexts();
  if (!useNoNetwork()) return null;
  return (
    <View role="alert" style={styles.line}>
      <Text style={styles.message}>{t('timeout')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    backgroundColor: colors.box,
    borderColor: colors.accent,
    borderRadius: wp(8),
    borderWidth: 1,
    paddingHorizontal: wp(12),
    paddingVertical: hp(8),
  },
  message: { ...type.note, textAlign: 'center' },
});
