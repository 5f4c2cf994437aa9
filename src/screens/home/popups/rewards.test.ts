/*
 * Checks `rewardOf` against a table of records and the rewards expected from them. The kind comes
 * from the pop-up configuration if there is one, then from the campaign, and is otherwise a plain
 * prize. An expected `undefined` means that nothing is shown.
 */
import { type ParticipationRecord } from '@/contract/rewards';

import { rewardOf } from './rewards';

const rewards = { name: 'Mug', title: 'You have won', description: 'Well done' };
/**
 * The reward's own `name` ends up as the `reward` text.
 */
const own = {
  kind: 'prize',
  texts: { title: 'You have won', reward: 'Mug', description: 'Well done' },
};
/**
 * The placeholder appears twice, so replacing only the first one would fail.
 */
const config = {
  name: 'Spring',
  title: 'Gift',
  reward: 'Cap',
  description: '{couponCode}, {couponCode}!',
};
const popup = (record: object) => JSON.stringify(record);
/**
 * The code is shown as `A$&1`, without `DUMMY_`. In a replacement string, `$&` would insert the
 * matched placeholder, which is why `rewardOf` passes a function to `replaceAll`.
 */
const coupon = { id: 5, status: 100, couponCode: 'DUMMY_A$&1' };
const texts = { title: 'Spin' };

const cases: [string, ParticipationRecord, object | undefined][] = [
  ['no kind at all', { rewards }, own],
  ["the campaign's kind", { rewards, campaigns: { type: 2 } }, own],
  ['a kind without a pop-up', { rewards, campaigns: { type: 5 } }, undefined],
  ['a configuration that is no JSON', { rewards: { ...rewards, popupConfig: '{' } }, own],
  [
    'texts with the code of a coupon',
    {
      rewards: { popupConfig: popup({ popup: 3000, config }), useCouponInpopup: true },
      records: { coupon },
    },
    {
      kind: 'prize',
      texts: { name: 'Spring', title: 'Gift', reward: 'A$&1', description: 'A$&1, A$&1!' },
    },
  ],
  [
    'texts without a coupon',
    { rewards: { popupConfig: popup({ popup: 3000, config }) } },
    { kind: 'prize', texts: { name: 'Spring', title: 'Gift', reward: 'Cap', description: ', !' } },
  ],
  [
    'texts that are null',
    {
      rewards: {
        popupConfig: popup({ popup: 3000, config: { title: 'Gift', description: null } }),
      },
    },
    { kind: 'prize', texts: { title: 'Gift', description: '' } },
  ],
  [
    'a survey that asks nothing',
    { rewards: { popupConfig: popup({ popup: 5000, config: null }) }, records: { coupon } },
    { kind: 'form', asks: 'survey', couponId: 5, config: {} },
  ],
  [
    'a wheel',
    {
      rewards: {
        popupConfig: popup({
          popup: '1001',
          popupConfig: { POPUP_LUCKY_WHEEL: { config: texts } },
        }),
      },
      records: { coupon },
    },
    { kind: 'wheel', couponId: 5, texts },
  ],
  ['a form without its coupon', { rewards: { popupConfig: popup({ popup: 5000 }) } }, undefined],
  [
    'a draw that has been made',
    { rewards, campaigns: { type: 1002 }, drawRewardResponse: { popup: 2001 } },
    { kind: 'drawn', drawn: { popup: 2001 } },
  ],
  ['a draw without its outcome', { rewards, campaigns: { type: 1002 } }, undefined],
];

// `toEqual` treats undefined properties as missing, so the expected texts can leave out `name`
// where the configuration has none.
test.each(cases)('%s', (_, record, reward) => expect(rewardOf(record)).toEqual(reward));
