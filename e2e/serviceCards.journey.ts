/*
 * Follows a service card through its life and tests the list of issued cards under slow loading.
 * In the first test three people have a page each and share one service: the store designs and
 * issues the card, the customer shows it, and an employee's till scans a screenshot of it through
 * its camera. The order is fixed, since each page needs what the one before has made. The second
 * test holds back one request to see what a late answer does to a filtered list.
 */
import { type Route } from '@playwright/test';

import { phones } from '../backend/shared/users';
import { press, topButton } from './buttons';
import { expect, type Page, test } from './harness';
import { textsOf } from './texts';

const t = textsOf('AU');
const now = new Date();

async function openTypes(page: Page) {
  await press(page, t('splash.get_started'));
  await press(page, 'Service cards');
}

test('a card is designed, issued, shown, redeemed until it is used up, and then rejected', async ({
  open,
  service,
}) => {
  const store = await open({ market: 'AU', as: 'retailer' });
  await openTypes(store);
  await press(store, 'Add a Card Type');
  await store.getByRole('textbox', { name: 'Card Type' }).fill('Oil change');
  await store.getByRole('radio', { name: 'plum' }).click();
  await store.getByRole('radio', { name: 'Oil' }).click();
  await store.getByRole('textbox', { name: 'Terms & Conditions' }).fill('Up to five litres.');
  await store.goBack();
  await press(store, t('confirm'));

  await press(store, 'Issue: Oil change');
  // Raises the card to two uses: the customer sees 2 Times below, and the till can redeem it
  // twice.
  await press(store, 'One more');
  await store.getByRole('combobox', { name: 'End Date' }).click();
  // Today's button, whatever the month is called. The start of the pattern and the space after the
  // day keep 5 from matching 15 or 25.
  await press(store, new RegExp(`^${now.getDate()} .* ${now.getFullYear()}$`));
  await store.getByRole('textbox', { name: 'Name' }).fill('Jack Thompson');
  await store.getByRole('textbox', { name: 'Mobile' }).fill(phones.AU.secondCustomer);
  await press(store, 'Send Verification code');
  const code = store.getByRole('textbox', { name: t('verification_code_tip') });
  // The field takes the focus once the code has been requested, so the code is read from the
  // service after this.
  await expect(code).toBeFocused();
  await code.fill(await service.client('AU').lastCode(phones.AU.secondCustomer));
  // A double click must issue one card, which the count of 1 Issued then confirms.
  await topButton(store, 'Confirm to Issue').dblclick();
  await expect(topButton(store, 'Oil change: 1 Active, 1 Issued')).toBeVisible();

  const customer = await open({ market: 'AU', as: 'secondCustomer' });
  await press(customer, t('splash.get_started'));
  await customer.getByText(t('homeindex.bottom_bar.profile'), { exact: true }).click();
  await press(customer, 'Service Card');
  await press(customer, /^Oil change, Balance, 2 Times, Kingston/);
  await expect(customer.getByText('Up to five litres.')).toBeVisible();
  // The picture of the code becomes what the till's camera sees.
  const shown = await customer.getByRole('img', { name: t('camera.qrcode') }).screenshot();

  const till = await open({ market: 'AU', as: 'employee', camera: shown });
  await press(till, t('splash.get_started'));
  // The till keeps looking at the same picture, so Return scans it again. The two rounds use the
  // card up: 2, 1, 0.
  for (const scan of ['Scan a code', 'Return']) {
    // The text checked below may still be there from the first round, so the second has to wait
    // for its own answer. The wait begins before the press so as not to miss it.
    const redeemed = till.waitForResponse(/redeem$/);
    await press(till, scan);
    await redeemed;
    await expect(till.getByText('Service: Oil change')).toBeVisible();
  }
  await press(till, 'Return');
  await expect(till.getByText(t('serviceCard.redeem.code.603002'))).toBeVisible();
  await till.goBack();
  await expect(topButton(till, 'Scan a code')).toBeVisible();

  await customer.goBack();
  await press(customer, /^Oil change, Invalid, 0 Times/);
  await expect(customer.getByText('This card is expired or suspended.')).toBeVisible();
  await press(customer, 'Usage Details');
  // Two entries for two uses: the rejected third scan leaves none.
  await expect(customer.getByText('Verified Name: Liam Foster')).toHaveCount(2);
});

test('issued cards are filtered while the next page is loading @checked', async ({ open }) => {
  const page = await open({ market: 'AU', as: 'retailer' });
  await openTypes(page);
  // The promise resolves with the first matching request, which stays unanswered until `continue`
  // is called on it. The `&` keeps page=10 and the like from matching.
  const pendingRoute = new Promise<Route>((hold) => void page.route(/page=1&/, hold));
  await press(page, /^Car wash/);
  const rows = page.getByText('Times', { exact: true });
  // The wheel scrolls what lies under the mouse, so the mouse is put over the list first.
  await rows.first().hover();
  await expect(rows).toHaveCount(20);
  await page.mouse.wheel(0, 9000);
  // From here on the request is known to be under way and held, so the filter is sure to change
  // while it waits.
  const nextPage = await pendingRoute;

  await page.getByRole('combobox', { name: 'Status' }).click();
  await page.getByRole('radio', { name: 'Invalid' }).click();
  await expect(rows).toHaveCount(5);
  // Now the late answer for the unfiltered list comes in. Its rows must not join the filtered
  // ones.
  await Promise.all([page.waitForResponse(/page=1&/), nextPage.continue()]);
  await page.getByRole('combobox', { name: 'Period' }).click();
  await page.getByRole('radio', { name: 'Last 24 Months' }).click();
  // The longer period adds one card, from 5 to 6. Rows of the late page would make it more.
  await expect(rows).toHaveCount(6);
  await expect(page.getByText('Balance')).toHaveCount(0);
});
