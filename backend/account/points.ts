/*
 * Keeps a points balance for each retailer of a programme and answers what the mall shows about
 * it. The info route counts the tyres a retailer registered this year, turns the count into a
 * gauge value, and adds the balance and the benefits in the caller's language. The benefit icons
 * link to the picture route at the end, which serves them from the assets.
 */
import { join } from 'node:path';

import { Hono } from 'hono';

import { type PointsInfo } from '@/contract/account';

import { pictureFile } from '../pages/files';
import { registrations } from '../registration/registrations';
import { type Open, perMarket, type Programme } from '../shared/programme';
import { ApiError, inLanguage, type LocalizedText, onThisHost, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';

const balances = perMarket(() => new Map<number, { points: number }>([[21, { points: 12_480 }]]));

/** A store's points balance for the mall. Only the first retailer starts with points. */
export function pointsOf(programme: Programme, retailerId: number) {
  // A retailer without an entry starts at zero. Storing that object means a later change to the
  // returned balance is kept.
  const balance = balances(programme).get(retailerId) ?? { points: 0 };
  balances(programme).set(retailerId, balance);
  return balance;
}

/** The number of tyres per year that fills the progress gauge. */
const topTier = 400;

const pointsName: LocalizedText = {
  en: 'Points',
  ja: 'ポイント',
  ko: '포인트',
  th: 'คะแนน',
  zh: '點',
};

/**
 * The order matters: the first entry links to `/benefits/1`, which serves `level_info_1.png`.
 */
const benefits: LocalizedText[] = [
  { en: 'Volume Bonus', ja: '数量ボーナス', ko: '수량 보너스', th: 'โบนัสยอดขาย', zh: '銷量獎勵' },
  { en: 'Points Bonus', ja: 'ポイント加算', ko: '포인트 보너스', th: 'โบนัสคะแนน', zh: '點數加碼' },
  { en: 'Coupon', ja: 'クーポン', ko: '쿠폰', th: 'คูปอง', zh: '優惠券' },
];

export const pointRoutes = new Hono<SignedIn>().post('/account/:accountId/point/user/info', (c) => {
  const { programme, session } = c.var;
  const { role, retailer } = session.user;
  // Employees carry a `retailer` too, so the role decides, not the presence of a store.
  if (role !== 'RETAILER') throw new ApiError(4007, 'Only retailers collect points.');
  const year = new Date().getFullYear();
  const tyres = registrations(programme)
    .filter(
      ({ retailerId, registeredAt }) =>
        retailerId === retailer.id && new Date(registeredAt).getFullYear() === year,
    )
    .flatMap((registration) => registration.tyres).length;
  // 100 tyres give 100 / 400 = 0.25, and 500 are capped at 1, while `tyres` keeps the full count.
  return reply<PointsInfo>(c, {
    progress_value: Math.min(1, tyres / topTier),
    progress_color: '#FFA500',
    tyres,
    pointUserPointDetails: [
      { points: pointsOf(programme, retailer.id).points, name: inLanguage(c, pointsName) },
    ],
    tier: {
      benefits: benefits.map((name, place) => ({
        name: inLanguage(c, name),
        icon: onThisHost(c, `/benefits/${place + 1}`),
      })),
    },
  });
});

/**
 * The pattern admits a single digit from 1 to 3, so a fourth benefit needs a wider pattern as well
 * as a picture.
 */
export const benefitPictures = new Hono<Open>().get('/benefits/:place{[1-3]}', (c) =>
  pictureFile(
    c,
    join(__dirname, `../../assets/images/icon/mall/level_info_${c.req.param('place')}.png`),
  ),
);
