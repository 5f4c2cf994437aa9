import { StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';

import { QrCode } from '../QrCode';
import { Text } from '../Text';
import { colors, hp, type } from '../theme';

interface Props {
  caseNumber: string;
  /** The formatted expiry date. An empty string hides the line. */
  validUntil: string;
  /** Shows a smaller code without the case number, for pages that show the number elsewhere. */
  small?: boolean;
}

/** The QR code of a case number, which the owner shows for the retailer to scan. */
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
