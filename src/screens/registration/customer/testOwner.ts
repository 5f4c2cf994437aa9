/*
 * Drives the customer's tyre registration wizard in tests by pressing and typing what a customer
 * would. `openWizard` opens the market's screen and returns one object with the app's own tools
 * and helpers that fill in the steps; what these press depends on the market's entry in
 * `customerWizards`. A test can fill in a single step, or run the steps in order: tyres, purchase,
 * then the retailer. What the wizard sent is read back from the app's recorded requests.
 */
import { registrationDrafts } from '@/api/registration';
import { type CustomerDraft, type RegisterOwnTyres } from '@/contract/registration';
import { openCustomerWizard } from '@/flow/openRegistration';
import { t } from '@/i18n';
import { type Market } from '@/services/markets';
import { type RouteName } from '@/services/routes';
import { actAndSettle, chooseToday, enter, openScreen, press, screen, type Start } from '@/testing';

import { customerWizards } from './markets';

/** The plate of the first test customer's vehicle that has complete data. */
export const plates: Record<Market, string> = {
  AU: 'ABC12D',
  IN: 'DL3CAB1234',
  MY: 'WXY1234',
  JP: '品川300あ1234',
  TW: 'ABC1234',
  KR: '12가3456',
  TH: 'กข1234',
};

export const next = () => press('Continue');
export const confirm = () => press('Confirm');
/**
 * `queryAllByText` returns an empty list instead of throwing, so this can also assert that a text
 * is absent, and it copes with a text that appears twice.
 */
export const showsText = (key: Parameters<typeof t>[0]) => screen.queryAllByText(t(key)).length > 0;

/** Opens the market's wizard as a customer, in English, and returns helpers to drive it. */
export async function openWizard(market: Market, start: Start = {}) {
  const route =
    market === 'IN' ? 'INConsumerRegisterPLT' : (`${market}ConsumerRegisterTyres` as const);
  const also: RouteName[] = [route];
  // `start` comes last, so a test can replace the role, the language or the `also` list.
  const app = await openScreen(route, { as: 'customer', language: 'en', also, ...start });
  const { tyres: step, purchase } = customerWizards[market];

  // The helpers refer to `owner` rather than `this`, so they still work when destructured.
  const owner = {
    ...app,
    registrations: () => app.sent<RegisterOwnTyres>('register/tyre').filter(({ body }) => body),
    drafts: () => app.sent<CustomerDraft>('save/draft').map(({ body }) => body),

    openVehicles: () => press(/Select \/ add a vehicle|Select vehicle category/, 'combobox'),

    async chooseVehicle(plate: string | RegExp = plates[market]) {
      await owner.openVehicles();
      await press(plate, 'radio');
    },

    // Tyre 1 has to come first where serial numbers aren't entered: it is picked by pattern and
    // size, and tyre 2 then copies it.
    async addTyre(place: 1 | 2) {
      const wheel = place === 1 ? /^Front Left/ : /^Rear Left/;
      await press(step.shownAs === 'wheels' ? wheel : 'Manually Input');
      // Gives 1000000001 and 1000000002, so the two tyres don't share a serial number.
      if (step.entry.serial !== 'none') enter('Serial Number', `100000000${place}`);
      else if (place === 2) await press(t('register_tyre.step_two.copy_tips'));
      else {
        await press(/Pattern/, 'combobox');
        await press('TOURO GT', 'radio');
        await press(/Section/, 'combobox');
        for (const size of ['205', '55', '16']) await press(size, 'radio');
        await press('Confirm');
      }
      if (market === 'MY') await press(/^Take a photo/);
      await press('Done');
    },

    async enterTyres() {
      await owner.chooseVehicle();
      if (step.mileage !== 'none') enter('Mileage', '13910');
      if (step.mileagePhoto) await press(/^Take a photo/);
      await owner.addTyre(1);
      await owner.addTyre(2);
    },

    async enterPurchase() {
      await chooseToday(/Date of Purchase/);
      await press(/^Take a photo/);
      if (purchase.invoiceNumber) enter(/Invoice Number/, 'INV-7');
      enter('Remark', 'Spare in the boot');
    },

    /** Scans a dealer code. The default retailer's `displayName` differs from its `name`. */
    async scanRetailer(code = '200003') {
      app.camera.willScan(code);
      await press(t('select_retailer.scan'));
    },

    /** Fills in every step, but doesn't press Confirm. */
    async enterAll() {
      await owner.enterTyres();
      await next();
      await owner.enterPurchase();
      await next();
      await owner.scanRetailer();
    },

    /** Saves a draft, goes to the home screen and reopens the draft as the draft list would. */
    async leaveAndResume() {
      await press('Save as draft');
      await press('OK');
      // The first draft in the service's list is reopened, so a test that saved several gets
      // whichever comes first.
      const [row] = await owner.savedDrafts();
      await actAndSettle(() => openCustomerWizard(row));
    },

    savedDrafts: async () => (await registrationDrafts('').load(0)).result,
  };
  return owner;
}
