/*
 * Answers requests for one shop by its code, for dealers, for cities and for shops nearby, all
 * from the `retailers` of the request's programme. Some routes are limited to one market by
 * `onlyIn`. The nearby search filters by city and words, sorts by distance, drops distant shops if
 * asked to, and cuts out one page last.
 */
import { type Context, Hono } from 'hono';

import {
  type Dealer,
  type NearbyRetailer,
  type NearbySearch,
  type Position,
  positionOf,
  type RetailerInfo,
  shownName,
} from '@/contract/locator';

import { number, oneOf, optional, type Page, query, text, transform } from '../read';
import { onlyIn } from '../shared/markets';
import { replyAsOnePage } from '../shared/paging';
import { invalid, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { retailers, type Shop } from './retailers';

export const retailerRoutes = new Hono<SignedIn>()
  .get('/account/:accountId/retailer/info', (c) => {
    const { retailerId } = query(c, { retailerId: text });
    const shop = retailers(c.var.programme).find((each) => each.retailerId === retailerId);
    if (shop) return reply<RetailerInfo>(c, shop);
    throw invalid({
      en: 'There is no retailer with this code.',
      ja: 'このコードの販売店は見つかりません。',
      ko: '해당 코드의 매장을 찾을 수 없습니다.',
      th: 'ไม่พบร้านค้าที่ใช้รหัสนี้',
      zh: '找不到此代碼的經銷商。',
    });
  })
  .get('/account/:accountId/retailer/list', onlyIn('IN'), (c) => {
    const dealers = retailers(c.var.programme).map(({ id, name }): Dealer => ({ id, name }));
    return replyAsOnePage(c, dealers);
  })
  .get('/account/:accountId/retailer/cities', onlyIn('TW'), (c) =>
    reply(c, [...new Set(retailers(c.var.programme).map(({ city }) => city))]),
  )
  .get('/account/:accountId/google-map/nearby/retailers', nearby)
  .get('/account/:accountId/google-map/kr/nearby/retailers', onlyIn('KR'), nearby);

const nearbyMetres = 200_000;
const yesOrNo = transform(oneOf('true', 'false'), (word) => word === 'true');

/** Lists retailers by distance. Those without a position come last. */
function nearby(c: Context<SignedIn>) {
  // What remains in `place` is the latitude and longitude, both optional.
  const { key, city, page, pageSize, needDistance, nearBy, ...place } = query<NearbySearch>(c, {
    key: optional(text),
    city: optional(text),
    latitude: optional(number),
    longitude: optional(number),
    page: number,
    pageSize: number,
    needDistance: yesOrNo,
    nearBy: optional(yesOrNo),
  });
  const from = positionOf(place);
  if (nearBy && !from) throw invalid('Expected a position.');

  // Without a position to measure from, all distances are undefined and compare as equal, so the
  // stable sort keeps the order of `retailers`.
  const matching = retailers(c.var.programme)
    .filter((shop) => (!city || shop.city === city) && matches(shop, key))
    .map((shop) => ({ ...shop, distance: metresBetween(from, positionOf(shop)) }))
    .sort((a, b) => (a.distance ?? Number.MAX_VALUE) - (b.distance ?? Number.MAX_VALUE));
  // Shops without a distance count as 0 here, so they pass the limit and stay at the end.
  const near = matching.filter(({ distance = 0 }) => distance <= nearbyMetres);
  // Shops without a position are only listed if at least one shop is really nearby.
  const found = !nearBy ? matching : near.some(positionOf) ? near : [];
  // Pages count from 0: page 1 with a size of 20 takes the shops at 20 to 39.
  const result = found
    .slice(page * pageSize, (page + 1) * pageSize)
    .map(({ distance, ...shop }) => (needDistance ? { ...shop, distance } : shop));
  // The total counts the shops on all pages, not just this one.
  return reply<Page<NearbyRetailer>>(c, { result, totalAmount: found.length });
}

/**
 * Each word of the key must occur somewhere in the names, address or city, in any order and also
 * inside longer words. Extra spaces do no harm, as every text includes an empty word.
 */
function matches(shop: Shop, key = '') {
  const known = [shownName(shop), shop.name, shop.address1, shop.city].join(' ').toLowerCase();
  return key
    .toLowerCase()
    .split(/\s+/)
    .every((word) => known.includes(word));
}

/**
 * The haversine formula on a sphere with the Earth's mean radius, in metres. One degree of
 * latitude gives about 111,195.
 */
function metresBetween(a?: Position, b?: Position): number | undefined {
  if (!a || !b) return undefined;
  const radians = Math.PI / 180;
  const half = (from: number, to: number) => Math.sin(((to - from) * radians) / 2) ** 2;
  const narrowing = Math.cos(a.latitude * radians) * Math.cos(b.latitude * radians);
  const chord = half(a.latitude, b.latitude) + narrowing * half(a.longitude, b.longitude);
  return 2 * 6_371_000 * Math.asin(Math.sqrt(chord));
}
