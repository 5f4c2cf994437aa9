/*
 * Takes cases through the validation wizard in several markets, each test covering a way in which
 * the flow can differ: corrected or skipped DOT codes, a resumed draft, a failed upload, or no SMS
 * code. The `validator` helper performs the common steps, which follow a fixed order: open the
 * case with `deal`, prove the owner where a code is required, `gather` the evidence, then `send`.
 * The tests themselves contain only what departs from that order.
 */
import { expect, test } from './harness';
import { validator } from './people/validator';

for (const market of ['MY', 'TW'] as const) {
  test(`${market}: a case is validated, and Back doesn’t reopen the wizard`, async ({
    open,
    service,
  }) => {
    const page = await open({ market, as: 'employee' });
    const self = validator(page, market);
    await self.deal('91002002');
    await self.sendCode();
    await self.proveOwner(service.client(market).lastCode);
    await self.gather();
    await self.send();
    // After sending, one step back must lead to the home route and not to a finished step, where
    // the case could be sent again.
    await page.goBack();
    await expect(page).toHaveURL(/Navigation$/);
  });
}

test('AU: a wrong DOT code is corrected @checked', async ({ open, service }) => {
  const page = await open({ market: 'AU', as: 'retailer' });
  const { t, press, ...self } = validator(page, 'AU');
  await self.deal('91011002');
  await self.sendCode();
  await press(t('dot_verification.edit_now'));
  // Typed in lower case on purpose: the page must show it as `MV1T2055` below.
  await self.correctDot('mv1t2055');
  await press(t('change_your_info.done'));
  await expect(page.getByText('DOT MV1T2055 Rear Left')).toBeVisible();
  await self.sendCode();
  await self.proveOwner(service.client('AU').lastCode);
  await self.gather();
  await self.send();
});

test('KR: the check of an unknown DOT code can be skipped', async ({ open, service }) => {
  const page = await open({ market: 'KR', as: 'retailer' });
  const { t, press, ...self } = validator(page, 'KR');
  await self.deal('91011002');
  await self.sendCode();
  await press(t('dot_verification.edit_now'));
  // Three unknown codes are entered in turn, and the dialog that offers to skip the check is
  // expected after the third.
  for (const dot of ['XX0X0001', 'XX0X0002', 'XX0X0003']) await self.correctDot(dot);
  await page
    .getByRole('alertdialog')
    .getByRole('button', { name: t('validate.skip_dot_continue') })
    .click();
  // `sendCode` isn't called again here, unlike after the correction in AU: the owner is proved
  // straight after skipping.
  await self.proveOwner(service.client('KR').lastCode);
  await self.gather();
  await self.send('info_skipping_dot_validation');
});

test('IN: a draft is finished after a restart, and then removed', async ({ open, service }) => {
  const page = await open({ market: 'IN', as: 'retailer' });
  const { t, press, rules, ...self } = validator(page, 'IN');
  const mileage = page.getByRole('textbox', { name: t('validate.mileage') });
  await self.deal('91002002');
  await self.sendCode();
  await self.proveOwner(service.client('IN').lastCode);
  await self.gather();
  await mileage.fill('15000');
  await press(t('register_tyre.save_as_draft'));
  await press(t('common.ok'));

  // The reload clears everything held in memory, so whatever the wizard shows next has to come
  // from the saved draft.
  await page.reload();
  await self.openCases();
  await page.getByText(t('my_cases_draft.title')).click();
  await press(t('continue'));
  // The three checks cover different kinds of entry: two photos, now loaded from a `/files/`
  // address, three readings of 5.5, and the mileage typed before saving.
  await expect(rules.locator('img[src*="/files/"]')).toHaveCount(2);
  await expect(rules.nth(1)).toContainText('5.5 / 5.5 / 5.5');
  await expect(mileage).toHaveValue('15000');
  await self.send();

  await press(t('case_submit_successfully.go_home'));
  await page.getByRole('button', { name: t('homeindex.my_cases') }).click();
  await page.getByText(t('my_cases_draft.title')).click();
  // An empty list shows that sending the case has also removed its draft.
  await expect(page.getByText(t('no_data'))).toBeVisible();
});

test('TH: a failed photo upload shows an error, and can be retried', async ({ open, service }) => {
  // At this width the remove button's touch area comes close to the centre of the photo.
  const page = await open({ market: 'TH', as: 'retailer', viewport: { width: 360, height: 780 } });
  const { t, press, rules, ...self } = validator(page, 'TH');
  await self.deal('91002002');
  await self.sendCode();
  await self.proveOwner(service.client('TH').lastCode);
  // Set just before `gather`, which uploads the photos, so that the earlier steps run undisturbed.
  await service.fail('TH', { path: 'file/upload', text: 'Bad gateway' });
  await self.gather();
  await rules.filter({ hasText: t('image_upload_fail') }).click();
  await press('ลองอีกครั้ง');
  // Waits until the error is gone, so the case isn't sent while a photo still counts as failed.
  await expect(page.getByText(t('image_upload_fail'))).toHaveCount(0);
  await page.goBack();
  await self.send();
});

test('JP: a case for one tyre needs no SMS code', async ({ open }) => {
  const page = await open({ market: 'JP', as: 'retailer' });
  const { t, press, ...self } = validator(page, 'JP');
  await self.deal('91002002');
  await press(t('continue'));
  // The rules are fulfilled one by one, by index from 0, because this case needs two photos for
  // the second and a single reading for the third.
  await self.fulfil(0);
  await self.fulfil(1, { photos: 2 });
  await self.fulfil(2, { entry: '5.5' });
  await self.send();
});

test('JP: two DOT codes are corrected in a case for four tyres', async ({ open }) => {
  const page = await open({ market: 'JP', as: 'retailer' });
  const { t, press, ...self } = validator(page, 'JP');
  await self.deal('91012001');
  await press(t('continue'));
  await press(t('dot_verification.edit_now'));
  // The case has four tyres, but the dialog must ask only for the two codes that need correcting.
  await expect(page.getByRole('dialog').getByRole('textbox')).toHaveCount(2);
  await self.correctDot('MV1T2055');
  await self.gather();
  await self.send();
});
