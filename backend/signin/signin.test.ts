/*
 * Runs the sign-in routes in-process through the test client, mostly as the seeded users. Each
 * test makes its own service and doesn't build on codes, linked numbers or customers from another
 * test. Refusals arrive as replies with `success` false and not as exceptions, so the tests read
 * `success` and `code`.
 */
import { generateKeyPairSync } from 'node:crypto';

import { sign } from 'hono/jwt';

import { type LoginRecord } from '@/contract/session';
import { type BindCheckReply } from '@/contract/signin';
import { markets } from '@/services/marketTable';

import { createService } from '../app';
import { newDealer } from '../shared/users';
import { app, clientOf } from '../testClient';

// Also puts back the replaced process.env, and the clock if a test fails while it is mocked.
afterEach(() => jest.restoreAllMocks());

test.each(markets)('%s: retailer, employee and customer sign in', async (market) => {
  const client = clientOf(createService(), market);
  const retailer = await client.signInAs('retailer');
  const employee = await client.signInAs('employee');
  const customer = await client.signInAs('customer');
  expect(retailer.data).toMatchObject({ role: 'RETAILER', retailer: { participateStatus: 3 } });
  expect(employee.data).toMatchObject({
    role: 'SUBACCOUNT',
    retailer: { id: retailer.data.retailer?.id },
  });
  expect(customer.data).toMatchObject({ role: 'CUSTOMER', customer: { isCompleteProfile: true } });
});

test('a number can only sign in with its own role, and a new number becomes a customer', async () => {
  const client = clientOf(createService(), 'AU');
  // 400000001 is the seeded AU retailer and 400000003 the seeded customer; each is tried at the
  // other's login.
  expect(await client.signIn('consumer', '400000001')).toMatchObject({
    success: false,
    code: 9002,
  });
  expect(await client.signIn('retailer', '400000003')).toMatchObject({
    success: false,
    code: 9003,
  });
  const first = await client.signIn('consumer', '411222333');
  expect(first.data).toMatchObject({ role: 'CUSTOMER', customer: { isCompleteProfile: false } });
  const again = await client.signIn('consumer', '0411222333');
  expect(again.success).toBe(false); // the leading 0 is invalid in this market
  // The equal account shows that this sign-in found the customer made by the first one.
  expect((await client.signIn('consumer', '411222333')).data.account).toEqual(first.data.account);
});

describe('an SMS code', () => {
  const phone = '400000003';
  const login = 'account/credential/consumer/login';

  test('is invalid after five wrong tries', async () => {
    const client = clientOf(createService(), 'AU');
    const code = await client.codeFor(phone);
    const wrong = code === '0000' ? '1111' : '0000';
    for (let tries = 0; tries < 5; tries += 1) {
      expect((await client.post(login, { ...app, phone, code: wrong })).code).toBe(1013);
    }
    // The sixth try uses the right code, so the refusal comes from the five failures before it.
    expect((await client.post(login, { ...app, phone, code })).success).toBe(false);
  });

  test('expires after five minutes, and after a sign-in', async () => {
    const client = clientOf(createService(), 'AU');
    const code = await client.codeFor(phone);
    // 5 * 60,000 ms = 300,000 ms, counted after the code was made, so at this time the code is at
    // least five minutes old.
    const later = Date.now() + 5 * 60_000;
    const clock = jest.spyOn(Date, 'now').mockReturnValue(later);
    expect((await client.post(login, { ...app, phone, code })).success).toBe(false);
    clock.mockRestore();
    // Back on the real clock the same code works, so the late try didn't use it up. This sign-in
    // does, as the next line shows.
    expect((await client.post(login, { ...app, phone, code })).success).toBe(true);
    expect((await client.post(login, { ...app, phone, code })).success).toBe(false);
  });

  test('returned to a retailer verifies the number, but can’t be used to sign in', async () => {
    const client = clientOf(createService(), 'AU');
    // With smsType 2 the reply itself holds the code, whereas `codeFor` fetches it from the local
    // SMS route.
    const { data: code } = await client.post('account/sms/send', { ...app, phone, smsType: 2 });
    const check = `account/sms/check/code?phone=${phone}&verificationCode=${code}`;
    expect((await client.get(check)).success).toBe(true);
    expect((await client.post(login, { ...app, phone, code })).success).toBe(false);
  });
});

test('a dealer account signs in by password until it links a mobile number', async () => {
  const client = clientOf(createService(), 'AU');
  const phone = `PLR${newDealer.retailerId}`;
  const dealerLogin = () =>
    client.post<LoginRecord>('account/credential/retailer/login', {
      ...app,
      phone,
      code: newDealer.password,
    });
  const { data } = await dealerLogin();
  // Needed before `client.own`, which builds its path from the signed-in account.
  client.use(data);
  const mobile = '455666777';
  const linked = await client.post(client.own('retailer/bind/mobile'), {
    email: 'a@b.au',
    phone: mobile,
    name: 'Ann',
    displayName: '',
    retailerId: newDealer.retailerId,
    verifyCode: await client.codeFor(mobile),
  });
  expect(linked.success).toBe(true);
  expect((await dealerLogin()).success).toBe(false);
  expect((await client.signIn('retailer', mobile)).data.account).toEqual(data.account);
});

describe('an Apple identity', () => {
  // Without an argument identityToken is undefined, and JSON.stringify leaves it out of the body.
  const request = (identityToken?: string) => ({
    ...app,
    identity: { identityKey: 'Apple', identityValue: 'apple-user', identityToken },
    readCommunication: true,
    readPrivacyPolicy: true,
  });
  const check = 'account/credential/apple/bind/check';
  const enrol = 'account/credential/social/enroll';

  test('is bound once a mobile number is linked to it', async () => {
    const client = clientOf(createService(), 'JP');
    const first = await client.post<BindCheckReply>(check, request());
    // `toEqual` accepts no further defined fields, so this also checks that no session token is
    // sent before a number is linked.
    expect(first.data).toEqual({
      isIdentityBind: false,
      account: { id: expect.any(Number) },
    });
    expect((await client.post(enrol, request())).success).toBe(false);

    const phone = '8012345678';
    const details = {
      phone,
      code: await client.codeFor(phone),
      name: '花子',
      email: 'h@example.jp',
    };
    const { data } = await client.post<LoginRecord>(enrol, { ...request(), ...details });
    expect(data.customer).toMatchObject({ phone, isCompleteProfile: true });
    const next = await client.post<BindCheckReply>(check, request());
    expect(next.data).toMatchObject({ isIdentityBind: true, account: data.account });
  });

  test("needs the provider's signature where its keys are set", async () => {
    const { privateKey, publicKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
    // Both keys carry the same `kid`, by which verifyWithJwks finds the public key for a token.
    const jwk = (key: typeof privateKey) => ({
      ...key.export({ format: 'jwk' }),
      kid: 'k',
      alg: 'RS256',
    });
    const token = (sub: string) => {
      const claims = { sub, iss: 'https://appleid.apple.com', aud: 'the.app' };
      return sign(claims, jwk(privateKey), 'RS256');
    };
    const environment = { APPLE_KEYS: JSON.stringify([jwk(publicKey)]), APPLE_APP_ID: 'the.app' };
    // `checkIdentity` reads the keys from the environment at each request, so they can be set
    // after the modules have loaded.
    jest.replaceProperty(process, 'env', { ...process.env, ...environment });

    const client = clientOf(createService(), 'AU');
    // In turn: no token, a malformed one, one signed with the right key for another `sub`, and a
    // valid one. The first two yield no claims and the third yields a `sub` that differs from
    // identityValue.
    const identityTokens = [
      undefined,
      'x.y.z',
      await token('somebody-else'),
      await token('apple-user'),
    ];
    const accepted = [];
    for (const identityToken of identityTokens)
      accepted.push((await client.post(check, request(identityToken))).success);
    expect(accepted).toEqual([false, false, false, true]);
  });
});
