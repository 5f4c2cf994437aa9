/*
 * Shows a dialog that collects a name, email, mobile number and SMS code, plus a consent period in
 * markets that ask for one, and links the number to the account. The number is checked before a
 * code is sent and again on confirmation, because it can be edited in between. Faults and failures
 * appear as prompts over the open dialog, and a successful link closes it. The parent controls
 * visibility through `open` and must keep the component mounted for its state to last.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { ImageBackground, KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { t } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { Button } from '@/components/Button';
import { FormText } from '@/components/forms/FormText';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { Overlay } from '@/components/Overlay';
import { HalfPicker } from '@/components/pickers/HalfPicker';
import { sendLabels } from '@/components/smsCode/sendLabels';
import { SmsCodePanel } from '@/components/smsCode/SmsCodePanel';
import { useSmsCode } from '@/components/smsCode/useSmsCode';
import { fullPicture } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { isEmail, isMobile } from '@/services/formats';
import { linkMobile } from '@/services/linkMobile';
import { market } from '@/services/markets';
import { showPrompt } from '@/services/prompt';
import { queries } from '@/services/queries';
import { readSettings } from '@/services/settings';

interface Props {
  open: boolean;
  onClose: () => void;
}

/**
 * Defined outside the component, so `useSmsCode` receives the same object on every render.
 */
const flow = {
  labels: sendLabels.usual,
  owner: 'nobody',
  refusal: 'link_mobile.number_bound',
} as const;

/**
 * A customer without a mobile number links one before registering tyres. What was typed and the
 * countdown of the code stay while the dialog is closed.
 */
export default function LinkMobile({ open, onClose }: Props) {
  const { label, t } = useTexts();
  const insets = useSafeAreaInsets();
  const [name, setName] = useState('');
  const [email, setEmail] = useState('');
  const [phone, setPhone] = useState('');
  // Holds the whole chosen option, as the picker needs it for its value. Just its id is sent.
  const [period, setPeriod] = useState<Period>();
  const sms = useSmsCode(flow);
  const asksPeriod = market().asksConsentPeriod;
  // Periods are requested once the dialog is open and the market asks for them. Until they load,
  // the picker has an empty list.
  const periods = usePeriods(open && asksPeriod);

  // A faulty number stops here with a prompt, so no code is requested for it.
  const send = () => {
    const fault = phoneFault(phone);
    return fault ? showPrompt({ message: fault }) : sms.send(phone);
  };

  // Returns the message for the first fault found, or undefined if the form may be sent. Missing
  // input is reported before wrong formats: with an empty email and a malformed number, the user
  // first sees the required-items tip.
  const findFault = (): string | undefined => {
    // Trimmed because a name of spaces alone counts as missing.
    if (!name.trim()) return t('common.placeholder.name');
    if (!email || !phone || !sms.code) return t('required_items_tip');
    const wrongPhone = phoneFault(phone);
    if (wrongPhone) return wrongPhone;
    if (!isEmail(email)) return t('email_format');
    // Tests the option and not its id, so a period with id 0 would still count as chosen.
    return asksPeriod && !period ? t('required_items_tip') : undefined;
  };

  const confirm = async () => {
    const fault = findFault();
    if (fault) return showPrompt({ message: fault });
    // The name is trimmed again here, so the result doesn't depend on the field having lost focus.
    // `expirationType` is undefined if no period was chosen.
    const failure = await linkMobile(
      { name: name.trim(), email, phone, expirationType: period?.id },
      sms.code,
    );
    // A returned message means failure: the dialog stays open with its input, ready for another
    // try.
    if (failure) showPrompt({ message: failure });
    else onClose();
  };

  // Must stay below the hooks. Returning null removes the overlay but not the component, which is
  // how the input outlives closing.
  if (!open) return null;
  return (
    // The system's back action is taken and does nothing: what was typed is not lost by a slip.
    <Overlay onBack={() => undefined}>
      <KeyboardAvoidingView behavior="padding" style={[styles.layer, { paddingTop: insets.top }]}>
        <ImageBackground
          source={images.linkMobileBG}
          style={styles.card}
          imageStyle={[fullPicture, styles.ground]}
        >
          <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
            <View style={styles.heading}>
              <Text role="heading" style={styles.title}>
                {t('link_mobile.title')}
              </Text>
              <View style={styles.bar} />
            </View>
            <FormText
              label={t('register_tyre.step_two.name')}
              value={name}
              onChangeText={setName}
              onBlur={() => setName(name.trim())}
              placeholder={t('name_input_placeholder')}
            />
            <FormText
              label={t('email')}
              required
              value={email}
              onChangeText={setEmail}
              placeholder={t('email_input_placeholder')}
              inputMode="email"
            />
            <FormText
              label={t('register_tyre.step_two.mobile')}
              required
              prefix={market().dialingCode}
              value={phone}
              onChangeText={setPhone}
              placeholder={market().mobileExample ?? t('sign_in.enter_mobile')}
              inputMode="numeric"
            />
            <SmsCodePanel sms={sms} onSend={send} />
            {asksPeriod && (
              <HalfPicker
                label={t('common.name.piiValidPeriod')}
                required
                options={periods}
                value={period}
                onChange={setPeriod}
                placeholder={t('common.placeholder.piiValidPeriod')}
              />
            )}
            <Button title={t('confirm')} onPress={confirm} />
          </ScrollView>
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
 * Shared by `send` and `findFault`, so both judge a number alike. It sits outside the component
 * and therefore uses the imported `t`, not the one from `useTexts`.
 */
function phoneFault(phone: string): string | undefined {
  if (!phone) return t('phone_input_tip');
  return isMobile(phone) ? undefined : t('number_format_tip');
}

/**
 * An option of the picker: `name` is its text, and `id` is what `confirm` sends.
 */
interface Period {
  id: number;
  name: string;
}

/** KR: for how long the customer's personal information may be kept. */
const usePeriods = (enabled: boolean): Period[] =>
  useQuery({ queryKey: ['periods'], queryFn: readPeriods, enabled }, queries).data ?? [];

async function readPeriods(): Promise<Period[]> {
  // Missing settings, or settings without this entry, give an empty list instead of an error.
  const { expiration_type = [] } = (await readSettings('user_setting')) ?? {};
  // Renames the fields to the picker's shape: `{ code: 2, desc: 'A' }` becomes `{ id: 2, name: 'A'
  // }`.
  return expiration_type.map(({ code, desc }) => ({ id: code, name: desc }));
}

/**
 * The card may shrink, so on a short screen or above the keyboard its form scrolls and the close
 * button below keeps its place.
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
