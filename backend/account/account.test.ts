/*
 * Sends requests to a service and compares its replies with the limits on accounts: who may change
 * or delete what, which phone numbers are refused, and what deleting a store does to its
 * employees. `signedIn` makes the client for these cases. It starts a new service unless it is
 * given one, so people meet only when they share a service. The last test checks each market's
 * policy pages without signing in.
 */
import { markets } from '@/services/marketTable';

import { createService } from '../app';
import { type Person, phones } from '../shared/users';
import { clientOf } from '../testClient';

async function signedIn(who: Person, service = createService()) {
  const client = clientOf(service, 'AU');
  await client.signInAs(who);
  return client;
}

const employee = { name: 'Sam', code: '', retailerId: 21 };
const store = { name: 'Sam', retailerId: '100100', verifyCode: '', needVerify: false };

// A row holds who asks, the deed for the test's name, the request, its body and the expected code.
// `provenNumber` looks for a number's owner before it spends the SMS code, which fits 9002 in the
// last row although `verifyCode` is empty.
test.each<[Person, string, string, object | undefined, number]>([
  ['employee', 'list colleagues', 'GET retailer/sub/list?retailerId=21', undefined, 4003],
  ['employee', 'read a colleague', 'GET retailer/sub/profile?id=53', undefined, 4003],
  [
    'employee',
    'add a colleague',
    'POST retailer/sub/add',
    { ...employee, phone: '411222333', code: '1234' },
    4003,
  ],
  [
    'employee',
    'change a colleague',
    'POST retailer/sub/update',
    { ...employee, subAccountId: 53 },
    4003,
  ],
  ['employee', 'delete a colleague', 'POST retailer/sub/delete?subAccountId=53', undefined, 4003],
  ['employee', 'change the store', 'POST retailer/update', store, 4003],
  ['employee', 'delete the store', 'GET retailer/delete?retailerId=21', undefined, 4003],
  [
    'employee',
    "choose the store's language",
    'POST language/retailer/save?languageId=2&retailerId=21',
    undefined,
    4007,
  ],
  [
    'reader',
    "delete another store's employee",
    'POST retailer/sub/delete?subAccountId=31',
    undefined,
    4007,
  ],
  ['customer', 'delete an employee', 'POST retailer/sub/delete?subAccountId=31', undefined, 4007],
  ['customer', 'delete another customer', 'POST customer/42/delete', undefined, 4007],
  [
    'customer',
    'take an unverified number',
    'POST customer/41/update/profile',
    { accountId: 13, phone: '411222333' },
    1013,
  ],
  [
    'retailer',
    'skip the check of a new number',
    'POST retailer/update',
    { ...store, phone: '411222333' },
    1013,
  ],
  [
    'retailer',
    "take somebody's number",
    'POST retailer/update',
    { ...store, phone: phones.AU.customer },
    9002,
  ],
])('the %s may not %s', async (who, _, request, body, code) => {
  const client = await signedIn(who);
  const [method, path] = request.split(' ');
  const response = await (method === 'GET'
    ? client.get(client.own(path))
    : client.post(client.own(path), body));
  // Checks only these two fields, so the wording of a message may change.
  expect(response).toMatchObject({ success: false, code });
});

test("deleting a store's account deletes its employees' accounts", async () => {
  const service = createService();
  const [retailer, employee] = [
    await signedIn('retailer', service),
    await signedIn('employee', service),
  ];
  await retailer.get(retailer.own('retailer/delete?retailerId=21'));
  // This client signed in before the deletion, so 401 shows that its session has ended too. The
  // next line shows that a new sign-in fails as well.
  expect(await employee.get(employee.own('question/list'))).toMatchObject({ status: 401 });
  expect(await employee.signInAs('employee')).toMatchObject({ success: false });
});

test.each(markets)('%s has its policies', async (market) => {
  const service = createService();
  const status = async (page: string) =>
    (await service.request(`/site/rallo/${market.toLowerCase()}/${page}`)).status;
  // `Promise.all` keeps the order of the pages, so the third status belongs to `pii-policy`.
  expect(await Promise.all(['privacy', 'terms-conditions', 'pii-policy'].map(status))).toEqual([
    200,
    200,
    market === 'KR' ? 200 : 404,
  ]);
});
