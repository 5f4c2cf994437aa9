/*
 * Tests the home screen's routes through the whole service: banners with their links, a store's
 * counts and strikes, and a profile's new phone number. Each test creates its own service and
 * signs in before it calls a user's routes.
 */
import { type Banner, type RetailerCounts, type StrikeRecord } from '@/contract/home';
import { markets } from '@/services/marketTable';

import { createService } from '../app';
import { app, clientOf } from '../testClient';

test.each(markets)('%s: banners link to pictures and pages that exist', async (market) => {
  const service = createService();
  const client = clientOf(service, market);
  await client.signInAs('customer');
  const { data } = await client.get<Banner[]>(client.own('banner/list'));
  // Without this, an empty list would skip the loop and the test would pass having checked
  // nothing.
  expect(data.length).toBeGreaterThan(1);
  for (const { imageUrl = '', redirectUrl } of data) {
    expect((await service.request(imageUrl)).headers.get('Content-Type')).toBe('image/jpeg');
    // Only banners with an article have a link to follow.
    if (redirectUrl) expect((await service.request(redirectUrl)).status).toBe(200);
  }
});

test('only a retailer and their employees get the store’s counts and strikes', async () => {
  const service = createService();
  const employee = clientOf(service, 'JP');
  await employee.signInAs('employee');
  const counts = 'retailer/jp/case-and-registration/count?retailerId=';
  // The employee's store is 21, so the same request for store 23 must fail.
  expect((await employee.get<RetailerCounts>(employee.own(`${counts}21`))).success).toBe(true);
  expect((await employee.get(employee.own(`${counts}23`))).success).toBe(false);

  const warned = clientOf(service, 'JP');
  await warned.signInAs('warnedRetailer');
  const strikes = await warned.get<StrikeRecord>(warned.own('strike/config?retailerId=23'));
  expect(strikes.data).toEqual({ active: true, strike: 1, maxStrike: 3 });
});

test('a number is saved to a profile only after its SMS code was checked', async () => {
  const client = clientOf(createService(), 'AU');
  const { data } = await client.signIn('consumer', '411222333');
  const phone = '411222444';
  // A function, because the same request is sent twice: it fails with 1013 before the code is
  // checked and succeeds after.
  const link = () =>
    client.post(client.own(`customer/${data.customer?.id}/update/profile`), {
      accountId: data.account?.id,
      name: 'Mia Clarke',
      email: 'mia@example.com',
      phone,
    });
  expect((await link()).code).toBe(1013);
  const code = await client.codeFor(phone);
  // This check is what lets the second attempt through.
  await client.get(`account/sms/check/code?phone=${phone}&verificationCode=${code}`);
  expect((await link()).code).toBe(0);
  expect((await client.post('account/credential/validate', { ...app, phone })).data).toBe(true);
});
