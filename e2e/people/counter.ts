/*
 * Registers tyres as a retailer at the counter, with one set of actions for all markets. `counter`
 * works out the market's flags once, and its methods use them to skip or swap fields, so the same
 * sequence fits each form. `register` runs the wizard from the start page, and `registerForKnown`
 * runs it from the home screen for a customer on file. Methods call each other through `self`, so
 * they keep working when destructured. The code for the consent is read through the `lastCode`
 * callback that the caller passes.
 */
import { phones } from '../../backend/shared/users';
import { topButton } from '../buttons';
import { expect, type Market, type Page } from '../harness';
import { textsOf } from '../texts';

const picture = (name: string) => `assets/images/consumer/registration/${name}_example.jpg`;

/** A plate that isn't on file. In TW and TH it has two parts. */
export const plates: Record<Market, string[]> = {
  AU: ['NEW123'],
  IN: ['GJ01ZZ0001'],
  MY: ['NEW1234'],
  JP: ['大阪500え1111'],
  TW: ['NEW', '1111'],
  KR: ['55마5555'],
  TH: ['ฉช', '5555'],
};

/**
 * Swaps the last digit for 8, so the number keeps its length and form. It's new only as long as
 * the customer's own number doesn't end in 8.
 */
export const newPhone = (market: Market) => phones[market].customer.replace(/.$/, '8');

/** Actions of a retailer who registers tyres at the counter, using the market's texts. */
export function counter(page: Page, market: Market) {
  const t = textsOf(market);
  // The object has one key, so the flag of the current market is true and the others are
  // undefined. TW has no flag here and is compared by name.
  const { JP, IN, KR, MY, AU, TH } = { [market]: true } as Partial<Record<Market, true>>;
  const button = (name: string) => topButton(page, name);
  const press = (name: string) => button(name).click();
  // Without an option, the first entry is taken. An option matches as part of the entry's text,
  // and the first match wins.
  const choose = async (field: string, option?: string) => {
    await page.getByRole('combobox', { name: field }).click();
    const options = page.getByRole('radio');
    await (option ? options.filter({ hasText: option }) : options).first().click();
  };
  // The button's name holds some words, a colon and the field, so the pattern leaves out the
  // words. The button disappears once the photo is in place, and waiting for that keeps the next
  // step from coming too early.
  const photograph = async (field: string, file: string) => {
    const chooser = page.waitForEvent('filechooser');
    await page
      .getByRole('button', { name: `: ${field}` })
      .last()
      .click();
    await press(t('MyCameraButtons.MyAlbum.name'));
    await (await chooser).setFiles(picture(file));
    await expect(page.getByRole('button', { name: `: ${field}` })).toBeHidden();
  };

  const customerName = page.getByLabel(
    t(`register_tyre.step_two.${MY ? 'customer_name' : 'name'}`),
    { exact: true },
  );

  const self = {
    press,
    next: () => press(t('register_tyre.continue')),

    async open() {
      await press(t('splash.get_started'));
      await self.openWizard();
    },

    openWizard: () => press(t(IN ? 'in_homeindex.register_PLT' : 'homeindex.tyre_registration')),

    // Each part goes into its own field: TW fills "NEW" and "1111", while AU fills a single one.
    async enterPlate(parts = plates[market]) {
      const fields = page.getByLabel(t('register_tyre.step_one.vehicle_plate_number'));
      for (const [part, text] of parts.entries()) await fields.nth(part).fill(text);
    },

    async enterVehicle() {
      await self.enterPlate();
      // The two conditions overlap: AU and IN have only a category, TH has a category, make and
      // model, and the other markets have make and model.
      if (AU || IN || TH) await choose(t('register_tyre.step_one.vehicle_category'));
      if (!AU && !IN) {
        await choose(t('register_tyre.step_one.vehicle_brand'), 'Kasaro');
        await choose(t('register_tyre.step_one.vehicle_model'), 'Miyo');
      }
      await self.next();
    },

    // TW and JP have no mileage to enter here. Of the others, MY and TH take the number without a
    // photo.
    async enterMileage() {
      if (market === 'TW' || JP) return;
      await page.getByLabel(t('register_tyre.step_three.mileage'), { exact: true }).fill('13910');
      if (AU || IN || KR) await photograph(t('register_tyre.step_three.mileage_photo'), 'mileage');
    },

    // `wheel` counts only in AU, IN and JP, where a place on the car is pressed. The others add
    // tyres with a button. JP picks a pattern and a size and ignores `serialNumber`.
    async enterTyre(serialNumber: string, wheel: 'FL' | 'FR' = 'FL') {
      if (AU || IN || JP) {
        const place = t(`register_tyre.step_three.cartyre.${wheel}`);
        await page.getByRole('button', { name: place }).click();
      } else await press(t('register_tyre.add_tyre.add_more'));
      if (JP) {
        await choose(t('register_tyre.step_three.cartyre.pattern'), 'TOURO GT');
        await page
          .getByRole('combobox', { name: t('register_tyre.step_three.cartyre.SAR.section') })
          .click();
        // The list is opened once and takes the three parts in turn. The exact match keeps "55"
        // from also matching an entry such as "155".
        for (const size of ['205', '55', '16'])
          await page.getByRole('radio', { name: size, exact: true }).click();
        await press(t('confirm'));
      } else {
        const serial = page.getByLabel(t('register_tyre.step_three.cartyre.serial_number'), {
          exact: true,
        });
        await serial.fill(serialNumber);
      }
      if (MY) await photograph(t('consumer_register_tyre.serial_number_photo'), 'mileage');
      await press(t('register_tyre.step_three.cartyre.done'));
      // A tyre added next must not start while this form is still closing.
      await expect(button(t('register_tyre.step_three.cartyre.done'))).toBeHidden();
    },

    /** Enters the mileage and one tyre, or two in TH and TW. */
    async enterSet() {
      await self.enterMileage();
      await self.enterTyre('1000000001');
      if (TH || market === 'TW') await self.enterTyre('1000000002');
    },

    async enterPurchase(day = new Date()) {
      await page
        .getByRole('combobox', { name: t('register_tyre.step_four.purchase_date') })
        .click();
      // The day may come first or after other text, but not right after a digit. For the 5th, "5
      // March" and "3月5日" match, while "15日" doesn't.
      await page
        .getByRole('button', { name: new RegExp(`(^|\\D)${day.getDate()}( |日|일)`) })
        .click();
      if (!JP) await photograph(t('register_tyre.step_four.purchase_proof'), 'purchase_proof');
      if (IN) await page.getByLabel(t('register_tyre.step_four.invoice_number')).fill('INV-1');
      await self.next();
    },

    async enterCustomer(lastCode: () => Promise<string>) {
      await customerName.fill('Kim');
      if (IN || TH) {
        await page
          .getByLabel(t('register_tyre.step_two.postal_code'))
          .fill(TH ? '10110' : '110001');
        await page.getByLabel(t('register_tyre.step_two.address')).fill('Main Road 1');
        // Nothing here types the city. The form fills it in from the postal code, so the test
        // waits for it before going on.
        await expect(page.getByLabel(t('register_tyre.step_two.city'))).not.toBeEmpty();
      }
      await page.getByLabel(t('register_tyre.step_two.mobile')).fill(newPhone(market));
      await self.getConsent(lastCode);
    },

    async getConsent(lastCode: () => Promise<string>) {
      // `all` doesn't wait, so the boxes must already be on the page. They are ticked before the
      // code is requested.
      for (const box of await page.getByRole('checkbox').all()) {
        await box.click({ position: { x: 12, y: 12 } });
      }
      // JP needs the ticks only, and no code is sent.
      if (JP) return;
      await press(t(`register_tyre.step_two.${market === 'TW' || TH ? 'sendToConsumer' : 'send'}`));
      const code = page.getByLabel(t('verification_code_tip'));
      await expect(code).toBeFocused();
      // The code is fetched only after sending has moved the focus to its field. Fetched earlier,
      // it could be missing or belong to a former registration.
      await code.fill(await lastCode());
    },

    /** Goes through a whole registration, from the start page to the success page. */
    async register(lastCode: () => Promise<string>) {
      await self.open();
      await self.enterVehicle();
      await self.enterSet();
      await self.next();
      await self.enterPurchase();
      await self.enterCustomer(lastCode);
      await self.next();
      await expect(page).toHaveURL(/RegisterSuccess$/);
    },

    /**
     * Registers from the home screen for a plate on file, so vehicle and customer are prefilled.
     */
    async registerForKnown(name: string, lastCode: () => Promise<string>) {
      // Starts on the home screen, so it leaves out the start page that `open` would go through.
      // The default plate is used, so it must have been registered before.
      await self.openWizard();
      await self.enterPlate();
      await self.next();
      await self.enterSet();
      await self.next();
      await self.enterPurchase();
      // `name` has to be the one stored for this plate. The check also waits for the prefilling to
      // finish before consent is given.
      await expect(customerName).toHaveValue(name);
      // TH's profile has no address, so it isn't prefilled.
      if (TH) await page.getByLabel(t('register_tyre.step_two.address')).fill('Main Road 1');
      await self.getConsent(lastCode);
      await self.next();
      await expect(page).toHaveURL(/RegisterSuccess$/);
    },
  };
  return self;
}
