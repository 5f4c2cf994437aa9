/*
 * Drives the registration of a tyre in the browser, once in each market and then through a
 * rejection, steps back and a resumed draft. `counter` wraps a page and fills in the wizard's
 * steps, which have to be called in the wizard's order. The verification code comes from the
 * running service, through a function handed to the step that needs it. The same service can be
 * told to refuse a request.
 */
import { expect, markets, test } from './harness';
import { counter, newPhone } from './people/counter';
import { textsOf } from './texts';

for (const market of markets) {
  test(`a retailer registers tyres in ${market}`, async ({ open, service }) => {
    const page = await open({ market, as: 'retailer' });
    // The code is passed as a function, not a value: it is looked up when the wizard asks for it,
    // since none has been sent to this number yet.
    await counter(page, market).register(() => service.client(market).lastCode(newPhone(market)));
  });
}

test('a rejected registration is corrected and sent without another code', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'KR', as: 'employee' });
  const self = counter(page, 'KR');
  await self.open();
  await self.enterVehicle();
  await self.enterMileage();
  await self.enterTyre('1000000001');
  await self.next();
  await self.enterPurchase();
  await self.enterCustomer(() => service.client('KR').lastCode(newPhone('KR')));
  // Set right before the submission, so the steps up to here get real answers. The submission at
  // the end of the test has to succeed again.
  await service.fail('KR', {
    path: 'register/tyre',
    reply: { code: 5025, success: false, data: null, message: '' },
  });
  await self.next();
  const t = textsOf('KR');
  await expect(page.getByText(t('my_registartions.unavailable_purchase_date'))).toBeVisible();
  // The message goes away without being pressed, and the test moves on only after that.
  await expect(page.getByText(t('my_registartions.unavailable_purchase_date'))).toBeHidden();
  await page.goBack();
  await expect(page.getByText(t('register_tyre.step_four.purchase_proof'))).toBeVisible();
  // The first press returns to the customer step and the second sends the registration again. No
  // code is entered in between, so the one given earlier must still count.
  await self.next();
  await self.next();
  await expect(page).toHaveURL(/KRRegisterSuccess$/);
});

test('the browser’s Back goes back one step, and leaves the wizard from the first step', async ({
  open,
}) => {
  const page = await open({ market: 'AU', as: 'retailer' });
  const self = counter(page, 'AU');
  await self.open();
  await self.enterVehicle();
  const mileage = page.getByLabel('Mileage', { exact: true });
  // This step is left without pressing Continue, so the value found again below shows that typing
  // alone is enough to keep it.
  await mileage.fill('500');
  await page.goBack();
  await expect(page.getByLabel('Vehicle Plate Number')).toHaveValue('NEW123');
  await self.next();
  await expect(mileage).toHaveValue('500');
  await page.goBack();
  await expect(page.getByLabel('Vehicle Plate Number')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Register a Tyre' })).toBeVisible();
});

test('a used car’s draft is finished after a restart, for its new owner @checked', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'MY', as: 'retailer' });
  const self = counter(page, 'MY');
  await self.open();
  await self.enterPlate(['WXY1234']);
  await self.next();
  await self.enterMileage();
  await self.enterTyre('1000000001');
  await self.press('Save as draft');
  await self.press('OK');

  // The reload clears the page's memory, so what the wizard shows afterwards comes from the saved
  // draft.
  await page.reload();
  await self.press('Get Started');
  await self.press('File a Case');
  await page.getByRole('button', { name: /draft|saved/i }).click();
  await self.next();
  await expect(page.getByLabel('Mileage', { exact: true })).toHaveValue('13910');
  await expect(page.getByText('1000000001')).toBeVisible();
  await self.next();
  await self.enterPurchase();
  await page.getByLabel('Mobile', { exact: true }).fill(newPhone('MY'));
  await self.enterCustomer(() => service.client('MY').lastCode(newPhone('MY')));
  await self.next();
  await expect(page).toHaveURL(/RegisterSuccess$/);
});
