/*
 * Draws one sign-in form for either role and leaves the state and the actions to `useSignIn`. The
 * role picks the phone filter, keyboard, placeholder, tip and Apple option from `signInRoles`,
 * while the market from the hook decides where the consent boxes go. Text from the phone field
 * passes through the role's filter before it reaches the hook. The footer button and the code
 * panel's submit both run the same `signIn`.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { Screen } from '@/components/Screen';
import { SmsCodePanel } from '@/components/smsCode/SmsCodePanel';
import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useTexts } from '@/i18n/useTexts';
import { appleSignInOffered } from '@/platform/appleSignIn';
import { askForTracking } from '@/platform/tracking';

import { ConsentBoxes } from './ConsentBoxes';
import { isDealerAccount } from './phone';
import { PhoneField } from './PhoneField';
import { type Role, signInRoles } from './roles';
import { useSignIn } from './useSignIn';

/** The sign-in screen: mobile number and SMS code, or an Apple account where available. */
export default function SignIn({ role }: { role: Role }) {
  const { t } = useTexts();
  const { filterPhone, inputMode, placeholder, tip, apple } = signInRoles[role];
  const form = useSignIn(role);
  const { sms, market } = form;

  // Asks half a second after the screen mounts, and once per mount. If the screen unmounts sooner,
  // the timer is cleared and the request isn't made.
  useEffect(() => {
    const timer = setTimeout(askForTracking, 500);
    return () => clearTimeout(timer);
  }, []);

  // Built here because it has two possible places below. The two conditions on `market.form`
  // exclude each other, so the boxes appear once.
  const consents = (
    <ConsentBoxes
      title={market.title}
      consents={market.consents}
      ticks={form.ticks}
      onTick={form.tick}
    />
  );

  // `secret` follows the phone on each render: `plr1002` turns it on, while `400000001` or an
  // unfinished `pl` leaves it off. The Apple button needs both the role's flag and
  // `appleSignInOffered()`, so a retailer doesn't get it on any device.
  return (
    <Screen
      background={images.imageBg}
      title={<Icon source={images.logoIcon} size={118} height={25} />}
      footer={<Button title={t('sign_in.sign')} onPress={form.signIn} />}
    >
      <View style={styles.heading}>
        <Text role="heading" style={styles.title}>
          {t('sign_in.sign')}
        </Text>
        <View style={styles.bar} />
      </View>
      {tip && <Tip text={t(tip)} />}
      <PhoneField
        phone={form.phone}
        onChange={(text) => form.setPhone(filterPhone(text))}
        inputMode={inputMode}
        placeholder={placeholder(t)}
        onSubmit={form.goOn}
      />
      {market.form === 'wide' && consents}
      <SmsCodePanel
        form={market.form}
        sms={sms}
        onSend={form.sendCode}
        onSubmit={form.signIn}
        secret={isDealerAccount(form.phone)}
      />
      {apple && appleSignInOffered() && <AppleButton onPress={form.signInWithApple} />}
      {market.form === 'inline' && consents}
    </Screen>
  );
}

function Tip({ text }: { text: string }) {
  const { label } = useTexts();
  const [shown, setShown] = useState(true);
  // Stays below the hooks, because React needs the same hooks to run on each render. The dismissal
  // isn't stored, so a new mount shows the tip again.
  if (!shown) return null;
  return (
    <View style={styles.tip}>
      <Text style={styles.tipText}>{text}</Text>
      <IconButton
        label={label('close')}
        picture={images.cancelIcon}
        size={18}
        onPress={() => setShown(false)}
      />
    </View>
  );
}

/**
 * Holds no state: the consent checks and the sign-in run in the `onPress` that comes from
 * `useSignIn`.
 */
const AppleButton = ({ onPress }: { onPress: () => void }) => {
  const { label, t } = useTexts();
  return (
    <View style={styles.apple}>
      <Text style={styles.or}>{t('sign_in.or')}</Text>
      <Touchable label={label('apple')} onPress={onPress} style={styles.appleButton}>
        <Icon source={images.appleSignInIcon} size={36} />
        <Text style={styles.appleLabel}>{label('apple')}</Text>
      </Touchable>
    </View>
  );
};

/**
 * The tip's padding is half of what one line leaves of the touch size. If `minTouchSize` were 44
 * and `hp(17)` gave 17, it would be 13.5 above and below, and 17 + 27 = 44.
 */
const styles = StyleSheet.create({
  heading: { alignSelf: 'flex-start', gap: hp(6), marginTop: hp(12) },
  title: { ...type.display, fontWeight: '600' },
  bar: { backgroundColor: colors.accent, borderRadius: 2, height: 3, width: wp(36) },
  tip: {
    alignItems: 'flex-start',
    backgroundColor: colors.panel,
    borderRadius: wp(12),
    flexDirection: 'row',
    paddingLeft: wp(14),
  },
  // The padding aligns the first line with the close button.
  tipText: {
    ...type.small,
    color: colors.soft,
    flex: 1,
    paddingVertical: (minTouchSize - hp(17)) / 2,
  },
  apple: { alignItems: 'center', gap: hp(10) },
  or: { ...type.note, color: colors.faint },
  appleButton: {
    alignItems: 'center',
    backgroundColor: '#fff',
    borderRadius: wp(26),
    flexDirection: 'row',
    justifyContent: 'center',
    minHeight: 48,
    paddingRight: wp(14),
    width: '100%',
  },
  appleLabel: { color: '#000', fontWeight: '600' },
});
