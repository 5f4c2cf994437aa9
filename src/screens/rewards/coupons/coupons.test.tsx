/*
 * Runs the coupon screens against a service started anew for each test, and checks both what the
 * customer sees and which requests went out. A test picks a coupon by status with `held`, may
 * change its log or queue a fault, and opens the list or a message. It then presses controls by
 * their visible names. Faults, holds and log changes have to be in place before the press or load
 * they are meant to affect. The wheel tests also switch to fake timers, so that the spin and the
 * time limit can be stepped through exactly.
 */
import {
  advanceTime,
  answering,
  enter,
  field,
  openScreen,
  press,
  pressTwice,
  refusing,
  screen,
  type Service,
  shows,
  startService,
  unreachable,
} from '@/testing';

import { couponsOf } from '../../../../backend/rewards/coupons';
import { seededUser } from '../../../../backend/shared/people';

const serverError = 'Server error, please try again later!';
const wheelError = 'Network error! Please try again later';
const addressThanks = 'Address successfully entered, please wait patiently.';

let service: Service;
// Tests rename log entries and queue faults on the service, so sharing one would let a test
// disturb the next. `void` drops the assigned value, so the hook resolves to nothing.
beforeEach(async () => void (service = await startService({ as: 'customer', language: 'en' })));

/**
 * Finds the first coupon with this status in the backend's own state. Changes to its log therefore
 * show up on a screen that is opened afterwards. The assertion hides a missing status, which would
 * then fail at the first property access.
 */
const held = (status: number) =>
  couponsOf(service.programme, seededUser(service.programme, 'customer')).find(
    (coupon) => coupon.status === status,
  )!;

const openList = () => openScreen('ConsumerCoupon', { service });

/**
 * One status serves twice: it picks the coupon and is also the type that the message announces.
 * The message refers to the coupon by `recordId`, whereas the requests checked below carry its
 * `id`.
 */
function openMessage(status: number, route: 'CouponDetail' | 'INCouponDetail' = 'CouponDetail') {
  const message = { title: 'News', createDate: '2026-03-05T09:07:02', messageType: status };
  const mailDetail = { ...message, referenceId: held(status).recordId };
  return openScreen(route, { service, params: { mailDetail } });
}

/**
 * Each field receives its own label as its value, so a later check for "City" shows that the text
 * stayed in the right field.
 */
function enterAddress() {
  for (const name of ['Name', 'Address', 'City', 'Postal code']) enter(name, name);
}

/**
 * Uses the query that returns an empty array when nothing matches, so the absence of a button can
 * be asserted as well.
 */
const has = (name: string | RegExp) => screen.queryAllByRole('button', { name }).length > 0;

describe('the wheel', () => {
  const draw = 'coupon/redeem/reward';

  test('draws once, even if its row is reopened, and shows the result when it stops', async () => {
    // Rename this ticket to tell it apart from the other one.
    const ticket = held(100);
    ticket.log[0].title = 'Ticket';
    await openList();
    await press(/^Ticket/);
    // Real timers run until the row is open. From here on, time passes for the wheel through
    // `advanceTime`.
    jest.useFakeTimers();
    // The double press, closing and reopening the row, and one more press make three attempts to
    // spin. The single request checked below shows that reopening the row does not bring back a
    // usable wheel.
    await pressTwice('Spin the wheel');
    await press(/^Ticket/);
    await press(/^Ticket/);
    await press('Spin the wheel');
    expect(service.sent(draw).map(({ body }) => body)).toEqual([
      { accountId: 13, couponId: ticket.id, participatorId: 41, participatorType: 2 },
    ]);
    // The row is still a ticket after 1900 ms and shows the prize by 2100 ms, so the result must
    // not replace the wheel while it is turning.
    await advanceTime(1900);
    expect(has(/^Ticket/)).toBe(true);
    await advanceTime(200);
    expect(shows(/You have won a travel mug/)).toBe(true);
  });

  // The last column is the time until the error appears. A rejection is held back until the wheel
  // has turned for 2000 ms, while a lost connection is reported at once.
  test.each([
    ['a rejection', () => service.fail(refusing(draw, 1, 'No.', 1)), 2000],
    ['no network', () => service.fail(unreachable(draw, 1)), 0],
  ])('can be spun again after %s', async (_, fail, wait) => {
    await openMessage(100);
    fail();
    jest.useFakeTimers();
    await press('Spin the wheel');
    await advanceTime(wait);
    expect(shows(wheelError)).toBe(true);
    // Time passes between the two spins. The second one has to succeed, so the fault must be used
    // up by the first.
    await advanceTime(5000);
    await press('Spin the wheel');
    await advanceTime(2100);
    expect(shows(/You have won a travel mug/)).toBe(true);
  });

  test('times out after ten seconds, but still shows a prize that was drawn meanwhile', async () => {
    await openMessage(100);
    jest.useFakeTimers();
    // The answer is held back, so the limit of 9900 + 100 = 10000 ms runs out before the draw is
    // answered.
    const release = service.hold(draw);
    await press('Spin the wheel');
    await advanceTime(9900);
    expect(shows(wheelError)).toBe(false);
    await advanceTime(100);
    expect(shows(wheelError)).toBe(true);
    // The answer now arrives after the error was shown. It must still lead to the prize, because
    // the ticket has been used by then.
    await release();
    await advanceTime(1600);
    expect(shows(/You have won a travel mug/)).toBe(true);
  });
});

describe('the address of a prize', () => {
  const update = 'address/update';

  test('stays in the form until it is sent successfully', async () => {
    const { id } = held(3);
    await openList();
    await press(/Address needed/);
    enterAddress();
    // After a lost connection the customer can't tell whether the address arrived, hence the
    // wording that it may have gone through. Closing that notice must leave the typed text in
    // place.
    service.fail(unreachable(update, 1));
    await press('Send');
    expect(shows(/may have gone through/)).toBe(true);
    await press('OK');
    expect(field('City')).toHaveDisplayValue('City');

    // Two more presses of Send leave the count at 1. The second request goes out when Send again
    // confirms it.
    await pressTwice('Send');
    expect(service.sent(update)).toHaveLength(1);
    await press('Send again');
    expect(service.sent(update)).toHaveLength(2);
    // Index 1 is the repeated request. It must carry the same coupon and the values typed before
    // the failure.
    expect(service.sent(update)[1].body).toMatchObject({
      couponId: id,
      customField: { city: 'City' },
    });
    expect([shows(addressThanks), shows(/We have your address/)]).toEqual([true, true]);
  });

  test('is not asked for again while the status lags behind', async () => {
    await openList();
    await press(/Address needed/);
    enterAddress();
    // The request succeeds with an empty answer while the coupon is still listed as needing an
    // address. Closing and reopening its row must not bring the form back.
    service.fail(answering(update, null));
    await press('Send');
    await press(/Address needed/);
    await press(/Address needed/);
    expect(has('Send')).toBe(false);
  });
});

test('a form that loads late is not shown under another coupon', async () => {
  await openList();
  // The hold matches the config request of this one coupon, so the other row can load its own form
  // first. When the address form's config arrives last, the survey must stay on screen.
  const release = service.hold(`config?couponId=${held(3).id}`);
  await press(/Address needed/);
  await press(/Answer to take part/);
  await release();
  expect([shows(/What matters most/), shows(/Postal code/)]).toEqual([true, false]);
});

test('a survey opened from a message shows only its headings once it is sent', async () => {
  await openMessage(1);
  // The date is shown with the time first and the day before the month, so 2026-03-05 becomes
  // 05/03/2026.
  expect([shows('09:07:02 05/03/2026'), shows(/Thank you/)]).toEqual([true, false]);
  await press(/What matters most/, 'combobox');
  await press('A quiet ride', 'radio');
  await press('Send');
  // The chosen answer is sent as its number, 3, under the question's key, and not as the text of
  // the option.
  expect(service.sent('survey/save')[0].body.customField).toEqual({ matters: 3 });
  expect([shows(/Thank you/), has('Send')]).toEqual([true, false]);
});

test('a losing coupon can be re-entered, and a rejection shows an error', async () => {
  const { id } = held(2);
  await openMessage(2);
  // The fault covers the first request. The double press then adds one more, which makes two in
  // total, and the button stays visible but disabled.
  service.fail(refusing('status/update', 1, 'No.', 1));
  await press('Re-enter');
  expect(shows(serverError)).toBe(true);
  await pressTwice('Re-enter');
  expect(screen.getByRole('button', { name: 'Re-enter' })).toBeDisabled();
  const update = { couponId: id, status: 200, useTemplate: true };
  const request = { accountId: 13, participatorId: 41, participatorType: 2, ...update };
  // Both requests are compared with the same object, so a retry must send exactly what the
  // rejected attempt sent.
  expect(service.sent('status/update').map(({ body }) => body)).toEqual([request, request]);
});

test('a failed request shows an error and can be retried', async () => {
  // Two separate loads fail here: the list is unreachable, and the first config has an unusable
  // shape. Each needs its own Try again, and the failed list must not pass for an empty one.
  service.fail(unreachable('coupon/list', 1));
  service.fail(answering('participator/config', 'nonsense', 1));
  await openList();
  expect(shows('No Result')).toBe(false);
  await press('Try again');
  await press(/Address needed/);
  await press('Try again');
  expect(has('Send')).toBe(true);
});

test('a shipment shows its number, or else its code', async () => {
  // This entry gets a value without digits to show, while the other shipment has a number such as
  // RP followed by digits. The number appears as text, and the code as an element labelled "order
  // code".
  held(7).log[2].orderCode = 'shipment';
  await openList();
  await press(/On its way/);
  expect(shows(/order code : RP\d+/)).toBe(true);
  expect(screen.queryByLabelText('order code')).toBeNull();
  await press(/Sent again/);
  expect(screen.queryByLabelText('order code')).not.toBeNull();
});

describe('the screens that only show codes', () => {
  test('the list shows the code and no form', async () => {
    held(3).log[0].title = 'Prize';
    await openScreen('INConsumerCoupon', { service });
    await press('Prize');
    expect(shows(`Tell us where to send your prize. ${held(3).code}`)).toBe(true);
    // The empty array shows that this list doesn't even request the config that a form would need.
    expect([has('Send'), service.sent('participator/config')]).toEqual([false, []]);
  });

  test('a message shows the code and no lucky wheel', async () => {
    await openMessage(100, 'INCouponDetail');
    // The date appears here exactly as the message carries it, unlike in `CouponDetail`, which
    // reformats it.
    expect([shows(held(100).code), shows('2026-03-05T09:07:02')]).toEqual([true, true]);
    expect(has('Spin the wheel')).toBe(false);
  });
});
