/*
 * Takes a new customer from signing in to a complete profile, and on to adding, editing and
 * deleting vehicles. Markets ask for different things, so the caller names the profile fields and
 * vehicle lists to fill in, and `completeProfile` and `addVehicle` work through them in that
 * order. Both enter the vehicle with the same helper, which accepts the labels of either page.
 * Signing in is left to `visitor`, and the plates come from `counter`.
 */
import { type TextKey } from '../../src/i18n/types';
import { expect, type Market, type Page } from '../harness';
import { textsOf } from '../texts';
import { plates } from './counter';
import { visitor } from './visitor';

export type ProfileField =
  'gender' | 'birthYear' | 'birthday' | 'postalCode' | 'vehicle' | 'period';
export type VehicleList = 'category' | 'make' | 'model';

/**
 * Each list has two labels, because the profile and the vehicle page name it differently. Only one
 * of them is expected on a page at a time.
 */
const vehicleLists: Record<VehicleList, TextKey[]> = {
  category: ['common.name.vehicleInfo.vehicleCategory', 'register_tyre.step_one.vehicle_category'],
  make: ['common.name.vehicleInfo.vehicleManufacturer', 'register_tyre.step_one.vehicle_brand'],
  model: ['common.name.vehicleInfo.vehicleModel', 'register_tyre.step_one.vehicle_model'],
};

/** Actions of a customer who uses the app for the first time. */
export function newcomer(page: Page, market: Market, lastCode: (phone: string) => Promise<string>) {
  const t = textsOf(market);
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
  const field = (key: TextKey) => page.getByRole('textbox', { name: t(key) });
  const list = (key: TextKey) => page.getByRole('combobox', { name: t(key), exact: true });

  async function choose(key: TextKey, name: string) {
    await list(key).click();
    await page.getByRole('radio', { name, exact: true }).click();
  }

  /** Takes several keys, since the same list has different labels on different pages. */
  async function chooseFirst(...keys: TextKey[]) {
    // Joins the locators into one that matches any of the labels. The click needs exactly one
    // match, so a page showing two of them would fail.
    await keys
      .map(list)
      .reduce((one, other) => one.or(other))
      .click();
    await page.getByRole('radio').first().click();
  }

  async function enterVehicle(lists: VehicleList[]) {
    const parts = field('common.name.vehicleInfo.vehiclePlateNumber').or(
      field('register_tyre.step_one.vehicle_plate_number'),
    );
    // Fills one field for each part of the plate, so TW and TH use two fields and the others one.
    for (const [part, text] of plates[market].entries()) await parts.nth(part).fill(text);
    for (const name of lists) await chooseFirst(...vehicleLists[name]);
  }

  /** Expects a prompt with this message, and closes it. */
  async function read(message: string) {
    // The text is checked before Escape closes the prompt, which also waits for the prompt to
    // open.
    await expect(page.getByRole('alertdialog')).toContainText(message);
    await page.keyboard.press('Escape');
  }

  async function introduce() {
    await field('common.name.name').fill('Ann Lee');
    await field('common.name.email').fill('ann@example.com');
  }

  return {
    t,
    press,
    field,
    list,
    choose,
    read,
    signIn: (phone: string) => visitor(page, market, lastCode).signIn('consumer', phone),
    introduce,
    async completeProfile(fields: ProfileField[], lists: VehicleList[]) {
      // These are functions, so nothing is entered until the loop below calls the ones asked for.
      // The Record type makes the compiler insist on an entry for each ProfileField.
      const enter: Record<ProfileField, () => Promise<void>> = {
        gender: () => chooseFirst('common.name.gender'),
        birthYear: () => chooseFirst('common.name.birth_year'),
        async birthday() {
          await list('complete_your_info.field.birthday').click();
          // Picks the 14th of the month that the calendar opens with. The space keeps the pattern
          // to the whole number.
          await press(/^14 /);
        },
        postalCode: () => field('common.name.postalCode').fill(market === 'TW' ? '100' : '10110'),
        vehicle: () => enterVehicle(lists),
        period: () => chooseFirst('common.name.piiValidPeriod'),
      };
      await introduce();
      for (const name of fields) await enter[name]();
      const submit = () =>
        press(t(['TW', 'TH'].includes(market) ? 'common.complete_profile_btn' : 'submit'));
      await submit();
      // In KR the first submit only brings up a tip. Once it's closed, the second submit sends the
      // profile.
      if (market !== 'KR') return;
      await read(t('complete_profile_tip'));
      await submit();
    },
    /** Starts and ends on the list of vehicles. */
    async addVehicle(lists: VehicleList[]) {
      await press(t('add_vehicle'));
      await enterVehicle(lists);
      await press(t('confirm'));
    },
    /**
     * Starts on the home screen: finds the vehicle in the list, changes its make and deletes it.
     */
    async editAndDeleteVehicle(plate: string, labels: { edit: string; remove: string }) {
      await page.getByText(t('homeindex.bottom_bar.profile'), { exact: true }).click();
      await press(t('my_profile.registered_vechile'));
      await press(plate);
      // The vehicle must have the make Brisko beforehand, so that the change to Velta below can be
      // seen.
      await expect(page.getByText('Brisko', { exact: true })).toBeVisible();

      // The button's name is the label, a space and the plate, such as "Edit NEW123", which
      // singles out one vehicle in the list.
      await press(`${labels.edit} ${plate}`);
      await choose('register_tyre.step_one.vehicle_brand', 'Velta');
      await choose('register_tyre.step_one.vehicle_model', 'Arc');
      await press(t('confirm'));
      // After saving, the row must still be open, or its new make wouldn't be visible for the next
      // check.
      await expect(page.getByRole('button', { name: plate, expanded: true })).toBeVisible();
      await expect(page.getByText('Velta', { exact: true })).toBeVisible();

      await press(`${labels.remove} ${plate}`);
      await press(t('common.ok'));
      // Expects an empty list, so the deleted vehicle must have been the only one.
      await expect(page.getByText(t('no_data'), { exact: true })).toBeVisible();
    },
  };
}
