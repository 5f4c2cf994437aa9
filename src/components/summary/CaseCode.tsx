import { StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';

import { QrCode } from '../QrCode';
import { Text } from '../Text';
import { colors, hp, type } from '../theme';

interface Props {
  caseNumber: string;
  /** The last day, as it is to be shown; an empty one has no line. */
  validUntil: string;
  /** The code alone, where the page names the number elsewhere. */
  small?: boolean;
}

/** What an owner shows at the counter: the retailer's app reads the case's number from it. */
export function CaseCode({ caseNumber, validUntil, small }: Props) {
  const { t } = useTexts();
  return (
    <View style={styles.block}>
      <QrCode value={caseNumber} size={small ? 160 : 212} />
      {!small && (
        <View accessible style={styles.texts}>
          <Text style={styles.caption}>{t('get_a_qrcode.case_number')}</Text>
          <Text selectable style={styles.number}>
            {caseNumber}
          </Text>
        </View>
      )}
      <View style={styles.texts}>
        <Text style={styles.remark}>{t('get_a_qrcode.info1')}</Text>
        {validUntil !== '' && (
          <Text style={styles.remark}>{`${t('get_a_qrcode.valid_period')} ${validUntil}`}</Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: hp(16) },
  texts: { alignItems: 'center', gap: hp(4) },
  caption: { ...type.note, color: colors.soft },
  number: { ...type.display, fontWeight: '600', letterSpacing: 1 },
  remark: { ...type.small, color: colors.faint, textAlign: 'center' },
});
