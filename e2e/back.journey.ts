/*
 * Checks that the browser's Back undoes one layer at a time: dialogs first, then the steps of a
 * tyre registration, then the home screen. A second journey does the same for a notice that opens
 * over the home screen. After each Back the tests wait for its effect, so that two steps can't
 * merge into one.
 */
import { expect, test } from './harness';

test('the browser’s Back closes what is on top, and only then leaves the page', async ({
  open,
}) => {
  const page = await open({ market: 'AU', as: 'retailer' });
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  const layers = page.getByRole('dialog');
  const plate = page.getByLabel('Vehicle Plate Number');
  await button('Get Started').click();
  await button('Register a Tyre').click();
  await plate.fill('NEW123');
  await page.getByRole('combobox').first().click();
  await expect(layers).toHaveCount(1);
  await page.goBack();
  await expect(layers).toHaveCount(0);
  // Closing the list of choices must not reset the form under it.
  await expect(plate).toHaveValue('NEW123');

  await plate.fill('ABC12D');
  await button('Continue').click();
  await expect(page.getByRole('heading', { name: 'Add Tyres' })).toBeFocused();
  await button(/^Front Left/).click();
  await layers.getByRole('combobox').first().click();
  await expect(layers).toHaveCount(2);
  // Two dialogs are open, so one remains after the first Back and none after the second.
  for (const left of [1, 0]) {
    await page.goBack();
    await expect(layers).toHaveCount(left);
  }
  await page.goBack();
  await expect(plate).toHaveValue('ABC12D');
  await page.goBack();
  await expect(page).toHaveURL(/Navigation$/);
  await page.goBack();
  // The blank page came before the app, so no extra history entries are left over.
  await expect(page).toHaveURL('about:blank');
});

test('on the home screen Back closes a notice, and stays in the app', async ({ open }) => {
  const page = await open({ market: 'KR', as: 'reader' });
  await page.getByRole('button', { name: '로그인' }).click();
  const notice = page.getByText('장마철 점검');
  await expect(notice).toBeVisible();
  await page.goBack();
  await expect(notice).toBeHidden();
  await expect(page).toHaveURL(/Navigation$/);
});
