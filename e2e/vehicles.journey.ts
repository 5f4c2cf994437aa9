/*
 * Signs in new customers and completes their profile and first vehicle, with the fields that each
 * market asks for. The `newcomer` helper signs in with the SMS code from the service and fills the
 * common fields in `introduce`; the tests add the rest, submit, and mostly end by editing and
 * deleting the vehicle. Fields and lists are found by the key of their label, so the same steps
 * work in every language used here.
 */
import { expect, test } from './harness';
import { newcomer } from './people/newcomer';

test('AU: a new customer is shown what is missing, then edits and deletes the vehicle', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'AU' });
  const user = newcomer(page, 'AU', service.client('AU').lastCode);
  const { t, press, field, list, choose } = user;
  await user.signIn('0411 222 444');

  await press(t('submit'));
  await user.read(t('required_items_tip'));
  // A rejected form moves the focus to its first missing field, while others, such as the email,
  // are marked invalid.
  await expect(field('common.name.name')).toBeFocused();
  await expect(field('common.name.email')).toHaveAttribute('aria-invalid', 'true');
  await user.introduce();
  await field('common.name.postalCode').fill('2604');
  // The city isn't typed: it must follow from the postcode, here Canberra from 2604.
  await expect(field('register_tyre.step_two.city')).toHaveValue('Canberra');
  await field('common.name.vehicleInfo.vehiclePlateNumber').fill('new 42');

  await press(t('submit'));
  await user.read(t('select_vehicle_category_tip'));
  await expect(list('common.name.vehicleInfo.vehicleCategory')).toBeFocused();
  // Focus alone could leave the list outside the visible part of a long form, so its position is
  // checked too.
  await expect(list('common.name.vehicleInfo.vehicleCategory')).toBeInViewport();
  await choose('common.name.vehicleInfo.vehicleCategory', 'SUV');
  await choose('common.name.vehicleInfo.vehicleManufacturer', 'Brisko');
  await press(t('submit'));
  // The plate typed as `new 42` is expected without its space and in capitals.
  await user.editAndDeleteVehicle('NEW42', { edit: 'Edit', remove: 'Delete' });
});

test('MY: a user who leaves after the profile was saved stays signed in', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'MY' });
  const user = newcomer(page, 'MY', service.client('MY').lastCode);
  await user.signIn('012-1222 444');
  await user.introduce();
  await user.field('common.name.vehicleInfo.vehiclePlateNumber').fill('WXY1234');
  // Only the request that adds the vehicle fails. The profile is saved before it, which leaves a
  // customer without a vehicle who must still count as signed in.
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

test('KR: a profile is completed with a retention period and an invitation code', async ({
  open,
  service,
}) => {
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
  // The first press only shows a tip about the incomplete profile; the second submits it as it is.
  await press(t('submit'));
  await user.editAndDeleteVehicle('55마5555', { edit: '수정', remove: '삭제' });
});

test('TH: a profile is completed with a birthday and a two-part plate @checked', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'TH' });
  const user = newcomer(page, 'TH', service.client('TH').lastCode);
  const { t, press, field, list, choose } = user;
  await user.signIn('811222444');
  await user.introduce();
  await choose('common.name.gender', 'หญิง');
  await list('complete_your_info.field.birthday').click();
  // The calendar opens at January 1990. Pressing that heading leads to the years, then a year to
  // its months and a month to its days, giving 1987-03-14.
  await press(/^มกราคม 1990/);
  await press('1987');
  await press('มีนาคม');
  await press('14 มีนาคม 1987');
  await expect(page.getByText('1987-03-14')).toBeVisible();
  await field('common.name.postalCode').fill('10160');
  // Both parts of the plate share one label, so they are told apart by position. `ฉช` and `55`
  // become `ฉช55`, the name under which the vehicle is found below.
  await field('common.name.vehicleInfo.vehiclePlateNumber').first().fill('ฉช');
  await field('common.name.vehicleInfo.vehiclePlateNumber').last().fill('55');
  await choose('common.name.vehicleInfo.vehicleCategory', 'รถตู้');
  await choose('register_tyre.step_one.vehicle_brand', 'Brisko');
  await choose('register_tyre.step_one.vehicle_model', 'City');

  await press(t('common.complete_profile_btn'));
  await user.editAndDeleteVehicle('ฉช55', { edit: 'แก้ไข', remove: 'ลบ' });
});
