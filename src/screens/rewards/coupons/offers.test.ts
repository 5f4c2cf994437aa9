/*
 * Checks which log entry, form, wheel and re-enter state a coupon offers, without rendering
 * anything. `read` builds a coupon through the real contract, so number conversion and broken JSON
 * are covered too. `inShort` then reduces each offer to one string, which lets a single table
 * compare the list with the message for the same coupon.
 */
import { readOrNothing } from '@/contract/read';
import { CouponDetails } from '@/contract/rewards';

import { badgeOf, isToBeDrawn, type Offer, offerInList, offerInMessage } from './offers';

interface Case {
  /** The statuses in the coupon's log. `status` defaults to the last one. */
  log: (number | string)[];
  status?: number;
  campaign?: number;
  reward?: number;
  setting?: string;
}

/**
 * One setting feeds the form title, the re-enter button and the wheel texts, so a case shows which
 * part of it the status lets through.
 */
const rich = JSON.stringify({
  title: 'of the reward',
  invalid: { reenter: { show: true } },
  LUCKY_WHEEL: { config: { title: 'with texts' } },
});

/**
 * Entries are titled by place, so a log of [10, 3] gives #0 and #1. An empty log has no last
 * status to fall back on and needs an explicit `status`.
 */
const read = ({ log, status, campaign = 2, reward = 1, setting = rich }: Case) =>
  readOrNothing(CouponDetails, {
    records: {
      coupon: {
        id: 1,
        status: status ?? log.at(-1),
        couponStatusLogs: log.map((couponStatus, place) => ({ couponStatus, title: `#${place}` })),
      },
    },
    campaigns: { type: campaign, customField: '{"title":"of the campaign"}' },
    rewards: { type: reward, customSetting: setting },
  })!;

/**
 * Missing parts are dropped. An entry #0 with a survey titled "of the reward" becomes "#0 survey
 * of the reward".
 */
const inShort = ({ entry, wheel, form, reenter }: Offer) =>
  [entry?.title, wheel && 'wheel', wheel?.texts?.title, form?.asks, form?.config.title, reenter]
    .filter(Boolean)
    .join(' ');

test.each([
  [[1, 10, 20, 100, 200], true, undefined],
  [[2], false, 'notWin'],
  [[12], false, 'coupon_detail.trailer_service'],
  [[0, 3, 4, 5, 6, 7, 8, 9], false, 'win'],
])('the rows of the statuses %j: waiting %s, badge %s', (statuses, waits, badge) => {
  for (const status of statuses) {
    expect([isToBeDrawn(status), badgeOf(status)]).toEqual([waits, badge]);
  }
});

// The list takes the last entry, the message the last one with the announced status. For [7, 8, 7,
// 9] announced as 7, that is #3 and #2. For [100, 5, 9] with status 5, a message announcing 100
// shows #1, the result of the used ticket, and not #0.
test.each<[Case, number | string, string, string]>([
  [{ log: [1], campaign: 5 }, 1, '#0 survey of the reward', '#0 survey of the campaign'],
  [{ log: [1] }, 1, '#0 survey of the reward', '#0'],
  [{ log: [10, 3] }, '3', '#1 address of the reward', '#1 address of the reward'],
  [{ log: [10, '3'] }, 10, '#1 address of the reward', '#0'],
  [{ log: [3, 6] }, 3, '#1', '#0'],
  [{ log: [2] }, 2, '#0 open', '#0 open'],
  [{ log: [2], setting: '{}' }, 2, '#0', '#0'],
  [{ log: [2], setting: '{broken' }, 2, '#0', '#0'],
  [{ log: [2], status: 200 }, 2, '#0 done', '#0 done'],
  [{ log: [2, 200] }, 2, '#1', '#0 done'],
  [{ log: [2], status: 4 }, 2, '#0 open', '#0'],
  [{ log: [100], reward: 10001 }, 100, 'wheel with texts', '#0 wheel with texts'],
  [{ log: [100] }, 100, 'wheel', '#0'],
  [{ log: [100, 5, 9], status: 5, reward: 10001 }, '100', '#2', '#1'],
  [{ log: [7, 8, 7, 9] }, 7, '#3', '#2'],
  [{ log: [10, 12] }, 9, '#1', '#1'],
  [{ log: [], status: 3 }, 6, '', ''],
])('%j, announced as %j: the list shows "%s", the message "%s"', (given, type, list, message) => {
  const details = read(given);
  expect(inShort(offerInList(details.records.coupon, details))).toBe(list);
  expect(inShort(offerInMessage(details, type))).toBe(message);
});
