import { type TextKey } from '../src/i18n/types';
import { marketTable } from '../src/services/marketTable';
import { expect, type Market, type Page, test } from './harness';
import { wordsOf } from './words';

/** Somebody who has never used the app. */
function newcomer(page: Page, market: Market, lastCode: (phone: string) => Promise<string>) {
  const t = wordsOf(market);
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
  const field = (key: TextKey) => page.getByRole('textbox', { name: t(key) });
  const list = (key: TextKey) => page.getByRole('combobox', { name: t(key), exact: true });

  async function choose(key: TextKey, name: string) {
    await list(key).click();
    await page.getByRole('radio', { name, exact: true }).click();
  }

  return {
    t,
    press,
    field,
    list,
    choose,
    /** Reads what the prompt box says, and closes it. */
    async read(words: string) {
      await expect(page.getByRole('alertdialog')).toContainText(words);
      await page.keyboard.press('Escape');
    },
    async signIn(phone: string) {
      await press(t('splash.consumer'));
      await page
        .getByPlaceholder(marketTable[market].mobileExample ?? t('sign_in.enter_mobile'))
        .fill(phone);
      for (const box of await page.getByRole('checkbox').all()) await box.click();
      await press(t(market === 'KR' ? 'sign_in.send_kr' : 'sign_in.send'));
      await expect(field('verification_code_tip')).toBeFocused();
      await page.keyboard.type(await lastCode(phone));
      await page.keyboard.press('Enter');
    },
    async introduce() {
      await field('common.name.name').fill('Ann Lee');
      await field('common.name.email').fill('ann@example.com');
    },
    /** From the home: finds the vehicle in the list, gives it another make, and deletes it. */
    async keep(plate: string, words: { edit: string; remove: string }) {
      await page.getByText(t('homeindex.bottom_bar.profile'), { exact: true }).click();
      await press(t('my_profile.registered_vechile'));
      await press(plate);
      await expect(page.getByText('Brisko', { exact: true })).toBeVisible();

      await press(`${words.edit} ${plate}`);
      await choose('register_tyre.step_one.vehicle_brand', 'Velta');
      await choose('register_tyre.step_one.vehicle_model', 'Arc');
      await press(t('confirm'));
      await expect(page.getByRole('button', { name: plate, expanded: true })).toBeVisible();
      await expect(page.getByText('Velta', { exact: true })).toBeVisible();

      await press(`${words.remove} ${plate}`);
      await press(t('common.ok'));
      await expect(page.getByText(t('no_data'), { exact: true })).toBeVisible();
    },
  };
}

test('AU: a new customer is shown what is missing, and keeps his vehicle', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'AU' });
  const user = newcomer(page, 'AU', service.client('AU').lastCode);
  const { t, press, field, list, choose } = user;
  await user.signIn('0411 222 444');

  await press(t('submit'));
  await user.read(t('required_items_tip'));
  await expect(field('common.name.name')).toBeFocused();
  await expect(field('common.name.email')).toHaveAttribute('aria-invalid', 'true');
  await user.introduce();
  await field('common.name.postalCode').fill('2604');
  await expect(field('register_tyre.step_two.city')).toHaveValue('Canberra');
  await field('common.name.vehicleInfo.vehiclePlateNumber').fill('new 42');

  await press(t('submit'));
  await user.read(t('select_vehicle_category_tip'));
  await expect(list('common.name.vehicleInfo.vehicleCategory')).toBeFocused();
  await expect(list('common.name.vehicleInfo.vehicleCategory')).toBeInViewport();
  await choose('common.name.vehicleInfo.vehicleCategory', 'SUV');
  await choose('common.name.vehicleInfo.vehicleManufacturer', 'Brisko');
  await press(t('submit'));
  await user.keep('NEW42', { edit: 'Edit', remove: 'Delete' });
});

test('MY: who leaves once his profile is saved needn’t sign in again', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'MY' });
  const user = newcomer(page, 'MY', service.client('MY').lastCode);
  await user.signIn('012-1222 444');
  await user.introduce();
  await user.field('common.name.vehicleInfo.vehiclePlateNumber').fill('WXY1234');
  await service.fail('MY', {
    path: 'add/vehicle',
    reply: { code: 1, success: false, message: 'Not now.' },
  });
  await user.press(user.t('submit'));
  await user.read('Not now.');
  await page.goBack();
  await user.press(user.t('splash.get_started'));
  await expect(page.getByText(user.t('homeindex.bottom_bar.profile'))).toBeVisible();
});

test('KR: with a period and an invitation, after a notice', async ({ open, service }) => {
  const page = await open({ market: 'KR' });
  const user = newcomer(page, 'KR', service.client('KR').lastCode);
  const { t, press, field, choose } = user;
  await user.signIn('01011222444');
  await user.introduce();
  await field('common.name.vehicleInfo.vehiclePlateNumber').fill('55마5555');
  await choose('common.name.vehicleInfo.vehicleManufacturer', 'Brisko');
  await choose('common.name.vehicleInfo.vehicleModel', 'City');
  await choose('common.name.piiValidPeriod', '3년');
  await field('invitation.inviteCode.code').fill('friend88');

  await press(t('submit'));
  await user.read(t('complete_profile_tip'));
  await press(t('submit'));
  await user.keep('55마5555', { edit: '수정', remove: '삭제' });
});

test('TH: with a birthday and a plate in two parts', async ({ open, service }) => {
  const page = await open({ market: 'TH' });
  const user = newcomer(page, 'TH', service.client('TH').lastCode);
  const { t, press, field, list, choose } = user;
  await user.signIn('811222444');
  await user.introduce();
  await choose('common.name.gender', 'หญิง');
  await list('complete_your_info.field.birthday').click();
  await press(/^มกราคม 1990/);
  await press('1987');
  await press('มีนาคม');
  await press('14 มีนาคม 1987');
  await expect(page.getByText('1987-03-14')).toBeVisible();
  await field('common.name.postalCode').fill('10160');
  await field('common.name.vehicleInfo.vehiclePlateNumber').first().fill('ฉช');
  await field('common.name.vehicleInfo.vehiclePlateNumber').last().fill('55');
  await choose('common.name.vehicleInfo.vehicleCategory', 'รถตู้');
  await choose('register_tyre.step_one.vehicle_brand', 'Brisko');
  await choose('register_tyre.step_one.vehicle_model', 'City');

  await press(t('common.complete_profile_btn'));
  await user.keep('ฉช55', { edit: 'แก้ไข', remove: 'ลบ' });
});
