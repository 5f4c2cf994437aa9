import { Hono } from 'hono';

import { type LinkMobileRequest } from '@/contract/account';
import { type BindMobileRequest } from '@/contract/signin';
import { emailFormat } from '@/services/marketTable';

import { body, number, optional, query, text } from '../read';
import { deviceFields } from '../shared/appAccess';
import { requireProven, spendCode } from '../shared/codes';
import { canonical, checkPhone, userByPhone, users } from '../shared/people';
import { Refusal, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';

export const accountRoutes = new Hono<SignedIn>()
  .get('/account/:accountId/customer/:customerId{[0-9]+}/info', (c) => {
    const { user } = c.var.session;
    const wanted = Number(c.req.param('customerId'));
    const found = (user.customer ? [user] : users(c.var.programme)).find(
      ({ customer }) => customer?.id === wanted,
    );
    if (!found) throw new Refusal(4007, 'This customer is not known.');
    return reply(c, found.customer);
  })
  .get('/account/:accountId/retailer/profile', (c) => {
    const { id } = query<{ id: number }>(c, { id: number });
    const { retailer } = c.var.session.user;
    if (retailer?.id !== id) throw new Refusal(4007, 'This retailer is not known.');
    return reply(c, retailer);
  })
  .post('/account/:accountId/retailer/bind/mobile', async (c) => {
    const { programme, session } = c.var;
    const { email, phone, name, displayName, retailerId, verifyCode } =
      await body<BindMobileRequest>(c, {
        email: text,
        phone: text,
        name: text,
        displayName: optional(text),
        retailerId: text,
        verifyCode: text,
        ...deviceFields,
      });
    const { user } = session;
    if (user.role !== 'RETAILER' || user.retailer.retailerId !== retailerId) {
      throw new Refusal(4007, 'This retailer is not known.');
    }
    checkPhone(programme, phone);
    if (!emailFormat.test(email)) throw new Refusal(1001, 'This is not an e-mail address.');
    const owner = userByPhone(programme, phone);
    if (owner && owner !== user) throw new Refusal(9002, 'This number belongs to another account.');
    spendCode(programme, phone, verifyCode);
    Object.assign(user.retailer, { ralloMobile: phone, ralloEmail: email, ralloName: name });
    if (displayName) user.retailer.displayName = displayName;
    return reply(c, { token: session.token });
  })
  .post('/account/:accountId/customer/:customerId/update/profile', async (c) => {
    const { programme, session } = c.var;
    const { name, email, phone, expirationType } = await body<LinkMobileRequest>(c, {
      accountId: number,
      name: text,
      email: text,
      phone: text,
      expirationType: optional(number),
    });
    const { customer } = session.user;
    if (customer?.id !== Number(c.req.param('customerId'))) {
      throw new Refusal(4007, 'This customer is not known.');
    }
    if (!emailFormat.test(email)) throw new Refusal(1001, 'This is not an e-mail address.');
    if (canonical(phone) !== canonical(customer.phone ?? '')) {
      checkPhone(programme, phone);
      if (userByPhone(programme, phone)) {
        throw new Refusal(9002, 'This number belongs to another account.');
      }
      requireProven(programme, phone);
    }
    Object.assign(customer, { name, email, phone, expirationType });
    return reply(c, customer);
  });
