/*
 * Tests that personal records are served to their owner and refused to others. Each row of
 * `attempts` names an owner, the people who must fail and a request, which is built from the ids
 * in `belongings`. The test signs in as one person after another and collects those who were
 * served. Two further tests cover a plate look-up after a deletion and the header that forbids
 * caching.
 */
import { type Market } from '@/services/marketTable';

import { createService } from './app';
import { casesByNumber } from './filing/cases';
import { couponsOf } from './rewards/coupons';
import { seededUser } from './shared/people';
import { type Programme } from './shared/programme';
import { type Person } from './shared/users';
import { clientOf } from './testClient';

/** Records that belong to the first customer, the first retailer or their employee. */
function belongings(programme: Programme) {
  // Takes the first case found, and the destructuring throws if there is none. This case number
  // must therefore be seeded in each market that a row uses, even if the row's request needs no
  // case.
  const [{ id, tyre }] = casesByNumber(programme, '91002002');
  const [coupon] = couponsOf(programme, seededUser(programme, 'customer'));
  const employee = seededUser(programme, 'employee').retailerSubAccount?.id;
  return { caseId: id, registration: tyre.registration.id, coupon, employee };
}

/**
 * The path leaves out the part for the account, which `client.own` adds for whoever is signed in.
 */
type Request = [method: 'get' | 'post', path: string, body?: object];

/**
 * `request` is a function because ids such as the coupon's are known only once a service has been
 * created. A row without a market runs in AU.
 */
type Attempt = [
  what: string,
  owner: Person,
  others: Person[],
  request: (owned: ReturnType<typeof belongings>) => Request,
  market?: Market,
];

/**
 * Expected to fail in all rows but the one for the owner of a plate, which lists just the second
 * customer. Rows add a retailer or an employee where these have no right either.
 */
const strangers: Person[] = ['secondCustomer', 'reader'];

// prettier-ignore
const attempts: Attempt[] = [
  ['a profile', 'customer', strangers, () => ['get', 'customer/41/info']],
  ['the profile of a store’s customer', 'employee', strangers, () => ['get', 'customer/41/info']],
  ['a change of profile', 'customer', [...strangers, 'retailer'], () => ['post', 'customer/41/update/profile', { accountId: 13, name: 'X' }]],
  ['the deletion of an account', 'customer', [...strangers, 'retailer'], () => ['post', 'customer/41/delete']],
  ['a registration’s programmes', 'customer', strangers, (owned) => ['get', `customer/warrantly/plans?itemId=${owned.registration}`]],
  ['a registration’s tyres', 'retailer', strangers, (owned) => ['get', `retailer/jp/registration/items?registrationId=${owned.registration}`], 'JP'],
  ['a case', 'customer', strangers, (owned) => ['get', `customer/tyre/case/detail?caseId=${owned.caseId}`]],
  ['a store’s cases', 'employee', strangers, () => ['post', 'retailer/case/list?retailerId=21&status=1&plateNumber=']],
  ['a store’s drafts', 'employee', strangers, () => ['post', 'retailer/tyre/registration/drafts', { retailerId: 21, plateNumber: '' }]],
  ['a store’s case drafts', 'employee', strangers, () => ['post', 'retailer/case/draft/list', { retailerId: 21 }]],
  ['the owner of a plate', 'employee', ['secondCustomer'], () => ['get', 'customer/vehicle/query?plateNumber=WXY1234'], 'MY'],
  ['a coupon', 'customer', strangers, (owned) => ['get', `campaign/participate/details?recordId=${owned.coupon.recordId}`]],
  ['a turn of the wheel', 'customer', strangers, (owned) => ['post', 'campaign/coupon/redeem/reward', { participatorType: 2, couponId: owned.coupon.id }]],
  ['a user’s notifications', 'customer', [...strangers, 'retailer'], () => ['get', 'message/notifications?receiverId=41&type=2&key=']],
  ['a request for evidence', 'employee', strangers, () => ['get', 'case/feedback/get?caseFeedbackId=801']],
  ['the evidence given', 'employee', strangers, () => ['get', 'case/feedback/evidence/get?caseFeedbackId=803']],
  ['a service card’s code', 'customer', [...strangers, 'retailer'], () => ['get', 'customer/service-card/instances/300'], 'TW'],
  ['the holders of a store’s cards', 'employee', [...strangers, 'barredEmployee'], () => ['get', 'retailer/service-card/instances?templateId=1&status=999&dateRange=1'], 'TW'],
  ['a store’s employees', 'retailer', [...strangers, 'employee'], () => ['get', 'retailer/sub/list?retailerId=21']],
  ['an employee’s dismissal', 'retailer', [...strangers, 'barredEmployee'], (owned) => ['post', `retailer/sub/delete?subAccountId=${owned.employee}`]],
];

// The owner's request comes last and must succeed, which proves that the request itself is valid.
test.each(attempts.map((attempt) => [attempt[0], attempt] as const))(
  'only the owner has access to %s',
  async (_, [, owner, others, request, market = 'AU']) => {
    // Each row gets its own service, so that the deletion of customer 41 in one row doesn't
    // disturb the rows that read this customer.
    const service = createService();
    const programme = service.programmeOf(market);
    const [method, path, body] = request(belongings(programme));
    const served: Person[] = [];
    // Requests such as a deletion or a draw change the data when the owner succeeds. Anyone asked
    // after that could be refused for another reason than missing rights.
    for (const who of [...others, owner]) {
      const client = clientOf(service, market);
      await client.signInAs(who);
      // Collects names instead of asserting at once, so a failing row shows everybody who was let
      // in.
      if ((await client[method](client.own(path), body)).success) served.push(who);
    }
    // Catches both kinds of failure: a stranger who was served gives a list such as `['reader',
    // 'customer']`, and an owner who was refused gives an empty one.
    expect(served).toEqual([owner]);
  },
);

test('a plate look-up doesn’t return a customer who deleted their account', async () => {
  const service = createService();
  // Two clients hold both sessions side by side, so the store can search before and after the
  // customer deletes the account.
  const [customer, store] = [clientOf(service, 'AU'), clientOf(service, 'AU')];
  await Promise.all([customer.signInAs('customer'), store.signInAs('retailer')]);
  const lookUp = () => store.get(store.own('retailer/car/details?plateNumber=ABC12D'));
  // The plate must be found at first, or the empty result at the end would prove nothing about the
  // deletion.
  expect((await lookUp()).data).toHaveLength(1);
  await customer.post(customer.own('customer/41/delete'));
  expect((await lookUp()).data).toEqual([]);
});

test('responses forbid caching', async () => {
  // Sends no token and doesn't check whether the request succeeds, as only the header matters
  // here.
  const reply = await createService().request('http://au.localhost/api/account/13/language/list');
  expect(reply.headers.get('Cache-Control')).toBe('no-store');
});
