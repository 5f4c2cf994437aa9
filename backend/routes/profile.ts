/*
 * Lets a signed-in customer change their own name, e-mail address and phone number. The customer
 * is changed in one step after the last check, so a refused request leaves the profile as it was.
 */
import { Hono } from 'hono';

import { type LinkMobileRequest } from '@/contract/home';
import { emailFormat } from '@/services/marketTable';

import { requireProven } from '../codes';
import { canonical, checkPhone, userByPhone } from '../people';
import { body, number, optional, text } from '../read';
import { Refusal, reply } from '../replies';
import { type SignedIn } from '../sessions';

export const profile = new Hono<SignedIn>().post(
  '/account/:accountId/customer/:customerId/update/profile',
  async (c) => {
    const { programme, session } = c.var;
    const { name, email, phone, expirationType } = await body<LinkMobileRequest>(c, {
      accountId: number,
      name: text,
      email: text,
      phone: text,
      expirationType: optional(number),
    });
    const { customer } = session.user;
    // Also refuses users without a customer, whose undefined id equals no number.
    if (customer?.id !== Number(c.req.param('customerId'))) {
      throw new Refusal(4007, 'This customer is not known.');
    }
    if (!emailFormat.test(email)) throw new Refusal(1001, 'This is not an e-mail address.');
    // Compares canonical forms, so the same number in another notation needs no new proof. A
    // changed number must be valid, free and proven, in that order.
    if (canonical(phone) !== canonical(customer.phone ?? '')) {
      checkPhone(programme, phone);
      if (userByPhone(programme, phone)) {
        throw new Refusal(9002, 'This number belongs to another account.');
      }
      requireProven(programme, phone);
    }
    Object.assign(customer, { name, email, phone, expirationType });
    return reply(c, customer);
  },
);
