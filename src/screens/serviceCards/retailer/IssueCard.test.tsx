/*
 * Tests issuing a card, from the empty form to the request that creates it. filledIn opens the
 * page and completes it, including the code sent by SMS; a test then changes a field, registers a
 * fault or leaves the page, and checks the message and the requests that went out. The number of
 * instances/create requests matters most, because each one could give a customer another card.
 */
import { runTopBackAction } from '@/components/backActions';
import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { isoDay } from '@/services/dates';
import { type Market } from '@/services/markets';
import { goTo } from '@/services/navigation';
import { anHour } from '@/services/timeout';
import {
  actAndSettle,
  chooseToday,
  dayName,
  enter,
  field,
  goBack,
  leave,
  leaveAppFor,
  openScreen,
  phones,
  press,
  pressTwice,
  refusing,
  type Service,
  shows,
  topRoute,
} from '@/testing';

const params = { id: 4, title: 'Tyre rotation', issued: 0, activated: 0 };
/**
 * The send button is matched by its beginning, so its text may continue after these words.
 */
const [times, send, confirm] = ['Available Times', /^Send Verification code/, 'Confirm to Issue'];
const code = 'Please enter verification code';

const open = (market: Market = 'AU') =>
  openScreen('IssueCard', { as: 'employee', market, language: 'en', params });

/**
 * mobile is what gets typed, and sent is the number that the code goes to. They differ where the
 * page normalises the input: in AU, '0400 000 003' is sent as '400000003'.
 */
async function filledIn(market: Market = 'AU', mobile = phones[market].customer, sent = mobile) {
  const app = await open(market);
  await fillIn(app, mobile, sent);
  return app;
}

/**
 * The order matters: the code exists only after the send button was pressed, and that button needs
 * a name and a number. The begin date is left alone, and the spaces around the name are there to
 * be trimmed.
 */
async function fillIn({ lastCode }: Service, mobile: string, sent = mobile) {
  await chooseToday('End Date');
  enter('Name', ' Mia Clarke ');
  enter('Mobile', mobile);
  await press(send);
  enter(code, lastCode(sent));
}

/**
 * Dismisses the message at the end, so that the next press reaches the form again.
 */
async function expectMessage(button: string | RegExp, message: string) {
  await press(button);
  expect(shows(message)).toBe(true);
  await actAndSettle(runTopBackAction);
}

test.each([
  ['AU', '0400 000 003', '400000003'],
  ['TW', '0900000003', '0900000003'],
  ['JP', '090-0000-0003', '09000000003'],
  ['KR', '01000000003', '01000000003'],
] as const)(
  '%s: one card is issued to %s, however often it is confirmed',
  async (market, typed, customerPhone) => {
    const { sent } = await filledIn(market, typed, customerPhone);
    // The count starts at 1, so one press makes the 2 expected in the body.
    await press('One more');
    await pressTwice(confirm);
    const today = isoDay(new Date());
    // toMatchObject also compares the length of an array, so a second request from the double
    // press would fail here. effectiveDate is today although no begin date was chosen.
    expect(sent('instances/create')).toMatchObject([
      {
        path: expect.stringContaining('account/11/'),
        body: {
          templateId: 4,
          type: 3,
          customerName: 'Mia Clarke',
          customerPhone,
          times: 2,
          effectiveDate: today,
          expiration: today,
        },
      },
    ]);
    expect(topRoute()?.name).toBe('Navigation');
  },
);

test('the number of uses stays between 1 and 50', async () => {
  await open();
  // Leaving the field corrects it: empty becomes 1, 75 is cut to 50, and '0a0.7' loses its other
  // characters to become 007, which is 7.
  for (const [typed, left] of [
    ['', '1'],
    ['75', '50'],
    ['0a0.7', '7'],
  ]) {
    enter(times, typed);
    await leave(times);
    expect(field(times)).toHaveDisplayValue(left);
  }
  // Here a button is pressed without leaving the field first. The limits hold, and an empty field
  // goes up to 1, not to 2.
  for (const [typed, button, then] of [
    ['50', 'One more', '50'],
    ['1', 'One less', '1'],
    ['', 'One more', '1'],
  ]) {
    enter(times, typed);
    await press(button);
    expect(field(times)).toHaveDisplayValue(then);
  }
});

test('an SMS code is sent only with a name and a customer’s valid number', async () => {
  const { sent } = await open();
  enter('Name', '  ');
  // Both fields are wrong now, and the blank name is reported first.
  enter('Mobile', '12');
  await expectMessage(send, t('card.issue.error.required_items_tip'));
  enter('Name', 'Mia');
  await expectMessage(send, t('card.issue.error.number_format_tip'));
  // This number has a valid format but belongs to a retailer, so it passes the format check and
  // fails the one after it.
  enter('Mobile', phones.AU.retailer);
  await expectMessage(send, t('card.issue.error.accountTypeError'));
  expect(sent('sms/send')).toEqual([]);
});

test('no card is issued if validation fails or the number changed after the code was sent', async () => {
  const { sent, lastCode } = await filledIn();
  const now = new Date();
  await press('Begin Date', 'combobox');
  await press(t('register_tyre.step_two.next_title'));
  // The 15th exists in every month, and in December the month after rolls over to January. The
  // begin date is now later than the end date, which is today.
  await press(dayName(new Date(now.getFullYear(), now.getMonth() + 1, 15)));
  // Three things are wrong at once and are put right one by one, which reveals the order of the
  // checks: uses, then code, then dates.
  enter(times, '75');
  enter(code, '');
  await expectMessage(confirm, 'Available Times cannot exceed maximum');
  enter(times, '5');
  await expectMessage(confirm, code);
  enter(code, lastCode(phones.AU.customer));
  await expectMessage(confirm, 'End date cannot be earlier than begin date');
  await press('Begin Date', 'combobox');
  await press(t('register_tyre.step_two.previous_title'));
  await press(dayName(now));
  // A new number makes the page ask for a code again, although one had been entered. The code sent
  // to the old number is then rejected for the new one.
  enter('Mobile', '411222333');
  await expectMessage(confirm, code);
  enter(code, lastCode(phones.AU.customer));
  await expectMessage(confirm, t('sms.invalid_code'));
  expect(sent('instances/create')).toEqual([]);
});

test('a rejection is shown, and after a lost response the retailer decides whether to resend', async () => {
  const { sent, fail } = await filledIn();
  // The first confirmation meets the refusal, the second the lost reply.
  fail(refusing('instances/create', 604002, 'Not today.', 1));
  fail({ path: 'instances/create', lose: 'reply' });
  await expectMessage(confirm, 'Not today.');
  await expectMessage(confirm, label('mayBeIssued'));
  // After the lost reply, confirming again only asks: the count stays at two until the retailer
  // chooses to resend.
  await press(confirm);
  expect(sent('instances/create')).toHaveLength(2);
  await press(label('sendAgain'));
  expect(sent('instances/create')).toHaveLength(3);
});

test('after a lost response, reopening the page doesn’t issue the same card unasked', async () => {
  const app = await filledIn();
  app.fail({ path: 'instances/create', lose: 'reply' });
  await expectMessage(confirm, label('mayBeIssued'));
  await goBack();
  // The reopened page starts empty and is filled in with the same card, so the memory of the
  // unanswered request must outlive the page.
  await actAndSettle(() => goTo('IssueCard', params));
  await fillIn(app, phones.AU.customer);
  await expectMessage(confirm, label('firstMayHaveArrived'));
  expect(app.sent('instances/create')).toHaveLength(1);
});

test('leaving while the code is checked issues nothing', async () => {
  const { sent, hold } = await filledIn();
  // Keeps the code check unanswered while the page is left. Its later success must not go on to
  // issue the card.
  const release = hold('check/code');
  await press(confirm);
  await goBack();
  await release();
  expect(sent('instances/create')).toEqual([]);
});

test('a page that was left open overnight issues a card from the new day on', async () => {
  // Months count from 0, so this is 31 December at 18:00. Fifteen hours later it is 9:00 on 1
  // January, which changes day, month and year at once.
  jest.useFakeTimers({ now: new Date(2026, 11, 31, 18) });
  await open();
  await leaveAppFor(15 * anHour);
  expect(shows('01/01/2027')).toBe(true);
});
