/*
 * Draws an invitation as a card with its code, an optional description, the terms and a QR code of
 * the same code. It serves both the screen and the saved picture, and the presence of `actions`
 * decides which. With them the card has a copy button and a link to the terms. Without them it has
 * no controls and shows a different terms text.
 */
import { StyleSheet, View } from 'react-native';

import { DashLine } from '@/components/DashLine';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { QrCode } from '@/components/QrCode';
import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { type Invitation } from '@/contract/rewards';
import { useTexts } from '@/i18n/useTexts';

interface Props {
  invitation: Invitation;
  /** Omitted for the card that is saved as a picture. */
  actions?: { copy: () => void; showTerms: () => void };
}

/**
 * The QR code holds the bare invitation code, not a web address. The card doesn't guard against an
 * empty code, so the caller must have a loaded invitation.
 */
export function InvitationCard({ invitation: { inviteCode, description }, actions }: Props) {
  const { label, t } = useTexts();
  const terms = t('invitation.invitateFriends.termAndCondition');
  return (
    <View style={styles.card}>
      <Text style={styles.title}>{t('invitation.invitateFriends.title')}</Text>
      <View style={[styles.codeLine, actions && styles.beforeButton]}>
        <Text selectable maxFontSizeMultiplier={1.2} style={styles.code}>
          {inviteCode}
        </Text>
        {actions && (
          <IconButton
            label={label('copy')}
            picture={images.invitation.copyDocIcon}
            tint={colors.onAccent}
            onPress={actions.copy}
          />
        )}
      </View>
      <DashLine color={colors.grey} />
      {description && <Text style={styles.description}>{description}</Text>}
      {actions ? (
        <Touchable role="link" label={terms} onPress={actions.showTerms} style={styles.link}>
          <Text style={styles.terms}>{terms}</Text>
        </Touchable>
      ) : (
        <Text style={styles.terms}>
          {t('invitation.invitateFriends.termAndConditionImageDesc')}
        </Text>
      )}
      <QrCode value={inviteCode} size={180} />
    </View>
  );
}

/**
 * The link needs the full touch height, but its negative margins of hp(8) cancel the card's gap
 * above and below, so the text sits closer to its neighbours. Its `zIndex` keeps the overlapping
 * touch area on top. In the code line, `flexShrink` with a `minWidth` of 0 lets a long code give
 * way instead of pushing the copy button out.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    backgroundColor: 'white',
    borderRadius: wp(20),
    gap: hp(8),
    paddingBottom: hp(8),
    paddingHorizontal: wp(20),
    paddingTop: hp(20),
  },
  title: { ...type.body, color: colors.box, textAlign: 'center' },
  codeLine: {
    alignItems: 'center',
    flexDirection: 'row',
    maxWidth: '100%',
    minHeight: minTouchSize,
  },
  // Balances the copy button's width, so that the code stays centred.
  beforeButton: { paddingLeft: minTouchSize },
  code: {
    ...type.display,
    color: colors.onAccent,
    flexShrink: 1,
    fontWeight: '700',
    minWidth: 0,
    textAlign: 'center',
  },
  description: { ...type.note, color: colors.box, marginTop: hp(8), textAlign: 'center' },
  link: { justifyContent: 'center', marginVertical: -hp(8), minHeight: minTouchSize, zIndex: 1 },
  terms: { ...type.small, color: '#6b6b6b', textAlign: 'center', textDecorationLine: 'underline' },
});
