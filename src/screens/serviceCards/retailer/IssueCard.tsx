/*
 * Collects the terms of a new card and its holder's details, checks the holder's number by SMS
 * code and sends the request that issues the card. The component's state holds the raw entries.
 * `sendCode` needs only the name and number, while `confirmIssue` turns all entries into one
 * request, runs `errorsOf` on it, has the code verified and only then submits. The order matters,
 * because a card must not be requested for a number whose code has not been accepted.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { issueCard } from '@/api/serviceCards';
import { Button } from '@/components/Button';
import { DateField } from '@/components/forms/DateField';
import { FormText } from '@/components/forms/FormText';
import { MobileField } from '@/components/forms/personFields';
import { filled, must, type RuleResult, validateAndShowErrors } from '@/components/forms/rules';
import { Screen } from '@/components/Screen';
import { sendLabels } from '@/components/smsCode/sendLabels';
import { SmsCodePanel } from '@/components/smsCode/SmsCodePanel';
import { type SmsFlow, useSmsCode } from '@/components/smsCode/useSmsCode';
import { verifySmsCode } from '@/components/smsCode/verifySmsCode';
import { Section } from '@/components/summary/Section';
import { useTextScale } from '@/components/Text';
import { wp } from '@/components/theme';
import { useToday } from '@/components/useToday';
import { type IssueCardRequest, maxCardUses } from '@/contract/serviceCards';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';
import { isoDay } from '@/services/dates';
import { isMobile } from '@/services/formats';
import { type RouteProps } from '@/services/routes';

import { Terms } from '../Terms';
import { TimesField } from './TimesField';

/**
 * Defined outside the component, so `useSmsCode` gets the same object on every render.
 */
const toCardholder: SmsFlow = {
  labels: sendLabels.card,
  owner: 'customer',
  rejectedText: 'card.issue.error.accountTypeError',
  smsType: 2,
};

/** The date picker needs an upper limit. */
const yearsAhead = 30;

/** Issues a card of the given type to a customer, whose number is verified by SMS code. */
export default function IssueCard({ route }: RouteProps<'IssueCard'>) {
  const { t, label } = useTexts();
  const navigation = useNavigation();
  const today = useToday();
  // Kept as text so that the field can be empty while the user types. `confirmIssue` converts it,
  // and an empty text becomes 0, which `errorsOf` rejects.
  const [times, setTimes] = useState('1');
  // While no begin date is picked, the state is undefined and the default applies, so `begin`
  // follows `today` from render to render instead of keeping the day on which the page was opened.
  const [begin = today, setBegin] = useState<Date>();
  const [end, setEnd] = useState<Date>();
  const [name, setName] = useState('');
  const [phone, setPhone] = useState('');
  const sms = useSmsCode(toCardholder, phone);
  const submitOnce = useSubmitOnce('card');

  // The `&&` keeps `sms.send` from running when a rule fails. The dates and the number of uses are
  // not checked here, so a code can be requested before they are filled in.
  const sendCode = () =>
    validateAndShowErrors([
      filled('name', name, 'card.issue.error.required_items_tip'),
      filled('phone', phone, 'card.issue.error.required_items_tip'),
      must('phone', isMobile(phone), 'card.issue.error.number_format_tip'),
    ]) && sms.send();

  const confirmIssue = async () => {
    // Built before the first `await` from the values of this render. What is validated is
    // therefore exactly what is sent, even if a field is edited while the code is being checked.
    const card: IssueCardRequest = {
      templateId: route.params.id,
      type: 3,
      customerName: name.trim(),
      customerPhone: phone,
      times: Number(times),
      effectiveDate: isoDay(begin),
      expiration: isoDay(end),
    };
    // The local rules come first, and `||` stops there if one fails, so the code is sent for
    // verification only with a complete form.
    if (!validateAndShowErrors(errorsOf(card, sms.code)) || !(await verifySmsCode(phone, sms.code)))
      return;
    // No card is issued if the user has left the page while the code was checked.
    if (!navigation.isFocused()) return;
    // The subject is only the template and the number, while `entries` is the whole request.
    // Changing a date or the number of uses thus alters the entries but not the subject.
    await submitOnce({
      subject: [card.templateId, phone],
      entries: card,
      send: () => issueCard(card),
      noResponseMessage: label('mayBeIssued'),
      onDone: () => navigation.goBack(),
    });
  };

  // The two date fields share a row only if both base widths and the gap fit. At text scale 1 that
  // is 310 plus the gap. At scale 1.5 each base is 232.5, so the row needs 465 plus the gap and
  // wraps on a narrower screen.
  const dayRoom = { flexBasis: 155 * useTextScale(), flexGrow: 1, flexShrink: 1 };
  // Props shared by both date fields. Months count from 0, so 11 is December: with a `today` in
  // 2025, the limit is 31 December 2055. Both fields start from today, which leaves the order of
  // the two dates to the last rule in `errorsOf`.
  const day = {
    required: true,
    placeholder: t('card.issue.date.date_placeholder'),
    from: today,
    to: new Date(today.getFullYear() + yearsAhead, 11, 31),
  };
  return (
    <Screen
      title={t('card.issue.title')}
      footer={<Button title={t('card.issue.confirm')} onPress={confirmIssue} />}
    >
      <Section title="Service Rules">
        <TimesField value={times} onChange={setTimes} />
        <View style={styles.days}>
          <View style={dayRoom}>
            <DateField {...day} name="begin" label="Begin Date" value={begin} onChange={setBegin} />
          </View>
          <View style={dayRoom}>
            <DateField
              {...day}
              name="end"
              label="End Date"
              opensAt={begin}
              value={end}
              onChange={setEnd}
            />
          </View>
        </View>
      </Section>
      <Section title={t('card.issue.cardholder.title')}>
        <FormText
          name="name"
          label={t('card.issue.cardholder.name.title')}
          required
          placeholder={t('card.issue.cardholder.name.placeholder')}
          autoCapitalize="words"
          value={name}
          onChangeText={setName}
        />
        <MobileField
          label={t('card.issue.cardholder.mobile.title')}
          required
          placeholder={t('card.issue.cardholder.mobile.placeholder')}
          value={phone}
          onChange={setPhone}
        />
        <SmsCodePanel sms={sms} form="wide" onSend={sendCode} />
      </Section>
      <Terms text={route.params.termsConditions} />
    </Screen>
  );
}

/**
 * Takes the finished request, so a name of spaces has already been trimmed to nothing. A
 * comparison that finds no problem yields false instead of an error. Both limits of `times` are
 * allowed values. ISO days sort as text in date order, as '2025-09-30' < '2025-10-01' shows, and
 * equal days pass, so a card may be valid for a single day.
 */
const errorsOf = (card: IssueCardRequest, code: string): RuleResult[] => [
  filled('end', card.expiration),
  filled('name', card.customerName),
  filled('phone', card.customerPhone),
  card.times < 1 && { field: 'times', message: 'Available Times cannot be less than 1' },
  card.times > maxCardUses && { field: 'times', message: 'Available Times cannot exceed maximum' },
  filled('code', code, 'verification_code_tip'),
  card.expiration < card.effectiveDate && {
    field: 'end',
    message: 'End date cannot be earlier than begin date',
  },
];

const styles = StyleSheet.create({
  days: { columnGap: wp(10), flexDirection: 'row', flexWrap: 'wrap', rowGap: wp(10) },
});
