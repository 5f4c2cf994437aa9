/*
 * Accepts registrations from retailers and answers questions about warranty plans. Each post goes
 * through the same stages: the body is parsed, the sender and the content are checked, and
 * `register` stores the result. The checks throw on failure, so `register` has to stay last or a
 * refused registration would leave data behind.
 */
import { type Context, Hono } from 'hono';

import { RegistrationItemStatus } from '@/contract/filing';
import { type RegisteredTyres } from '@/contract/registration';
import { Role } from '@/contract/session';

import { registrationsOf } from '../filing/lists';
import { body, number, query } from '../read';
import { notIn, onlyIn } from '../shared/markets';
import { ApiError, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { passengerTyres, truckTyres } from './bodies';
import { register } from './register';
import { plansOf } from './registrations';
import { checkCustomer, checkRegistration, checkSender, checkTruckTyres } from './rules';

/**
 * Shared by the four routes for passenger tyres, which differ only in path and markets.
 */
async function registerTyres(c: Context<SignedIn>) {
  const { programme, session } = c.var;
  const sent = await body(c, passengerTyres);
  checkSender(session, sent);
  checkRegistration(programme, sent);
  return reply<RegisteredTyres>(c, register(programme, sent));
}

/**
 * JP, KR and TW are shut out of the general path because each has its own. IN uses the general
 * path for passenger tyres and `tt` for truck tyres.
 */
export const registrationRoutes = new Hono<SignedIn>()
  .post('/account/:accountId/retailer/register/tyre', notIn('JP', 'KR', 'TW'), registerTyres)
  .post('/account/:accountId/retailer/jp/register/tyre', onlyIn('JP'), registerTyres)
  .post('/account/:accountId/retailer/kr/register/tyre', onlyIn('KR'), registerTyres)
  .post('/account/:accountId/retailer/tw/register/tyre', onlyIn('TW'), registerTyres)
  .post('/account/:accountId/retailer/tt/register/tyre', onlyIn('IN'), async (c) => {
    // The phone number is checked separately here, since `checkTruckTyres` doesn't look at it; for
    // passenger tyres, `checkRegistration` does both.
    const { programme, session } = c.var;
    const sent = await body(c, truckTyres);
    checkSender(session, sent);
    checkCustomer(programme, sent.phone);
    checkTruckTyres(programme, sent);
    return reply<RegisteredTyres>(c, register(programme, sent));
  })
  .get('/account/:accountId/customer/registrate/tyre/tyre-registration-disable/check', (c) => {
    // The role has no influence on the answer, which is false for everyone.
    query(c, { role: Role });
    return reply(c, false);
  })
  .get('/account/:accountId/customer/warrantly/plans', (c) => {
    // `itemId` is the id of a registration, as returned by `register`, not that of a tyre.
    const { itemId } = query(c, { itemId: number });
    const found = registrationsOf(c.var.programme, c.var.session).find((one) => one.id === itemId);
    if (!found) throw new ApiError(5009, 'This registration is not known.');
    return reply(c, plansOf(found));
  })
  .get('/account/:accountId/customer/tw/warrantly/plans', onlyIn('TW'), (c) => {
    // Tells whether a tyre awaits review. Unlike the route above, an unknown id gives false
    // instead of an error.
    const { itemId } = query(c, { itemId: number });
    const found = registrationsOf(c.var.programme, c.var.session).find((one) => one.id === itemId);
    return reply(
      c,
      Boolean(found?.tyres.some(({ status }) => status === RegistrationItemStatus.IN_REVIEW)),
    );
  });
