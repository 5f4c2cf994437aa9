import { phones } from '../backend/shared/users';
import { expect, type Market, type Page, test } from './harness';
import { wordsOf } from './words';

/** What a retailer does who validates a case at his counter, in the words of his market. */
function validator(page: Page, market: Market) {
  const t = wordsOf(market);
  const dialog = page.getByRole('dialog').last();
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const press = (name: string) => button(name).last().click();
  const rules = page
    .getByRole('heading', { name: t('upload_images.title') })
    .locator('..')
    .getByRole('button');

  const self = {
    t,
    press,
    rules,

    async openCases() {
      await press(t('splash.get_started'));
      await page.getByRole('button', { name: t('homeindex.my_cases') }).click();
    },

    /** The stand-in's case numbers hold the digits at the end of their plate. */
    async deal(caseNumber: string) {
      await self.openCases();
      await page.getByRole('searchbox').fill(caseNumber.slice(1, 5));
      await page.keyboard.press('Enter');
      await page
        .getByRole('button', { name: caseNumber })
        .locator('..')
        .getByRole('button', { name: t('my_cases_retailer.deal_now'), exact: true })
        .click();
    },

    sendCode: () => press(t(market === 'TW' ? 'sign_in.sendToConsumer' : 'sign_in.send')),

    async correctDot(dot: string) {
      for (const field of await dialog.getByRole('textbox').all()) await field.fill(dot);
      await press(t('confirm'));
    },

    /** From the code that has been asked for to the evidence of "30 Day Satisfaction". */
    async proveOwner(lastCode: (phone: string) => Promise<string>) {
      await expect(page.getByRole('textbox', { name: t('verification_code_tip') })).toBeFocused();
      await page.keyboard.type(await lastCode(phones[market].customer));
      await press(t('continue'));
      await page.getByRole('radio', { name: '30 Day' }).click();
      await press(t('continue'));
    },

    /** Gives the rule at this place a photo and, in each of its fields, this entry. */
    async fulfil(place: number, { photos = 1, entry = '' } = {}) {
      await rules.nth(place).click();
      for (let taken = 0; taken < photos; taken++) {
        const chooser = page.waitForEvent('filechooser');
        await dialog
          .getByRole('button')
          .filter({ hasText: `${taken}/` })
          .click();
        await press(t('MyCameraButtons.MyAlbum.name'));
        await (await chooser).setFiles('backend/evidence/examples/damage.jpg');
        await expect(dialog.locator('img[src^="blob:"], img[src^="data:"]')).toHaveCount(taken + 1);
      }
      await expect(button(t('tread_depth.done'))).toBeVisible();
      for (const field of await dialog.getByRole('textbox').all()) await field.fill(entry);
      await press(t('tread_depth.done'));
    },

    async gather() {
      const photos = market === 'KR' ? 0 : 1;
      await self.fulfil(0);
      await self.fulfil(1, { photos, entry: '5.5' });
      if (['KR', 'MY', 'TH'].includes(market)) await self.fulfil(2, { photos, entry: '15000' });
    },

    async send(ends: 'info' | 'info_skipping_dot_validation' = 'info') {
      await press(t('continue'));
      await expect(page.getByText(t(`case_submit_successfully.${ends}`))).toBeVisible();
    },
  };
  return self;
}

for (const market of ['MY', 'TW'] as const) {
  test(`${market}: a case is validated, and the way back doesn’t lead into it again`, async ({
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
    await page.goBack();
    await expect(page).toHaveURL(/Navigation$/);
  });
}

test('AU: a wrong DOT code is corrected', async ({ open, service }) => {
  const page = await open({ market: 'AU', as: 'retailer' });
  const { t, press, ...self } = validator(page, 'AU');
  await self.deal('91011002');
  await self.sendCode();
  await press(t('dot_verification.edit_now'));
  await self.correctDot('mv1t2055');
  await press(t('change_your_info.done'));
  await expect(page.getByText('DOT MV1T2055 Rear Left')).toBeVisible();
  await self.sendCode();
  await self.proveOwner(service.client('AU').lastCode);
  await self.gather();
  await self.send();
});

test('KR: the check of a code that nobody knows is skipped', async ({ open, service }) => {
  const page = await open({ market: 'KR', as: 'retailer' });
  const { t, press, ...self } = validator(page, 'KR');
  await self.deal('91011002');
  await self.sendCode();
  await press(t('dot_verification.edit_now'));
  for (const dot of ['XX0X0001', 'XX0X0002', 'XX0X0003']) await self.correctDot(dot);
  await page
    .getByRole('alertdialog')
    .getByRole('button', { name: t('validate.skip_dot_continue') })
    .click();
  await self.proveOwner(service.client('KR').lastCode);
  await self.gather();
  await self.send('info_skipping_dot_validation');
});

test('IN: a draft is finished after a restart, and is gone then', async ({ open, service }) => {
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

  await page.reload();
  await self.openCases();
  await page.getByText(t('my_cases_draft.title')).click();
  await press(t('continue'));
  await expect(rules.locator('img[src*="/files/"]')).toHaveCount(2);
  await expect(rules.nth(1)).toContainText('5.5 / 5.5 / 5.5');
  await expect(mileage).toHaveValue('15000');
  await self.send();

  await press(t('case_submit_successfully.go_home'));
  await page.getByRole('button', { name: t('homeindex.my_cases') }).click();
  await page.getByText(t('my_cases_draft.title')).click();
  await expect(page.getByText(t('no_data'))).toBeVisible();
});

test('TH: a photo whose upload has failed says so, and is sent again', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'TH', as: 'retailer' });
  const { t, press, rules, ...self } = validator(page, 'TH');
  await self.deal('91002002');
  await self.sendCode();
  await self.proveOwner(service.client('TH').lastCode);
  await service.fail('TH', { path: 'file/upload', text: 'Bad gateway' });
  await self.gather();
  await rules.filter({ hasText: t('image_upload_fail') }).click();
  await press('ลองอีกครั้ง');
  await expect(page.getByText(t('image_upload_fail'))).toHaveCount(0);
  await page.goBack();
  await self.send();
});

test('JP: a case for one tyre goes without a code', async ({ open }) => {
  const page = await open({ market: 'JP', as: 'retailer' });
  const { t, press, ...self } = validator(page, 'JP');
  await self.deal('91002002');
  await press(t('continue'));
  await self.fulfil(0);
  await self.fulfil(1, { photos: 2 });
  await self.fulfil(2, { entry: '5.5' });
  await self.send();
});

test('JP: of a case for four tyres, two codes are corrected', async ({ open }) => {
  const page = await open({ market: 'JP', as: 'retailer' });
  const { t, press, ...self } = validator(page, 'JP');
  await self.deal('91012001');
  await press(t('continue'));
  await press(t('dot_verification.edit_now'));
  await expect(page.getByRole('dialog').getByRole('textbox')).toHaveCount(2);
  await self.correctDot('MV1T2055');
  await self.gather();
  await self.send();
});
