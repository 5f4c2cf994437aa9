import { type Context, Hono } from 'hono';

import { type FormValues } from '@/contract/forms';
import {
  type CouponAnswers,
  type DrawRequest,
  type Participation,
  type ParticipationRecord,
  type CampaignEntry,
} from '@/contract/rewards';

import { anyRecord, body, id, number, oneOf, optional, query, type Reader } from '../read';
import { Refusal, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { draw, surprisesOf, takeAnswers } from './campaigns';

/** By the keys of a form that only its campaign knows. */
const answers: Reader<FormValues> = (value, manner) => ({ ...anyRecord(value, manner) });

const waitingFor = (c: Context<SignedIn>) => surprisesOf(c.var.programme, c.var.session.user);

export const campaignRoutes = new Hono<SignedIn>()
  .post('/account/:accountId/campaign/participate/records', (c) => {
    query<{ customerId: number; campaignId: number }>(c, {
      customerId: number,
      campaignId: number,
    });
    // Whoever has been told of a reward isn't told again: the app asks until there is nothing new.
    return reply<ParticipationRecord[]>(c, waitingFor(c).rewards.splice(0));
  })
  .post('/account/:accountId/campaign/participate', async (c) => {
    const { campaignId, registrationItemId } = await body<CampaignEntry>(c, {
      accountId: id,
      campaignId: id,
      participatorId: id,
      participatorType: oneOf<2>(2),
      registrationItemId: optional(id),
    });
    // A registration takes part on its own; there is nothing to show for it yet.
    if (registrationItemId !== undefined) return reply(c, null);
    const { prizes } = waitingFor(c);
    const prize = prizes.get(Number(campaignId));
    if (!prize) throw new Refusal(7004, 'This campaign has no place left for you.');
    prizes.delete(Number(campaignId));
    return reply<Participation>(c, prize);
  })
  .post('/account/:accountId/campaign/coupon/redeem/reward', async (c) => {
    const { couponId } = await body<DrawRequest>(c, {
      accountId: optional(number),
      couponId: number,
      participatorType: oneOf<2>(2),
      participatorId: optional(number),
    });
    return reply(c, draw(c.var.programme, c.var.session.user, couponId));
  })
  .post('/account/:accountId/campaign/participator/address/update', async (c) => {
    await takeForm(c, 'address');
    return reply(c, null);
  })
  .post('/account/:accountId/campaign/participator/survey/save', async (c) => {
    await takeForm(c, 'survey');
    return reply(c, null);
  });

/** IN sends the address in fields of its own, all others as the answers to the campaign's form. */
async function takeForm(c: Context<SignedIn>, form: 'address' | 'survey') {
  const { couponId } = await body<Partial<CouponAnswers>>(c, {
    accountId: optional(number),
    couponId: number,
    customField: optional(answers),
  });
  takeAnswers(c.var.programme, c.var.session.user, Number(couponId), form);
}
