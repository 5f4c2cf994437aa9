/*
 * Collects a name, an email, a mobile number and an SMS code, plus a retention period where the
 * market asks for one, and links the number to the customer. There are two paths through it.
 * Sending a code checks the phone alone and then calls `sms.send`. Confirming checks all the
 * inputs, builds one `person` object and hands it to `submitOnce` together with the code check,
 * the link request and a lookup. `onClose` runs both from the close button and as the submission's
 * `onDone`.
 */
import { useState } from 'react';
import { ImageBackground, KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { isOwnMobile, linkMobile } from '@/api/account';
import { Button } from '@/components/Button';
import { FormScroll } from '@/components/forms/FormScroll';
import { FormText } from '@/components/forms/FormText';
import { MobileField } from '@/components/forms/personFields';
import { RetentionPeriodField, useRetentionPeriods } from '@/components/forms/RetentionPeriodField';
import { filled, must, validateAndShowErrors } from '@/components/forms/rules';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { Overlay } from '@/components/Overlay';
import { fullPicture } from '@/components/Screen';
import { sendLabels } from '@/components/smsCode/sendLabels';
import { SmsCodePanel } from '@/components/smsCode/SmsCodePanel';
import { useSmsCode } from '@/components/smsCode/useSmsCode';
import { verifySmsCode } from '@/components/smsCode/verifySmsCode';
import { Text } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { type Id } from '@/contract/read';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';
import { isEmail, isMobile } from '@/services/formats';
import { market } from '@/services/markets';

interface Props {
  open: boolean;
  onClose: () => void;
}

/**
 * Created once at module level, so `useSmsCode` gets the same object on each render.
 */
const flow = {
  labels: sendLabels.usual,
  owner: 'nobody',
  isOwn: isOwnMobile,
  rejectedText: 'link_mobile.number_bound',
} as const;

/**
 * The dialog in which a customer without a mobile number links one before registering tyres. It
 * keeps the input and the SMS countdown while closed.
 */
export default function LinkMobileDialog({ open, onClose }: Props) {
  const { label, t } = useTexts();
  const insets = useSafeAreaInsets();
  const [name, setName] = useState('');
  const [email, setEmail] = useState('');
  const [phone, setPhone] = useState('');
  // Stays undefined until a period is chosen, which is what the check in `confirm` tests.
  const [period, setPeriod] = useState<Id>();
  const sms = useSmsCode(flow, phone);
  const submitOnce = useSubmitOnce('mobile number');
  const asksPeriod = market().asksConsentPeriod;
  // Hooks can't be called conditionally, so the condition is passed in as an argument. It is true
  // only while the dialog is open in a market that asks for the period.
  const periods = useRetentionPeriods(open && asksPeriod);

  // A function rather than a value, so that the check is made on a press and not on each render.
  // `send` and `confirm` share it.
  const phoneFormat = () => must('phone', isMobile(phone), 'number_format_tip');
  // The `&&` keeps `sms.send` from running unless both phone checks pass. The other fields may
  // still be empty at this point.
  const send = () =>
    validateAndShowErrors([filled('phone', phone, 'phone_input_tip'), phoneFormat()]) && sms.send();

  const confirm = async () => {
    // The period is required unless the list is known to be empty. While `periods` is undefined,
    // `undefined !== 0` is true, so the field still counts as required. With an empty list the
    // entry becomes false, so a customer with nothing to choose from isn't blocked. The email's
    // format is checked on the trimmed text, the same text that is sent.
    const valid = validateAndShowErrors([
      filled('name', name, 'common.placeholder.name'),
      filled('email', email),
      filled('phone', phone),
      filled('code', sms.code),
      phoneFormat(),
      must('email', isEmail(email.trim()), 'email_format'),
      asksPeriod && periods?.length !== 0 && filled('expirationType', period !== undefined),
    ]);
    if (!valid) return;
    // The name is trimmed here too, because its `onBlur` may not have taken effect before the
    // press. `expirationType` stays undefined if no period was chosen.
    const person = { name: name.trim(), email: email.trim(), phone, expirationType: period };
    // The same `person` serves as `entries` and as the request's body, so the two can't differ. In
    // `lookUp`, `|| undefined` turns a false answer into undefined, so `find` gives a result only
    // if the number is already the customer's own.
    await submitOnce({
      subject: phone,
      entries: person,
      allowed: () => verifySmsCode(phone, sms.code),
      send: () => linkMobile(person),
      lookUp: { find: async () => (await isOwnMobile(phone)) || undefined },
      onDone: onClose,
    });
  };

  // Must stay below the hooks: React needs the same hooks in the same order on each render, and
  // `open` changes while the component is mounted.
  if (!open) return null;
  return (
    // The system back action is ignored, so that the dialog isn't closed by accident.
    <Overlay label={t('link_mobile.title')} onBack={() => undefined}>
      <KeyboardAvoidingView behavior="padding" style={[styles.layer, { paddingTop: insets.top }]}>
        <ImageBackground
          source={images.linkMobileBG}
          style={styles.card}
          imageStyle={[fullPicture, styles.ground]}
        >
          <FormScroll contentContainerStyle={styles.form}>
            <View style={styles.heading}>
              <Text role="heading" style={styles.title}>
                {t('link_mobile.title')}
              </Text>
              <View style={styles.bar} />
            </View>
            <FormText
              name="name"
              label={t('register_tyre.step_two.name')}
              required
              value={name}
              onChangeText={setName}
              onBlur={() => setName(name.trim())}
              placeholder={t('name_input_placeholder')}
            />
            <FormText
              name="email"
              label={t('email')}
              required
              value={email}
              onChangeText={setEmail}
              placeholder={t('email_input_placeholder')}
              inputMode="email"
            />
            <MobileField
              label={t('register_tyre.step_two.mobile')}
              required
              value={phone}
              onChange={setPhone}
            />
            <SmsCodePanel sms={sms} onSend={send} />
            {asksPeriod && <RetentionPeriodField value={period} onChange={setPeriod} />}
            <Button title={t('confirm')} onPress={confirm} />
          </FormScroll>
        </ImageBackground>
        <IconButton
          label={label('close')}
          picture={images.upgradeCloseIcon}
          size={32}
          onPress={onClose}
          style={{ marginBottom: insets.bottom }}
        />
      </KeyboardAvoidingView>
    </Overlay>
  );
}

/**
 * `flexShrink` lets the card give up height when the keyboard or a small window leaves less room.
 * `ground` rounds the background picture, not the card itself.
 */
const styles = StyleSheet.create({
  layer: {
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
    flex: 1,
    gap: hp(10),
    justifyContent: 'center',
  },
  card: { flexShrink: 1, width: '90%' },
  ground: { borderRadius: wp(16) },
  form: { gap: hp(16), padding: wp(20) },
  heading: { alignItems: 'center', gap: hp(6) },
  title: { ...type.title, fontWeight: '600' },
  bar: { backgroundColor: colors.accent, borderRadius: 2, height: 3, width: wp(36) },
});
