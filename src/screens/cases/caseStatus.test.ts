/*
 * Pins down the status codes, highlights, menus and filters that each role gets, as compact tables
 * of numbers. `shownCodes` runs a display function over the same twelve statuses and joins the
 * results into one string, so a change to one status shows up as one differing entry.
 */
import {
  needsApproval,
  ownerFilter,
  ownerView,
  retailerMenu,
  retailerStatusDisplay,
  type StatusDisplay,
  truckOwnerView,
  warrantyStatusDisplay,
} from './caseStatus';

/** Lists the code displayed for each status, with a star if it is highlighted. */
const shownCodes = (statusDisplay: (status: number) => StatusDisplay) =>
  [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 999]
    .map(statusDisplay)
    .map(({ code, highlighted }) => `${code}${highlighted ? '*' : ''}`)
    .join(' ');

// The place in the string stands for the status put in, the number there for the status shown. For
// an owner, 2 to 5 come out as 6; with approval, 5 stays 5.
test.each([
  ['a retailer', retailerStatusDisplay, '1* 2* 3 4 5 6 7 8 9* 10* 11* 999'],
  ['the normal warranty', warrantyStatusDisplay, '1* 2* 3 4* 5* 6* 7* 8* 9* 10* 11* 999*'],
  ['an owner', ownerView(false).statusDisplay, '1* 6 6 6 6 6 7 8 9* 10* 11* 999'],
  ['an owner, with approval', ownerView(true).statusDisplay, '1* 6 6 6 5 6 7 8 9* 10* 11* 999'],
  ['an owner of trucks', truckOwnerView.statusDisplay, '1* 6 6 6 6 6 7 8 9 10 11 999'],
])('displays each status correctly for %s', (_, statusDisplay, expected) => {
  expect(shownCodes(statusDisplay)).toBe(expected);
});

test('the filter menus list the right statuses, and an owner’s choice maps to the request', () => {
  expect(retailerMenu(false).map(([status]) => status)).toEqual([-1, 1, 2, 5, 6, 7]);
  expect(retailerMenu(true).map(([status]) => status)).toEqual([-1, 1, 9, 10, 11, 7, 5]);
  expect(ownerView(false).menu).toEqual([0, 1, 6]);
  expect(ownerView(true).menu).toEqual([0, 1, 9, 10, 11, 5]);
  expect(truckOwnerView.menu).toEqual([0, 1, 6, 8, 9, 10, 11, 999]);

  // The "All" choice 0 becomes null, 5 is requested as it is, and 6 also lists the statuses that
  // an owner sees as completed.
  expect([0, 5, 6].map((chosen) => ownerFilter(ownerView(true), chosen))).toEqual([
    { status: null, statusArr: [] },
    { status: 5, statusArr: [] },
    { status: 6, statusArr: [2, 3, 4, 5] },
  ]);
});

// An object counts as yes unless `enabled` is false, while a missing setting counts as no.
test.each([
  [true, true],
  [{ enabled: true }, true],
  [{}, true],
  [{ enabled: false }, false],
  [false, false],
  [undefined, false],
])('with the setting %j, needsApproval returns %j', (require_sales_approve, expected) => {
  expect(needsApproval({ require_sales_approve })).toBe(expected);
});
