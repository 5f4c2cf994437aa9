/*
 * Signs people in by SMS code, by dealer account and password, or by an Apple identity, and ends
 * each successful sign-in with `startSession`. The phone logins look the user up, then spend the
 * code, and only then create a customer, so a refused role costs no code and a wrong code leaves
 * no new customer. The identity routes differ: they create a customer for an unknown identity
 * right away and link a number to it later.
 */
import { Hono } from 'hono';

import { deviceFields } from '@/contract/device';
import { type BindCheckReply, type EnrolRequest, type SignInRequest } from '@/contract/signin';

import { flag, number, optional, text } from '../read';
import { phoneFields, readPhone } from '../shared/appAccess';
import { checkCode, spendCode } from '../shared/codes';
import { canonical, newCustomer, userByPhone, users } from '../shared/people';
import { type Open, type Programme } from '../shared/programme';
import { ApiError, invalid, reply } from '../shared/replies';
import { startSession } from '../shared/sessions';
import { bind, checkIdentity, identityFields, isBound, userOfIdentity } from './identities';

const signInFields = { ...phoneFields, ...deviceFields, code: text, readPiiPolicy: optional(flag) };

export const signInRoutes = new Hono<Open>()
  .post('/account/credential/consumer/validate', async (c) => {
    const { phone } = await readPhone(c, phoneFields);
    const user = userByPhone(c.var.programme, phone);
    // True for retailers and their employees, whose numbers the consumer login refuses with 9002.
    return reply(c, user !== undefined && user.role !== 'CUSTOMER');
  })
  .post('/account/credential/retailer/validate', async (c) => {
    const { phone } = await readPhone(c, phoneFields);
    const user = userByPhone(c.var.programme, phone);
    return reply(c, user !== undefined && user.role !== 'CUSTOMER');
  })
  .post('/account/credential/validate', async (c) => {
    const { phone } = await readPhone(c, phoneFields);
    return reply(c, userByPhone(c.var.programme, phone) !== undefined);
  })

  .post('/account/credential/consumer/login', async (c) => {
    const { programme } = c.var;
    const { phone, code } = await readPhone<SignInRequest>(c, signInFields);
    const known = userByPhone(programme, phone);
    if (known && known.role !== 'CUSTOMER') throw numberOfRetailer;
    // Has to throw on a wrong code before `newCustomer` runs in the next line.
    spendCode(programme, phone, code);
    return reply(c, startSession(programme, known ?? newCustomer(programme, phone)));
  })
  .post('/account/credential/retailer/login', async (c) => {
    const { programme } = c.var;
    const { phone, code } = await readPhone<SignInRequest>(c, signInFields, dealerAccount);
    // For a dealer account `code` holds the password, so no SMS code is spent.
    if (dealerAccount.test(phone)) {
      return reply(c, startSession(programme, dealer(programme, phone, code)));
    }
    const user = userByPhone(programme, phone);
    if (!user || user.role === 'CUSTOMER') {
      throw new ApiError(9003, 'This number belongs to no retailer.');
    }
    spendCode(programme, phone, code);
    return reply(c, startSession(programme, user));
  })

  .post('/account/credential/apple/bind/check', async (c) => {
    const { programme } = c.var;
    const { identity } = await checkIdentity(c, identityFields);
    // The first check already creates the customer, so a later enrolment with the same identity
    // finds this account again.
    const user = userOfIdentity(programme, identity);
    return reply<BindCheckReply>(
      c,
      isBound(user)
        ? { ...startSession(programme, user), isIdentityBind: true }
        : { account: user.account, isIdentityBind: false },
    );
  })
  .post('/account/credential/social/enroll', async (c) => {
    const { programme } = c.var;
    const request = await checkIdentity<EnrolRequest>(c, {
      ...identityFields,
      ...deviceFields,
      accountId: optional(number),
      phone: optional(text),
      code: optional(text),
      name: optional(text),
      email: optional(text),
    });
    const user = userOfIdentity(programme, request.identity);
    // A bound identity signs in at once, and a phone or code in the request is ignored.
    if (isBound(user)) return reply(c, startSession(programme, user));

    const { phone, code, name, email } = request;
    if (!phone || !code) throw invalid('A mobile number has to be linked first.');
    const known = userByPhone(programme, phone);
    if (known && known.role !== 'CUSTOMER') throw numberOfRetailer;
    spendCode(programme, phone, code);
    // If the number already belongs to a customer, the identity moves to that customer, whose name
    // and email stay as they are. Otherwise the identity's own customer receives the number, which
    // makes `isBound` true for it.
    const owner = known ?? user;
    if (!known) Object.assign(user.customer, { phone, name, email, isCompleteProfile: true });
    bind(programme, request.identity, owner);
    return reply(c, startSession(programme, owner));
  });

/** Retailers sign in with their dealer account until they link a mobile number. */
const dealerAccount = /^plr\d+$/i;

/**
 * Finds the store behind an account such as PLR100200, whose retailerId is 100200.
 */
function dealer(programme: Programme, account: string, password: string) {
  const user = users(programme).find(
    ({ role, retailer }) => role === 'RETAILER' && retailer?.retailerId === canonical(account),
  );
  // An unknown account gets the same answer as one with a linked number. The role is tested again
  // because the check inside `find` doesn't narrow the type.
  if (!user || user.role !== 'RETAILER' || user.retailer.ralloMobile) {
    throw new ApiError(9003, 'This account signs in with its mobile number.');
  }
  // Must throw on a wrong password, because the user is returned whatever the result.
  checkCode(programme, account, password);
  return user;
}

/**
 * Created once and thrown by both the consumer login and the enrolment.
 */
const numberOfRetailer = new ApiError(9002, {
  en: 'This number belongs to a retailer. Please sign in as a retailer.',
  ja: 'この番号は販売店として登録されています。販売店としてログインしてください。',
  ko: '판매점으로 등록된 번호입니다. 판매점으로 로그인해 주세요.',
  th: 'หมายเลขนี้เป็นของร้านค้า กรุณาเข้าสู่ระบบในฐานะร้านค้า',
  zh: '此號碼已註冊為經銷商，請以經銷商身分登入。',
});
