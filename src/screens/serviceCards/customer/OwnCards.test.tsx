/*
 * Runs the customer's card list and details against a test backend, whose data and faults the
 * tests change, and also renders `UsageBar` alone. Most tests open the list, press a card and
 * compare what is shown with the requests sent. Several look for a text that must be absent,
 * paired with one that must be present.
 */
import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import {
  answering,
  goBack,
  leaveAppFor,
  openComponent,
  openScreen,
  press,
  screen,
  shows,
  type Start,
  unreachable,
} from '@/testing';

import { cards } from '../../../../backend/serviceCards/examples';
import { UsageBar } from './UsageBar';

/**
 * The details screen is registered as well, because most tests go there from the list.
 */
const open = (start?: Start) =>
  openScreen('ConsumerServiceCardList', {
    as: 'customer',
    also: ['ConsumerServiceCardDetail'],
    ...start,
  });

/**
 * Matches the start of the row's spoken label, which joins title, status and uses left.
 */
const universal = /^Nitrogen refill, Balance, 7 Times/;
const dead = 'This card is expired or suspended.';
const shop = { name: 'Wheels', phone: '123' };

// `{broken` isn't valid JSON, yet the single shop still names the place. `placeOf` reads
// `shops.length`, so null retailers must reach it as an empty list.
test.each([
  ['{"category":999}', [shop], 'Universal for All Retailers'],
  ['{"category":200}', [shop], 'Wheels'],
  ['{broken', [shop], 'Wheels'],
  ['{"category":200}', [shop, shop], 'Provided by Designated Retailers'],
  [null, null, 'Status Unknown, please contact the customer service'],
])(
  'a card with %s and %j shows where it is accepted: %s',
  async (redemptionConfig, redemptionRetailers, text) => {
    // Each odd value tests a fallback: 12 uses of 10 give 0 left, not -2; status 7 reads
    // `Unknown`; the missing end date reads `Unknown` too.
    const row = {
      id: 1,
      titleSnapshot: 'Wash',
      status: 7,
      times: 10,
      used: 12,
      effectiveDate: '2024-3-5 23:20:00',
      redemptionConfig,
      redemptionRetailers,
    };
    await open({ faults: [answering('instances', { result: [row], totalAmount: 1 })] });
    expect(shows(text)).toBe(true);
    expect(
      screen.getByLabelText(`Wash, Unknown, 0 Times, ${text}, 5/3/2024 - Unknown`),
    ).toBeTruthy();
  },
);

// The numbers come in render order: used, then 0, then the total. 1 of 25 is 4%, below the 5% that
// the 0 needs; 23 of 25 is 92%, above the 90% at which the total is still shown. 9 of 10 is
// exactly 90% and keeps both.
test.each([
  [3, 10, ['3', '0', '10']],
  [1, 25, ['1', '25']],
  [9, 10, ['9', '0', '10']],
  [23, 25, ['23', '0']],
])('the bar for %d of %d reads %j', async (used, times, numbers) => {
  await openComponent(<UsageBar used={used} times={times} />);
  expect(screen.getAllByText(/^\d+$/).map(({ children }) => children[0])).toEqual(numbers);
});

test('the QR code doesn’t wait for the log, which starts collapsed; the list keeps its filter', async () => {
  const { hold, sent, programme } = await open();
  await press('Status', 'combobox');
  await press('Balance', 'radio');
  // The log's answer is held back from here until `release`, so the code found in between can't
  // depend on it.
  const release = hold('used-log');
  cards(programme)[2].uses.push({ verifiedAt: '2024-03-05 10:20:00' });
  await press(universal);
  expect(shows('CARD-100200302')).toBe(true);
  await release();
  // Even after the log has arrived its entries stay hidden until pressed. A universal card doesn't
  // ask for retailers either.
  expect([shows(/^Verified/), sent('batch-details')]).toEqual([false, []]);
  await press('Usage Details');
  expect(['Verified Name: User 1', 'Verified At: 05/03/2024'].every(shows)).toBe(true);

  await goBack();
  // The use added above lowers the count from 7 to 6, which shows that the list was reloaded, with
  // its filter intact.
  expect(sent('instances').at(-1)?.query).toMatchObject({ page: '0', status: '0' });
  expect(screen.getByLabelText(/^Nitrogen refill, Balance, 6 Times/)).toBeTruthy();
});

// Covers no answer at all and an answer without a card. Neither may show the expired notice or a
// code.
test.each([unreachable('instances/302'), answering('instances/302', {})])(
  'a card that fails to load is not shown as expired (%#)',
  async (fault) => {
    const { recover } = await open({ faults: [fault] });
    await press(universal);
    expect([shows(dead), shows(/^CARD-/)]).toEqual([false, false]);
    recover();
    await press(label('tryAgain'));
    expect(shows('CARD-100200302')).toBe(true);
  },
);

test('a card reloads when the app returns to the foreground', async () => {
  jest.useFakeTimers();
  const { programme } = await open();
  await press(universal);
  cards(programme)[2].suspended = true;
  // One second away is enough, because the details screen passes 0 as its limit.
  await leaveAppFor(1000);
  expect([shows(dead), shows(/^CARD-/)]).toEqual([true, false]);
});

test('only the list says that a card has no retailer', async () => {
  await open();
  await press(/Status Unknown/);
  expect([shows('CARD-100200307'), shows(/^Status Unknown/)]).toEqual([true, false]);
});

test('designated retailers are listed with their numbers', async () => {
  const { sent } = await open();
  await press(new RegExp(t('serviceCard.list.category.200')));
  await press('View All Applicable Retailers');
  // Three retailers are requested in one call. The two links below are phone numbers, as a shop
  // without one gets no link.
  expect(sent('batch-details').map(({ body }) => body)).toEqual([[21, 24, 501]]);
  expect(shows('Gungahlin Tyres')).toBe(true);
  expect(screen.getAllByRole('link')).toHaveLength(2);
});
