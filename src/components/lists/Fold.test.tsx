/*
 * Checks when a `Fold` scrolls its page: once when a press opens it, but neither when it closes
 * nor when it mounts already open.
 */
import { ScrollView, View } from 'react-native';

import { openComponent, openScreen, press } from '@/testing';

import { FormScroll } from '../forms/FormScroll';
import { Fold } from './Fold';

const scrollTo = jest.mocked(ScrollView.prototype.scrollTo);

beforeEach(() => {
  // Tests have no layout. Whatever is measured is 500 below the top of the page.
  jest
    .mocked((View.prototype as View).measureLayout)
    .mockImplementation((_page, done) => done(0, 500, 390, 58));
});

test.each([
  ['MYMyRegistartions', 'retailer', 'RAL1001'],
  ['ConsumerMyCases', 'customer', 'RA1002'],
  ['ConsumerVehicleInfo', 'customer', 'ABC12D'],
  ['ConsumerFAQ', 'customer', /^2\./],
  ['ConsumerCoupon', 'customer', /Address needed/],
] as const)('%s: a row that is opened on a phone scrolls into view', async (page, as, row) => {
  await openScreen(page, { as });
  scrollTo.mockClear();
  await press(row);
  // The row is measured at 500 and the page scrolls to 476, which leaves 24 above the row.
  expect(scrollTo.mock.calls).toEqual([[{ y: 476 }]]);
  await press(row);
  expect(scrollTo).toHaveBeenCalledTimes(1);
});

test('an open row that a list mounts again leaves the page where the user has scrolled it', async () => {
  scrollTo.mockClear();
  const { rerender } = await openComponent(<FormScroll />);
  // The row's first effect run only notes that it has mounted, so being open from the start
  // doesn't count as opening.
  await rerender(
    <FormScroll>
      <Fold open />
    </FormScroll>,
  );
  expect(scrollTo).not.toHaveBeenCalled();
});
