/*
 * Sends SMS codes and checks them before sign-in. `readPhone` verifies the app and the number
 * before a code is made.
 */
import { Hono } from 'hono';

import { type SendCodeRequest } from '@/contract/signin';

import { number, optional, query, text } from '../read';
import { phoneFields, readPhone } from './appAccess';
import { checkCode, sendCode } from './codes';
import { type Open } from './programme';
import { reply } from './replies';

export const smsRoutes = new Hono<Open>()
  .post('/account/sms/send', async (c) => {
    const { phone, smsType } = await readPhone<SendCodeRequest>(c, {
      ...phoneFields,
      smsType: optional(number),
    });
    // The code is returned to a retailer who acts for a customer (`smsType`), but never at sign-in.
    const shown = smsType !== undefined;
    // `spendCode` and `requireProven` refuse a code marked as shown; only `requireChecked` accepts
    // it.
    const code = sendCode(c.var.programme, phone, { shown });
    return reply(c, shown ? code : null);
  })
  .get('/account/sms/check/code', (c) => {
    const { phone, verificationCode } = query(c, {
      phone: text,
      verificationCode: text,
    });
    // Throws on a wrong code. A correct one is marked as checked but not used up, which
    // `requireProven` and `requireChecked` rely on later.
    checkCode(c.var.programme, phone, verificationCode);
    return reply(c, true);
  });
