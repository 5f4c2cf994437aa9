/*
 * Follows one truck tyre registration from the owner's details and SMS code, through the serial
 * numbers, to the purchase date, invoice and confirmation. The steps depend on each other: the
 * code can be read only after it was sent, and each Continue needs the fields before it.
 */
import { phones } from '../backend/shared/users';
import { expect, test } from './harness';

test('a retailer in IN registers truck tyres', async ({ open, service }) => {
  const page = await open({ market: 'IN', as: 'retailer' });
  const press = (name: string | RegExp) => page.getByRole('button', { name }).last().click();
  // Swaps the last digit of the example customer's number for a 7, keeping its length and prefix.
  const phone = phones.IN.customer.replace(/.$/, '7');
  await press('Get Started');
  await press('Register a Truck Tyre');

  await page.getByLabel('Name').fill('Asha Rao');
  await page.getByLabel('Mobile').fill(phone);
  // `all()` doesn't wait for elements to appear; the fields filled above ensure that the form is
  // already there.
  for (const box of await page.getByRole('checkbox').all()) await box.click();
  await press('Send');
  await expect(page.getByRole('button', { name: /^Send\(\d+s\)/ })).toBeVisible();
  await expect(page.getByLabel('Please enter verification code')).toBeFocused();
  await page.keyboard.type(await service.client('IN').lastCode(phone));
  await press('Continue');

  // The fields support a hardware scanner, which types each number and then presses Enter.
  await page.getByLabel('Number of Tyres').fill('3');
  await page.getByLabel('Serial Number Tyre 1', { exact: true }).focus();
  for (const serial of ['1000000001', '9000000002', '2000000003']) {
    await page.keyboard.type(serial);
    await page.keyboard.press('Enter');
  }
  await expect(page.getByText('TOURO GT')).toBeVisible();
  await expect(page.getByText("Serial Number doesn't exist, please double check!")).toBeVisible();
  // Press Continue without leaving the field: the number just typed must be used.
  await page.getByLabel('Serial Number Tyre 3', { exact: true }).fill('3000000003');
  await press('Continue');

  await page.getByRole('combobox', { name: 'Date of Purchase' }).click();
  const today = new Date();
  // The anchor at the start matters: on the 5th, `^5 ` matches the button for the 5th but not
  // those for the 15th or 25th.
  await press(new RegExp(`^${today.getDate()} .* ${today.getFullYear()}$`));
  await page.getByLabel('GST Invoice Number').fill('GST-118');
  await press('Continue');

  await expect(page.getByText('Registration completed successfully')).toBeVisible();
  await expect(page.getByText('Road Hazard')).toBeVisible();
  await press('Home');
  await expect(page.getByRole('button', { name: 'Register a Truck Tyre' })).toBeVisible();
});
