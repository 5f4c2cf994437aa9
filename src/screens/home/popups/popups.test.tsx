/*
 * Tests the home screen's pop-ups through rendered components, a test service and fake timers.
 * Each test prepares the service's answers first, because opening a component already sends
 * requests, and then checks both the screen and what was sent. The three groups cover rewards from
 * participation records, campaigns that the customer enters, and notices.
 */
import { fireEvent } from '@testing-library/react-native';
import { type ReactElement } from 'react';

import { type ParticipationRecord } from '@/contract/rewards';
import { openWithSystem } from '@/platform/browser';
import {
  actAndSettle,
  advanceTime,
  answering,
  openComponent,
  press,
  refusing,
  screen,
  type Service,
  startService,
  topRoute,
  unreachable,
} from '@/testing';

import { refreshHome } from '../refreshHome';
import { HomePopups } from './HomePopups';
import { INHomePopups } from './INHomePopups';

// Keeps the tests from opening a real browser. The mock resolves at once and records its calls.
jest.mock('@/platform/browser', () => ({ openWithSystem: jest.fn(async () => undefined) }));

let service: Service;

// The timers are faked before anything is opened, so that `advanceTime` controls the pauses.
// `clearAllMocks` forgets the calls to `openWithSystem` but keeps its implementation.
beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  service = await startService({ as: 'customer', language: 'en' });
});

const open = (popups: ReactElement) => openComponent(popups, { service });
const requests = (part: string) => service.sent(part);
/**
 * Despite its name, `service.fail` also takes successful answers. The notice tests call this again
 * midway to change what the service lists.
 */
const respond = (path: string, data: unknown, times?: number) =>
  service.fail(answering(path, data, times));

describe("a customer's rewards", () => {
  // With neither a pop-up configuration nor a campaign type, `rewardOf` falls back to a plain
  // prize that shows `name`.
  const card = (name: string): ParticipationRecord => ({ rewards: { name }, records: {} });
  const wheel = (status = 100): ParticipationRecord => ({
    rewards: { popupConfig: '{"popup":1001}' },
    records: { coupon: { id: 5, status } },
  });
  /** Returns the records only once, like the service. */
  const list = (...records: ParticipationRecord[]) =>
    respond('campaign/participate/records', records, 1);
  const redeem = 'campaign/coupon/redeem/reward';
  const start = () => open(<HomePopups rewardRuns={1} />);

  it('are shown one by one, skipping records with nothing to show', async () => {
    const unknown = { rewards: { popupConfig: '{"popup":77}' }, records: {} };
    // Only two of the six records can be shown. A coupon with status 5 isn't waiting for its draw,
    // code 77 matches no case in `rewardOf`, and the empty record has no `rewards`.
    list(wheel(5), card('Cap'), unknown, {}, wheel(5), card('Mug'));
    await start();
    expect(requests('campaign/participate/records')[0].query).toEqual({
      customerId: '41',
      campaignId: '601',
    });
    screen.getByText('Cap');
    await press('Close');
    // The pause between two pop-ups is one second: nothing shows at 999 ms, and the Mug comes at
    // 1000 ms. The three records skipped in between must not add pauses of their own.
    await advanceTime(999);
    expect(screen.queryByRole('button')).toBeNull();
    await advanceTime(1);
    screen.getByText('Mug');
    await press('Close');
    // A minute is much longer than the pause, so a run that kept asking would send more than two
    // requests.
    await advanceTime(60_000);
    // After the last reward, one more request is sent and returns nothing new.
    expect(requests('campaign/participate/records')).toHaveLength(2);
    expect(screen.queryByRole('button')).toBeNull();
  });

  it('are not restarted when the home screen is revisited', async () => {
    list(card('Cap'), card('Mug'));
    const { rerender } = await start();
    // The counter rises while the Cap is open. `RewardRun` must ignore this, as its first run is
    // still in progress.
    await rerender(<HomePopups rewardRuns={2} />);
    screen.getByText('Cap');
    expect(requests('campaign/participate/records')).toHaveLength(1);
  });

  it('a coupon spins the wheel once, then the prize is shown', async () => {
    list(wheel(), card('Cap'));
    respond(redeem, { popup: 2000, title: 'Congratulations', name: 'Mug' });
    await start();
    const spin = screen.getByRole('button', { name: 'Spin the wheel' });
    // The taps follow each other without a wait, so the second and third arrive while the draw is
    // under way.
    for (let tap = 0; tap < 3; tap += 1) fireEvent.press(spin);
    await advanceTime(0);
    // The wheel stays for 2000 ms and then closes. The prize follows 2100 ms later, so the Mug
    // appears after 4100 ms in total.
    await advanceTime(1999);
    expect(requests(redeem).map(({ body }) => body)).toEqual([
      { accountId: 13, couponId: 5, participatorType: 2, participatorId: 41 },
    ]);
    screen.getByRole('button', { name: 'Spin the wheel' });
    await advanceTime(1);
    expect(screen.queryByRole('button')).toBeNull();
    await advanceTime(2099);
    expect(screen.queryByText('Mug')).toBeNull();
    await advanceTime(1);
    screen.getByText('Mug');
    await press('Close');
    await advanceTime(1000);
    screen.getByText('Cap');
  });

  it('closing the spinning wheel still shows the prize, then the next reward', async () => {
    // The third record reveals a skipped reward: the Scarf would then appear where the Cap is
    // expected.
    list(wheel(), card('Cap'), card('Scarf'));
    respond(redeem, { name: 'Mug' });
    // Holds back the answer, so that the wheel is closed while its draw is still pending. Calling
    // `draw` releases it.
    const draw = service.hold(redeem);
    await start();
    await press('Spin the wheel');
    await press('Close');
    expect(screen.queryByRole('button')).toBeNull();
    await advanceTime(500);
    await draw();
    // These are the 2000 and 2100 ms of the previous test, counted here from the late answer.
    await advanceTime(4100);
    screen.getByText('Mug');
    await press('Close');
    await advanceTime(1000);
    screen.getByText('Cap');
  });

  // The last value is the time until the error shows. A request without an answer is given up
  // after 10 seconds, while the other two fail at once.
  it.each([
    ['a rejection', () => service.fail(refusing(redeem)), 0],
    ['no network', () => service.fail(unreachable(redeem)), 0],
    ['a timeout', () => service.hold(redeem), 10_000],
  ])('%s during the draw shows an error, then the next reward', async (_, goWrong, after) => {
    list(wheel(), card('Cap'), card('Scarf'));
    goWrong();
    await start();
    await press('Spin the wheel');
    // In the timeout case the wheel is closed first, as the error must appear even without it: not
    // yet at 9999 ms, but at 10,000 ms.
    if (after) {
      await press('Close');
      await advanceTime(after - 1);
      expect(screen.queryByRole('alertdialog')).toBeNull();
      await advanceTime(1);
    }
    screen.getByText('Network error! Please try again later');
    // The next reward waits three seconds after the error, instead of the usual one.
    await advanceTime(2999);
    expect(screen.queryByText('Cap')).toBeNull();
    await advanceTime(1);
    screen.getByText('Cap');
  });

  it('a form stays open and keeps its input until it is sent successfully', async () => {
    const config = {
      fields: [{ component: 'input', key: 'street', label: 'Street' }],
      buttons: [{ type: 'submit', label: 'Send' }],
    };
    list({
      rewards: { popupConfig: JSON.stringify({ popup: 4000, config }) },
      records: { coupon: { id: 5 } },
    });
    const save = 'campaign/participator/address/update';
    // The first attempt is refused. The second must then send the same text without it being typed
    // again.
    service.fail(refusing(save));
    await start();
    fireEvent.changeText(screen.getByLabelText('Street'), 'Road 1');
    await press('Send');
    screen.getByText('Server error, please try again later!');
    respond(save, null);
    await press('Send');
    // Index 1 is the second attempt. The answer is stored under the field's `key`, not its label.
    expect(requests(save)[1].body).toEqual({
      accountId: 13,
      couponId: 5,
      customField: { street: 'Road 1' },
    });
    expect(screen.queryByLabelText('Street')).toBeNull();
  });
});

describe('IN: campaigns that the customer enters', () => {
  const enter = 'campaign/participate';
  /** Sets up one running campaign per response. An undefined response becomes a rejection. */
  const replies = (...given: unknown[]) => {
    // The IDs count up from 601, so five replies set up campaigns 601 to 605.
    service.changeSettings({
      campaign_setting: { campaign: given.map((_, place) => 601 + place) },
    });
    // Each answer serves a single request, so the campaigns receive them in the given order.
    for (const data of given) {
      service.fail(data ? answering(enter, data, 1) : refusing(enter, 1, 'No', 1));
    }
  };

  it('campaigns that reject the customer or have nothing to show are skipped', async () => {
    const prize = (type: number, name: string) => ({ campaigns: { type, name } });
    // The first campaign rejects the customer, and type 9 gives no reward, so the Cap comes from
    // the third. The last two campaigns must not be entered while it is open, hence three
    // requests.
    replies(undefined, prize(9, 'Scarf'), prize(2, 'Cap'), undefined, prize(2, 'Mug'));
    await open(<INHomePopups refreshes={1} />);
    screen.getByText('Cap');
    expect(requests(enter)).toHaveLength(3);
    await press('Close');
    // No time is advanced before this, so the Mug must follow without the one-second pause used
    // between the other rewards.
    screen.getByText('Mug');
  });

  it('all address fields are required, and only the email is trimmed', async () => {
    // `participationReward` reads the coupon's ID from the top level but its status from
    // `records`, so both are needed for the address form.
    const won = { campaigns: { type: 1, title: 'You have won' }, coupon: { id: 5 } };
    respond('address/update', null);
    replies({ ...won, records: { coupon: { status: 3 } } });
    await open(<INHomePopups refreshes={1} />);
    const type = (label: string, text: string) =>
      fireEvent.changeText(screen.getByLabelText(`${label}`), text);
    expect(screen.getByLabelText('Address 1').props.maxLength).toBeUndefined();
    // The email is malformed while the address fields are still empty. The missing fields are
    // reported first, and the format only once they are filled.
    type('Email', 'nobody');
    await press('Submit');
    screen.getByText('Please complete the required items!');
    // The leading space must arrive unchanged in the request below, while the space after the
    // email must be gone.
    ['Address 1', 'Address 2', 'Postal Code', 'City', 'State'].forEach((label) =>
      type(label, ' x'),
    );
    await press('Submit');
    screen.getByText('Email format is incorrect');
    type('Email', 'a@example.com ');
    await press('Submit');
    // The name and the phone were never typed in. They are sent as empty strings and don't block
    // the form.
    expect(requests('campaign/participator')[0].body).toEqual({
      accountId: 13,
      couponId: 5,
      name: '',
      phone: '',
      email: 'a@example.com',
      address1: ' x',
      address2: ' x',
      postCode: ' x',
      city: ' x',
      state: ' x',
    });
    expect(screen.queryByText('You have won')).toBeNull();
  });

  it('a prize that is not shipped has no address form', async () => {
    // Type 1 gives an `address` reward even if the coupon isn't redeemed, but then without a
    // `couponId`, so only the texts are shown.
    replies({
      campaigns: { type: 1, title: 'Wait for the draw' },
      records: { coupon: { status: 0 } },
    });
    await open(<INHomePopups refreshes={1} />);
    screen.getByText('Wait for the draw');
    expect(screen.queryByRole('button', { name: 'Submit' })).toBeNull();
  });
});

describe('notices', () => {
  // `more` is spread last, so it can replace the defaults, such as the pop-up code.
  const text = (id: number, content: string, more = {}) => ({
    popup: 10100,
    popupConfig: { richText: { content, hasButton: true } },
    messageRecordId: id,
    ...more,
  });
  const check = 'adv/check/popup';
  // Zero keeps the reward run from starting, so the requests come from the notices alone.
  const start = () => open(<HomePopups rewardRuns={0} />);

  it('a closed notice disappears at once and stays closed, online or offline', async () => {
    // `noticeKinds` has no entry for code 30100, so the first notice is passed over and Rain is
    // shown.
    respond(check, [text(1, 'Odd', { popup: 30100 }), text(2, 'Rain'), text(3, 'Snow')]);
    service.fail(unreachable('adv/update'));
    await start();
    expect(requests(check)[0].query).toEqual({ receiverId: '41', type: '2' });
    screen.getByText('Rain');
    await press('Close');
    expect(screen.queryByText('Rain')).toBeNull();
    // Rain is still listed first because its report failed. Its ID matches the notice that was
    // closed, so neither Rain nor the Snow behind it opens.
    await actAndSettle(refreshHome);
    expect(screen.queryByRole('button')).toBeNull();

    // Without Rain, Snow is first in the list, and its different ID opens it.
    respond(check, [text(3, 'Snow')]);
    service.recover('adv/update');
    await actAndSettle(refreshHome);
    screen.getByText('Snow');
    respond(check, []);
    await press('Close');
    // The status tells how the customer left the notice: 0 for closing here, 1 for "Read More" and
    // 2 for a sent form in the tests below.
    expect(requests('adv/update').at(-1)).toMatchObject({
      query: { messageRecordId: '3' },
      body: { accountId: 13, status: 0 },
    });
  });

  it('"Read More" opens the message', async () => {
    const details = { details: 10100, detailsConfig: null, textContent: 'More of it' };
    respond(check, [text(2, 'Rain', details)]);
    await start();
    await press('Read More');
    expect(topRoute()?.name).toBe('MailDetails');
    // The route receives a message built from the notice, with `messageRecordId` as its `id`.
    expect(topRoute()?.params).toEqual({
      mailDetail: {
        id: 2,
        textContent: 'More of it',
        notification: { details: 10100 },
      },
    });
    expect(requests('adv/update')[0].body).toEqual({ accountId: 13, status: 1 });
  });

  it('"Read More" opens an external URL with the system', async () => {
    respond(check, [text(3, 'Snow', { details: 30000, detailsConfig: { url: 'https://a.b/' } })]);
    await start();
    respond(check, []);
    await press('Read More');
    expect(openWithSystem).toHaveBeenCalledWith('https://a.b/');
    // The order matters: the message is marked as read before the notices are loaded again. No
    // `adv/update` is sent for an external URL.
    expect(requests('').map(({ path }) => path.replace('account/13/', ''))).toEqual([
      check,
      'message/read-status/update',
      check,
    ]);
    expect(requests('read-status')[0].query).toEqual({ messageId: '3' });
  });

  // The two codes differ only in whether `noticeKinds` gives them a picture, so the same steps
  // must work for both.
  it.each([20100, 20200])('a form’s answers are sent for pop-up code %s', async (popup) => {
    const interactive = {
      fields: [
        {
          component: 'input',
          key: 'day',
          label: 'Day',
          validations: [{ required: true, message: 'Which day?' }],
        },
      ],
      buttons: [{ type: 'submit', label: 'Send' }],
    };
    const form = { popup, popupConfig: { interactive }, messageRecordId: 4 };
    respond(check, [form]);
    await start();
    await press('Send');
    screen.getByText('Which day?');
    fireEvent.changeText(screen.getByLabelText('Day'), 'Monday');
    service.fail(refusing('adv/update'));
    await press('Send');
    screen.getByText('Submission failed');
    // A newer notice waits until the form is closed.
    respond(check, [text(5, 'Rain'), form]);
    await actAndSettle(refreshHome);
    service.recover('adv/update');
    // Here the connection fails once, so it's unknown whether the answers arrived. The customer is
    // told so, and the next attempt has to be confirmed with "Send again".
    service.fail(unreachable('adv/update', 1));
    await press('Send');
    screen.getByText(/may have gone through/);
    await press('OK');
    // With an empty list, the waiting Rain doesn't open once the form is done.
    respond(check, []);
    await press('Send');
    await press('Send again');
    screen.getByText('Submission successful');
    expect(screen.queryByLabelText('Day')).toBeNull();
    expect(requests('adv/update')[1].body).toEqual({
      accountId: 13,
      status: 2,
      submitData: { day: 'Monday' },
    });
  });
});
