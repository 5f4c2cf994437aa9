/*
 * Plays through the rewards campaign by sending requests to the service, and checks that repeating
 * a request neither gives nor charges twice. Each test creates its own service and signs in seeded
 * users. The steps within a test build on one another: the draw needs a coupon id from the first
 * rewards, and the address needs the prize that the draw has queued.
 */
import { type Notice } from '@/contract/messages';
import { type Page } from '@/contract/read';
import {
  CouponStatus,
  type DrawnReward,
  type HeldCoupon,
  type Participation,
  type ParticipationRecord,
} from '@/contract/rewards';
import { markets } from '@/services/marketTable';

import { createService } from '../app';
import { phones } from '../shared/users';
import { clientOf } from '../testClient';

test.each(markets)(
  '%s: every reward and notice is given once, and a coupon is good for one draw',
  async (market) => {
    const service = createService();
    const client = clientOf(service, market);
    await client.signInAs('winner');
    // Asking empties the queue on the service, so each call shows just what was added since the
    // one before.
    const next = async () => {
      const path = client.own('campaign/participate/records?customerId=43&campaignId=601');
      const { data } = await client.post<ParticipationRecord[]>(path);
      return data.map(({ campaigns, records }) => ({
        kind: campaigns?.type,
        id: records?.coupon?.id,
      }));
    };
    const first = await next();
    expect(first.map(({ kind }) => kind)).toEqual([3000, 1001]);
    expect(await next()).toEqual([]);

    // The ticket's id has to come from this first answer, because the queue is now empty.
    const couponId = first[1].id;
    const draw = () =>
      client.post<DrawnReward>(client.own('campaign/coupon/redeem/reward'), {
        couponId,
        participatorType: 2,
      });
    // A losing draw answers without a name, so a name shows that the ticket has won.
    expect((await draw()).data.name).toBeTruthy();
    expect((await draw()).success).toBe(false);
    const [prize, ...more] = await next();
    expect([prize.kind, more]).toEqual([4000, []]);
    await client.post(client.own('campaign/participator/address/update'), { couponId: prize.id });
    // The survey is announced with the mug coupon itself, not with a new one, so the id stays the
    // same.
    expect(await next()).toEqual([{ kind: 5000, id: prize.id }]);

    const reader = clientOf(service, market);
    await reader.signInAs('reader');
    const notices = async () =>
      (await reader.get<Notice[]>(reader.own('adv/check/popup?receiverId=24&type=1'))).data;
    const [rain, question] = await notices();
    expect((await service.request(rain.popupConfig?.image1 ?? '')).status).toBe(200);
    const closed = reader.own(`adv/update?messageRecordId=${rain.messageRecordId}`);
    await reader.post(closed, { accountId: 17, status: 0 });
    expect(await notices()).toEqual([question]);
  },
);

test('IN: a customer can enter a campaign once, and only when a prize is waiting', async () => {
  const service = createService();
  const client = clientOf(service, 'IN');
  await client.signInAs('customer');
  const enter = (campaignId: number) =>
    client.post<Participation>(client.own('campaign/participate'), {
      accountId: 13,
      campaignId,
      participatorId: 41,
      participatorType: 2,
    });
  // No prize is waiting yet. The request below is what makes campaign 601 available.
  expect((await enter(601)).success).toBe(false);
  await service.request('http://in.localhost/local/surprises', {
    method: 'POST',
    body: JSON.stringify({ phone: phones.IN.customer }),
  });
  expect((await enter(601)).data.campaigns?.type).toBe(1);
  expect((await enter(601)).success).toBe(false);
  expect((await enter(602)).data.campaigns?.type).toBe(2);
});

test('the first customer has a coupon in every status, and nobody else can use one', async () => {
  const service = createService();
  const [client, other] = [clientOf(service, 'JP'), clientOf(service, 'JP')];
  await client.signInAs('customer');
  await other.signInAs('secondCustomer');
  const holder = { participatorId: 41, participatorType: 2 };
  const { result } = (
    await client.post<Page<HeldCoupon>>(client.own('campaign/coupon/list'), holder)
  ).data;
  // Comparing sets lets the two seeded coupons in WAIT_DRAW count once. A new status fails here
  // until the examples in coupons.ts include it.
  expect(new Set(result.map(({ status }) => status))).toEqual(new Set(Object.values(CouponStatus)));

  const ticket = { ...holder, couponId: result[0].id };
  // The code tells this refusal from that of a spent ticket, which draw answers with 7002.
  expect((await other.post(other.own('campaign/coupon/redeem/reward'), ticket)).code).toBe(7001);
  expect((await other.post(other.own('campaign/coupon/list'), holder)).success).toBe(false);
});

test('the mall charges an order once, and rejects an order above the balance', async () => {
  const client = clientOf(createService(), 'AU');
  await client.signInAs('retailer');
  const order = async (id: string) =>
    (await client.post<{ points: number } | null>(client.own('mall/order'), { id, item: 'gauge' }))
      .data?.points;
  // The repeated order "a" leaves the balance at 6480. Order "b" brings it down to 480, so the
  // item costs 6000, and "c" fails because 480 is too little.
  const left = [await order('a'), await order('a'), await order('b'), await order('c')];
  expect(left).toEqual([6480, 6480, 480, undefined]);
});
