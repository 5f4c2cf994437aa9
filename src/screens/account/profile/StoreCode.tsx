/*
 * Shows a store's picture and name above its retailer id as a QR code. Everything comes from the
 * route's userInfo and nothing is fetched here, so the caller must hand over a complete profile;
 * ProfilePage passes the store it found for a retailer or an employee.
 */
import { StyleSheet, View } from 'react-native';

import { Card } from '@/components/Card';
import { QrCode } from '@/components/QrCode';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';
import { type RouteProps } from '@/services/routes';

import { Avatar } from './Avatar';

/** The store's dealer code, for a customer to scan. */
export default function StoreCode({ route }: RouteProps<'MyQRCode'>) {
  const { t } = useTexts();
  // An empty displayName also gives way to name, which ?? would not do. Without a retailerId the
  // code is left out and the rest of the card stays.
  const { avatar, displayName, name, retailerId } = route.params.userInfo;
  return (
    <Screen title={t('my_qr_code.title')}>
      <Card style={styles.card}>
        <View style={styles.store}>
          <Avatar url={avatar} size={57} />
          <Text style={styles.name}>{displayName || name}</Text>
        </View>
        {retailerId && <QrCode value={retailerId} size={240} />}
        <Text style={styles.hint}>{`${t('my_qrcode.info1')}\n${t('my_qrcode.info2')}`}</Text>
      </Card>
    </Screen>
  );
}

/**
 * The row's maximum width and the name's flexShrink make a long name wrap beside the avatar.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: hp(28), marginTop: hp(24), paddingVertical: hp(28) },
  store: { alignItems: 'center', flexDirection: 'row', gap: wp(14), maxWidth: '100%' },
  name: { ...type.lead, flexShrink: 1, fontWeight: '600' },
  hint: { ...type.note, color: colors.soft, textAlign: 'center' },
});
