/*
 * Files normal-warranty cases at the retailer's side, once in MY with failing requests and once in
 * TW with two tyres and steps back. Both journeys use claimant, whose methods follow the order of
 * the form: open, plate and customer, tyres, reason and photos, submit. Its helpers mostly take
 * text keys and look them up for the market, while reasons and rules are passed as the words on
 * the screen. The methods don't move between the steps, so the journeys press the buttons for that
 * themselves.
 */
import { phones } from '../backend/shared/users';
import { type TextKey } from '../src/i18n/types';
import { expect, type Market, type Page, test } from './harness';
import { textsOf } from './texts';

/** Actions of a retailer who files a normal-warranty case, using the market's texts. */
function claimant(page: Page, market: Market) {
  const t = textsOf(market);
  // A locator is resolved at each use, so this one stands for whichever dialog is last at that
  // moment.
  const dialog = page.getByRole('dialog').last();
  const press = (key: TextKey) =>
    page
      .getByRole('button', { name: t(key), exact: true })
      .last()
      .click();
  const field = (key: TextKey) => page.getByRole('textbox', { name: t(key), exact: true });

  return {
    t,
    press,
    field,

    async open() {
      await press('splash.get_started');
      await page.getByRole('tab', { name: t('homeindex.bottom_bar.profile') }).click();
      await press('normal_warranty.header_title');
    },

    // Takes one part for each field, so TW passes "new" and "1111" to fill two. Enter then starts
    // the look-up of the plate.
    async enterPlate(...parts: string[]) {
      const fields = page.getByLabel(t('common.name.vehicleInfo.vehiclePlateNumber'));
      for (const [place, part] of parts.entries()) await fields.nth(place).fill(part);
      await page.keyboard.press('Enter');
    },

    // Leave `dot` out if the field is already filled, as after copying the first tyre. The wait
    // for the dialog to close keeps the next press from landing in it.
    async acceptTyre(week: string, dot?: string) {
      if (dot) await field('common.name.vehicleInfo.dot').fill(dot);
      await field('common.placeholder.vehicleInfo.dotweek').fill(week);
      await press('register_tyre.step_three.cartyre.done');
      await expect(dialog).toBeHidden();
    },

    // Places count from 1, as in the button's name.
    openTyre: (place: number) =>
      page.getByRole('button', { name: `${t('confirm_your_info.tyre_info')} ${place}` }).click(),

    async chooseReason(name: string) {
      await page.getByRole('combobox', { name: t('upload_images.remove_reason.title') }).click();
      await page.getByRole('radio', { name }).click();
    },

    /** Adds photos to a rule, and types `entry` into each of its fields. */
    async fulfil(rule: string, photos: number, entry = '') {
      await page.getByRole('button', { name: rule }).click();
      // The button shows how many photos there are, so `taken` finds it: "0/" before the first
      // photo, "1/" before the second.
      for (let taken = 0; taken < photos; taken++) {
        const chooser = page.waitForEvent('filechooser');
        await dialog
          .getByRole('button')
          .filter({ hasText: `${taken}/` })
          .click();
        await press('MyCameraButtons.MyAlbum.name');
        await (await chooser).setFiles('backend/evidence/examples/damage.jpg');
        // The next round looks for the raised count, so the preview of this photo must be there
        // first. Its source may be a blob or a data URL.
        await expect(dialog.locator('img[src^="blob:"], img[src^="data:"]')).toHaveCount(taken + 1);
      }
      await expect(dialog.getByRole('button', { name: t('tread_depth.done') })).toBeVisible();
      // `all` doesn't wait and returns just the fields present at that moment, hence the check
      // above that the dialog is ready.
      for (const input of await dialog.getByRole('textbox').all()) await input.fill(entry);
      await press('tread_depth.done');
    },

    async submit() {
      // The MY journey presses a button with the same text on an earlier step. Waiting for this
      // heading makes sure that the press happens on the last one.
      await expect(
        page.getByRole('heading', { name: t('normal_warranty.step_bar.confirm') }),
      ).toBeVisible();
      await press('submit');
      await expect(page.getByText(t('case_submit_successfully.info'))).toBeVisible();
    },
  };
}

test('MY: a case for one tyre is filed after a failed look-up and a failed upload @checked', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'MY', as: 'retailer' });
  const retailer = claimant(page, 'MY');
  const { t, press, field } = retailer;
  await retailer.open();

  const broken = { code: 500, success: false, data: null, message: 'Out of order.' };
  await service.fail('MY', { path: 'vehicle/query', reply: broken });
  // Typed before the look-up, to show that a failed one doesn't clear what the retailer has
  // entered.
  await field('common.name.email').fill('own@example.com');
  await retailer.enterPlate('wxy 1234');
  await expect(page.getByText('Out of order.')).toBeVisible();
  await expect(field('common.name.email')).toHaveValue('own@example.com');
  await press('continue');
  // The journey never types this number, so it must have been filled in for the plate by a look-up
  // that worked after the failed one.
  await expect(field('common.name.mobile')).toHaveValue(phones.MY.customer);
  await press('continue');

  await retailer.acceptTyre('1224', 'mv1t2055');
  await press('common.next');
  await retailer.openTyre(1);
  await retailer.chooseReason('Bulge in the sidewall');
  await retailer.fulfil('Damage', 2);
  // Set between the two rules, after the photos for Damage have been added, so that the failure
  // comes with the photo of the whole tyre.
  await service.fail('MY', { path: 'file/upload', reply: broken });
  await retailer.fulfil('Whole tyre', 1);
  await expect(page.getByText(t('image_upload_fail'))).toBeVisible();
  await press('submit');
  await press('common.next');
  await expect(page.getByText(phones.MY.customer)).toBeVisible();
  await retailer.submit();

  await page.goBack();
  await page.getByRole('tab', { name: t('homeindex.bottom_bar.home') }).click();
  await page.getByRole('button', { name: t('homeindex.my_cases') }).click();
  await page.getByRole('tab', { name: t('normal_warranty.title') }).click();
  // The plate was typed as "wxy 1234" and is listed in capitals without the space. The count of
  // one also shows that the failures didn't lead to a second case.
  await expect(page.getByText('WXY1234')).toHaveCount(1);
});

test('TW: two tyres with different reasons keep their entries when going back @checked', async ({
  open,
}) => {
  const page = await open({ market: 'TW', as: 'employee' });
  const retailer = claimant(page, 'TW');
  const { t, press, field } = retailer;
  await retailer.open();
  await retailer.enterPlate('new', '1111');
  await field('mileage.title').fill('9000');
  await field('common.name.name').fill('林美玲');
  await field('common.name.mobile').fill('912345678');
  await press('continue');

  await retailer.acceptTyre('1224', 'MV1T2055');
  await press('register_tyre.add_tyre.add_more');
  // Copies the details of the first tyre, so acceptTyre below gets a new week only.
  await press('register_tyre.step_two.copy_tips');
  await retailer.acceptTyre('0223');
  await press('common.next');

  await retailer.openTyre(1);
  await retailer.chooseReason('異常磨耗');
  await retailer.fulfil('輪胎全貌', 1);
  await retailer.fulfil('里程表', 1, '9500');
  await retailer.fulfil('剩餘胎紋', 1, '4.5');
  await press('normal_warranty.next_tyre');
  await retailer.chooseReason('其他');

  // Going back from the reasons leads through the steps in reverse, so the order of this array
  // matters.
  for (const step of ['tyre_info', 'customer_info'] as const) {
    await page.goBack();
    await expect(page.locator('[aria-current=step]')).toHaveText(
      t(`normal_warranty.step_bar.${step}`),
    );
  }
  // From here on nothing is typed again. The name, the tyres and the reason must all have survived
  // the way back.
  await expect(field('common.name.name')).toHaveValue('林美玲');
  await press('continue');
  await press('common.next');
  await expect(page.getByText('異常磨耗')).toBeVisible();
  await press('common.next');
  await retailer.submit();
});
