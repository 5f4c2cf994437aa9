/*
 * Plays a store and a customer against one service in Taiwan, from issuing a card through
 * redeeming it to the refusals. `start` gives each test a new service with the store’s side signed
 * in; the customer signs in only where a test needs the QR code, which the holder alone receives.
 * The numbers in the tables follow from the example cards, so a change there changes them here.
 */
import { type Page } from '@/contract/read';
import { type OwnCard, type ServiceCardInstance } from '@/contract/serviceCards';
import { isoDay } from '@/services/dates';

import { createService } from '../app';
import { changeSettings } from '../shared/settings';
import { daysFrom } from '../shared/time';
import { type Person, phones } from '../shared/users';
import { clientOf } from '../testClient';

const day = (ahead: number) => isoDay(daysFrom(Date.now(), ahead));

async function start(who: Person = 'employee') {
  const service = createService();
  const [store, customer] = [clientOf(service, 'TW'), clientOf(service, 'TW')];
  const { data: login } = await store.signInAs(who);
  const redeem = async (qrcode: string) => {
    // The login of an employee also has a retailer, so the employee is looked at first. Type 2
    // stands for the employee, 1 for the store itself.
    const response = await store.post(store.own('customer/service-card/instances/redeem'), {
      qrcode,
      verifiedById: (login.retailerSubAccount ?? login.retailer)?.id,
      verifiedByType: login.retailerSubAccount ? 2 : 1,
    });
    return response.code;
  };
  // By default a valid card that begins and ends today. A test overrides just the field that it is
  // about.
  const issue = (own: object = {}) =>
    store.post<number>(store.own('retailer/service-card/instances/create'), {
      templateId: 4,
      type: 3,
      customerName: 'Mia',
      customerPhone: '912345678',
      times: 2,
      effectiveDate: day(0),
      expiration: day(0),
      ...own,
    });
  // Fetches the code sent to the number and confirms it, without which no card can be issued to
  // that number.
  const prove = async (phone: string) =>
    store.get(
      `account/sms/check/code?phone=${phone}&verificationCode=${await store.codeFor(phone)}`,
    );
  const cardOf = (id: number) =>
    customer.get<OwnCard>(customer.own(`customer/service-card/instances/${id}`));
  return { service, store, customer, redeem, issue, prove, cardOf };
}

test('a card issued to a verified number reaches its holder, and is rejected once used up', async () => {
  const { customer, redeem, issue, prove, cardOf } = await start();
  // The number hasn’t been confirmed yet, so the same request fails here and succeeds after
  // `prove`.
  expect((await issue()).code).toBe(1013);
  await prove('912345678');
  const { data: id } = await issue();

  await customer.signIn('consumer', '912345678');
  const { qrCode = '' } = (await cardOf(id)).data;
  // The elements are awaited from left to right, so these are three scans in a row of a card with
  // two uses.
  expect([await redeem(qrCode), await redeem(qrCode), await redeem(qrCode)]).toEqual([
    0, 0, 603002,
  ]);
  // The rejected third scan must not be counted.
  expect((await cardOf(id)).data).toMatchObject({ used: 2, status: 1 });

  await customer.signIn('consumer', '0912345678');
  expect((await cardOf(id)).code).toBe(603000);
});

test('a card can’t be redeemed before its first day', async () => {
  const { customer, redeem, issue, prove, cardOf } = await start();
  await prove('912345678');
  const { data: id } = await issue({ effectiveDate: day(2), expiration: day(9) });
  await customer.signIn('consumer', '912345678');
  expect(await redeem((await cardOf(id)).data.qrCode ?? '')).toBe(603001);
});

test.each([
  ['too many uses', { times: 51 }],
  ['an end before the beginning', { expiration: day(-2) }],
  ['another store’s type', { templateId: 5 }],
  ['a retailer’s number', { customerPhone: phones.TW.reader }],
])('no card is issued with %s', async (_, own) => {
  const { issue, prove } = await start();
  // Both numbers are confirmed beforehand, so that a refusal can’t be due to a missing
  // confirmation.
  await Promise.all([prove('912345678'), prove(phones.TW.reader)]);
  expect((await issue(own)).success).toBe(false);
});

// Card 302 is accepted everywhere, 303 at listed stores including the reader’s, and 300 only at
// the store that issued it. Card 301 has expired and 305 is suspended. `CARD-1` has the right
// prefix but no card, whereas the text without the prefix isn’t a card’s code at all.
test.each([
  ['CARD-100200302', 'reader', 0],
  ['CARD-100200303', 'reader', 0],
  ['CARD-100200300', 'reader', 603006],
  ['CARD-100200301', 'retailer', 603003],
  ['CARD-100200305', 'retailer', 603001],
  ['CARD-1', 'retailer', 603000],
  ['something else', 'retailer', 603005],
  ['CARD-100200300', 'barredEmployee', 604003],
] as const)('%s, scanned by the %s, returns %d', async (qrcode, who, code) => {
  const { redeem } = await start(who);
  expect(await redeem(qrcode)).toBe(code);
});

test('the settings switch redeeming and issuing off', async () => {
  const { service, redeem, issue } = await start();
  changeSettings(service.programmeOf('TW'), 'service_card', {
    write_off_enable: false,
    issue_enable: false,
  });
  // The number wasn’t confirmed here, yet 604002 comes back, because the switch is checked before
  // the phone number.
  expect([await redeem('CARD-100200300'), (await issue()).code]).toEqual([604001, 604002]);
});

// The 49 car wash cards give these totals. Range 1 begins with the current month and finds the 45
// issued today, five of them suspended and thus invalid. Six months back adds those of 60 and 150
// days, and 24 months those of 300 and 600.
test.each([
  ['status=999&dateRange=1&key=', 45],
  ['status=1&dateRange=1&key=', 5],
  ['status=999&dateRange=-6&key=', 47],
  [`status=999&dateRange=-24&key=${phones.TW.fleetCustomer}`, 49],
  ['status=999&dateRange=-24&key=nobody', 0],
])('the filter %s finds %d issued cards', async (filter, total) => {
  const { store } = await start();
  const { data } = await store.get<Page<ServiceCardInstance>>(
    store.own(`retailer/service-card/instances?templateId=1&${filter}`),
  );
  expect(data.totalAmount).toBe(total);
  // Staff must not receive the QR code in a list, or they could redeem a card without its holder.
  expect(JSON.stringify(data)).not.toContain('CARD-');
});
