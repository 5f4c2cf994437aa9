/*
 * Gathers the customer's details, consents and SMS code on one page and lets the wizard go on once
 * the market's rules pass and the service agrees. Input is written to the `customer` record
 * through `change`, `enterPhone` and `enterPostalCode`, and the page renders from that record.
 * `checks` holds the validation by rule, which both `send` and `next` draw on. In `next` the order
 * matters: pending look-ups finish first, then the local rules run, then the service is asked, and
 * last comes `onDone`.
 */
import { useRef, useState } from 'react';
import { StyleSheet, type TextInput as PlainInput, View } from 'react-native';

import { mayHaveVehicle } from '@/api/registration';
import { ConsentBox } from '@/components/forms/ConsentBox';
import { recommendMarketing } from '@/components/forms/consents';
import { FormText } from '@/components/forms/FormText';
import { hasLost } from '@/components/forms/hasLost';
import { filled, must, type RuleResult, validateAndShowErrors } from '@/components/forms/rules';
import { SendCodeButton } from '@/components/smsCode/SendCodeButton';
import { SmsCodePanel } from '@/components/smsCode/SmsCodePanel';
import { type SmsCode } from '@/components/smsCode/useSmsCode';
import { wrongCode } from '@/components/smsCode/verifySmsCode';
import { Text, useLargeText } from '@/components/Text';
import { colors, hp, type } from '@/components/theme';
import { type Records, useRecord } from '@/flow/records';
import { type Frame, StepPage } from '@/flow/StepPage';
import { useTexts } from '@/i18n/useTexts';
import { cityLookUp } from '@/services/cityLookUp';
import { lookUpsDone } from '@/services/fieldLookUps';
import { formatMobile, formatPostalCode, isMobile, isPostalCode } from '@/services/formats';
import { withLoading } from '@/services/loading';
import { type Market, market as marketRow } from '@/services/markets';
import { showError, showPrompt } from '@/services/prompt';
import { checkSmsCode } from '@/services/smsCode';
import { withTimeout } from '@/services/timeout';

import { type RegistrationSettings } from '../useRegistrationSettings';
import { type Consent, type CustomerRule, type CustomerStep as Step } from './markets/types';
import { type CustomerFact, type CustomerRecord, factsOnFile, withPhone } from './retailerRecords';

interface Props {
  market: Market;
  /**
   * What the market asks for: the rules that run on Continue, the consents that are shown or
   * needed, and where the code is entered.
   */
  step: Step;
  settings: RegistrationSettings;
  frame: Frame;
  records: Records<{ customer: CustomerRecord }>;
  /** The plate for the customer's vehicle limit check. If omitted, the check is skipped. */
  plateNumber?: string;
  /**
   * The wizard holds this state, so it outlives the step when the user goes back and returns.
   */
  sms: SmsCode;
  /** Called when the form is valid and the phone number is verified. */
  onDone: () => unknown;
}

/** The step for the customer's details, consents and SMS verification code. */
export function CustomerStep({
  market,
  step,
  settings,
  frame,
  records,
  plateNumber,
  sms,
  onDone,
}: Props) {
  const { label, t } = useTexts();
  const [customer, write] = useRecord(records, 'customer');
  const large = useLargeText();
  const onFile = factsOnFile(customer);
  // Affects the phone field alone, which then gets the hint about a new owner.
  const hasOwner = onFile.length > 0 || customer.other !== undefined;
  // `cityLookUp` is passed as the initialiser, so one look-up object serves the page for as long
  // as it is open. The postal code and city fields have to share it.
  const [cityOfCode] = useState(cityLookUp);
  const phone = useRef<PlainInput>(null);
  const { dialingCode } = marketRow(market);
  const ticked = customer.consents ?? [];
  // The address is asked for when both agree: the market has the rule and the settings require it.
  // While the settings lack the value, the fields stay hidden and the `postalCode` rule gives no
  // errors.
  const asksAddress = step.rules.includes('postalCode') && settings.postal_code_required;

  // An edited fact drops off the locked list. With name and phone on file, `change({ name })`
  // writes `locked: ['phone']` along with the new name. The test is whether the key is present, so
  // emptying a field unlocks it too.
  const change = (changes: Partial<CustomerRecord>) =>
    write({ locked: onFile.filter((fact) => !(fact in changes)), ...changes });

  // Values on file are locked and not validated. One in an unusual format may still be right, so it
  // passes too, but it stays editable in case the service rejects it.
  const wellFormed: Partial<Record<CustomerFact, boolean>> = {
    phone: isMobile(customer.phone, market),
    postalCode: isPostalCode(customer.postalCode, market),
  };
  // A fact without an entry in `wellFormed` passes here only if it is on file, so this suits the
  // phone number and the postal code, not a name that was just typed.
  const accepted = (fact: CustomerFact) => onFile.includes(fact) || wellFormed[fact];
  // The comparison with `false` is deliberate: name, city and address have no format check, so
  // they give `undefined` and stay locked when on file. A postal code on file that fails its
  // format gives `false` and can be edited.
  const editable = (fact: CustomerFact) => !onFile.includes(fact) || wellFormed[fact] === false;

  // The consent is removed before it is added again, so ticking twice leaves no duplicate.
  // `checkStatus` is worked out from the new list because `ticked` still holds the one from the
  // last render. If the step needs no consents to continue, it is true even with nothing ticked.
  const tick = (consent: Consent, on: boolean) => {
    const consents = ticked.filter((other) => other !== consent).concat(on ? consent : []);
    const checkStatus = step.consentsToContinue.every((needed) => consents.includes(needed));
    change({ consents, checkStatus });
  };

  // A new number can affect more than the phone field, so `withPhone` builds the whole customer.
  // It starts from the record as it is now, not as it was rendered.
  const enterPhone = (text: string) =>
    records.change({
      customer: withPhone(records.read('customer'), formatMobile(text, market), market),
    });

  // The formatted code is stored at each keystroke, but a city is requested for a well-formed one
  // only. The answer can come after further typing, so it is dropped unless the record still has
  // the same code. It is stored with `write` because `change` would put back the locked list of
  // the render in which the code was typed.
  const enterPostalCode = (text: string) => {
    const postalCode = formatPostalCode(text, market);
    change({ postalCode });
    cityOfCode.codeTyped(postalCode);
    if (!isPostalCode(postalCode, market)) return;
    cityOfCode.fill((city) => {
      // Another number may have replaced the customer meanwhile.
      if (city && records.read('customer').postalCode === postalCode) write({ city });
    });
  };

  // Each rule is a function, so nothing is validated until `send` or `next` calls it. That also
  // lets the entry for consents use `agreed`, which is defined further down.
  const checks: Record<CustomerRule, () => RuleResult[]> = {
    required: () => [filled('name', customer.name), filled('phone', customer.phone)],
    // The city is read from the store, not from the render, because `next` waits for look-ups that
    // may have filled it since. `missing` tells an empty code from an incomplete one.
    postalCode: () =>
      asksAddress
        ? [
            !accepted('postalCode') && {
              field: 'postalCode',
              message: t(step.postalCodeIncomplete),
              missing: !customer.postalCode,
            },
            filled('city', records.read('customer').city),
            filled('address', customer.address),
          ]
        : [],
    phoneFormat: () => [must('phone', accepted('phone'), 'number_format_tip')],
    consents: () => agreed(step.consentsToContinue),
    code: () => [filled('code', sms.code, 'verification_code_tip')],
  };
  // Each result carries the consent's own name, which is also the name of its box.
  const agreed = (needed: Consent[]) =>
    needed.map((consent) => filled(consent, ticked.includes(consent), 'check_agreement_tip'));

  // No code is sent before the name, the phone number and the consents needed for sending have
  // passed. The remaining rules wait for Continue.
  const send = () => {
    if (
      !validateAndShowErrors([
        ...checks.required(),
        ...checks.phoneFormat(),
        ...agreed(step.consentsToSend),
      ])
    )
      return;
    // If marketing is recommended and not ticked yet, sending is handed over as a callback
    // together with the tick, so it doesn't happen here.
    if (!step.recommendsMarketing || ticked.includes('marketing')) return sms.send();
    recommendMarketing(() => tick('marketing', true), sms.send);
  };

  // The vehicle limit comes first, and if it is reached the code isn't checked at all. A step
  // without a code counts as proven. The result is `false` when nothing is wrong, which the
  // validation takes as a pass; failed requests are thrown to `next`.
  const askService = async (): Promise<RuleResult> => {
    if (plateNumber && !(await mayHaveVehicle(customer.phone, plateNumber)))
      return { message: t('register_tyre.step_two.vehicle_limitation') };
    const proven = step.code === 'none' || (await checkSmsCode(customer.phone, sms.code));
    return !proven && wrongCode();
  };

  const next = async () => {
    // Taken before the wait, to be compared with what the look-ups leave behind. If the city the
    // user saw has been lost, Continue stops with a message so that the new details can be looked
    // at first.
    const shown = records.read('customer');
    await lookUpsDone();
    if (hasLost(shown, records.read('customer'), ['city'])) {
      return showPrompt({ message: label('detailsChanged') });
    }
    // The rules run in the order in which the step lists them, and the service isn't asked while
    // one of them fails.
    if (!validateAndShowErrors(step.rules.flatMap((rule) => checks[rule]()))) return;
    try {
      const error = await withLoading(withTimeout(askService()));
      // In a browser the keyboard can still reach the fields, so the number may have changed.
      if (records.read('customer').phone !== customer.phone) return;
      if (!validateAndShowErrors([error])) return;
      // In a draft of an earlier app version, an address that isn't asked for may be the former
      // owner's. While settings are missing, it isn't known whether it is asked for.
      if (onFile.length === 0 && !asksAddress && !settings.refetch)
        write({ postalCode: '', city: '', address: '' });
      // Awaited inside the `try`, so an error while registering is shown as well. The address has
      // to be cleared before this, because the wizard builds its request from the records.
      await onDone();
    } catch (error) {
      showError(error);
    }
  };

  // Built once and placed in one of two spots: above the code panel if some consents are needed to
  // send the code, otherwise at the end of the page.
  const consents = (
    <View>
      {step.consents.map(({ name, parts }) => (
        <ConsentBox
          key={name}
          name={name}
          parts={parts}
          value={ticked.includes(name)}
          onChange={(on) => tick(name, on)}
        />
      ))}
    </View>
  );

  return (
    <StepPage frame={frame} onContinue={next}>
      <FormText
        name="name"
        label={t(step.nameLabel)}
        required
        placeholder={t('register_tyre.step_two.name_placeholder')}
        editable={editable('name')}
        autoCapitalize="words"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => phone.current?.focus()}
        value={customer.name}
        onChangeText={(name) => change({ name })}
      />
      {asksAddress && (
        <>
          <FormText
            name="postalCode"
            label={t('register_tyre.step_two.postal_code')}
            required
            placeholder={t('register_tyre.step_two.postal_placeholder')}
            editable={editable('postalCode')}
            inputMode="numeric"
            value={customer.postalCode}
            onChangeText={enterPostalCode}
          />
          <FormText
            name="city"
            label={label('city')}
            required
            placeholder={t('register_tyre.step_two.city_placeholder')}
            editable={editable('city')}
            maxLength={100}
            value={customer.city}
            onChangeText={(city) => {
              // The look-up writes to this field too, so it is told that the user has typed a
              // city.
              cityOfCode.cityTyped();
              change({ city });
            }}
          />
          <FormText
            name="address"
            label={t('register_tyre.step_two.address')}
            required
            placeholder={t('register_tyre.step_two.address_placeholder')}
            editable={editable('address')}
            value={customer.address}
            onChangeText={(address) => change({ address })}
          />
        </>
      )}
      <FormText
        ref={phone}
        name="phone"
        label={t('register_tyre.step_two.mobile')}
        hint={hasOwner ? label('newOwner') : undefined}
        required
        prefix={dialingCode}
        suffix={
          step.code === 'phoneRow' && !large && <SendCodeButton plain sms={sms} onSend={send} />
        }
        inputMode="tel"
        value={customer.phone}
        onChangeText={enterPhone}
      />
      {step.code === 'phoneRow' && large && <SendCodeButton sms={sms} onSend={send} />}
      {step.consentsToSend.length > 0 && consents}
      {step.code !== 'none' && (
        <View style={styles.code}>
          <SmsCodePanel sms={sms} onSend={send} form={codeForms[step.code]} />
          {step.codeRemark && <Text style={styles.remark}>* {t(step.codeRemark)}</Text>}
        </View>
      )}
      {step.consentsToSend.length === 0 && consents}
    </StepPage>
  );
}

/**
 * There is no entry for `none`, since the panel isn't rendered then. With `phoneRow` the send
 * button sits in the phone field, or below it when the text is large.
 */
const codeForms = { inline: 'inline', phoneRow: 'entry', panel: 'wide' } as const;

const styles = StyleSheet.create({
  code: { gap: hp(8) },
  remark: { ...type.small, color: colors.soft },
});
