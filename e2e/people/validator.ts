/*
 * Walks a retailer through one case in the browser, from the case list to the message shown after
 * submission. The actions share one page and one market's texts, and each leaves the page on the
 * screen that the next one needs. `deal` comes first, `proveOwner` needs the code field on screen,
 * and `gather` needs the evidence step that `proveOwner` opens, with `send` after it.
 */
import { phones } from '../../backend/shared/users';
import { expect, type Market, type Page } from '../harness';
import { textsOf } from '../texts';

/** Actions of a retailer who validates a case, using the market's texts. */
export function validator(page: Page, market: Market) {
  const t = textsOf(market);
  // Playwright looks a locator up again at each use, so this is whichever dialog is last in the
  // page at that moment.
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

    /**
     * Finds a case and starts validating it. A seeded case number contains its plate's last digits.
     */
    async deal(caseNumber: string) {
      await self.openCases();
      // Characters 1 to 4 go into the search, so "A1234567" searches for "1234". The full number
      // then picks the row, since other cases may share those digits.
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
      // `all()` doesn't wait: if the dialog isn't open yet, the loop fills nothing.
      for (const field of await dialog.getByRole('textbox').all()) await field.fill(dot);
      await press(t('confirm'));
    },

    /**
     * Enters the owner's SMS code and chooses "30 Day Satisfaction", which opens the evidence step.
     */
    async proveOwner(
      lastCode: (phone: string) => Promise<string>,
      phone = phones[market].customer,
    ) {
      // The keys go to whatever has the focus, so typing must wait for the field.
      await expect(page.getByRole('textbox', { name: t('verification_code_tip') })).toBeFocused();
      await page.keyboard.type(await lastCode(phone));
      await press(t('continue'));
      await page.getByRole('radio', { name: '30 Day' }).click();
      await press(t('continue'));
    },

    /** Adds photos to the rule at index `place`, and types `entry` into each of its fields. */
    async fulfil(place: number, { photos = 1, entry = '' } = {}) {
      await rules.nth(place).click();
      for (let taken = 0; taken < photos; taken++) {
        // Listening starts before the click that opens the chooser, so the event can't be missed.
        const chooser = page.waitForEvent('filechooser');
        await dialog
          .getByRole('button')
          .filter({ hasText: `${taken}/` })
          .click();
        await press(t('MyCameraButtons.MyAlbum.name'));
        await (await chooser).setFiles('backend/evidence/examples/damage.jpg');
        // Waiting for the new preview keeps the rounds apart: the next one looks for a button
        // showing the raised count, such as "1/".
        await expect(dialog.locator('img[src^="blob:"], img[src^="data:"]')).toHaveCount(taken + 1);
      }
      // With no photos, this is the only wait before `all()` lists the fields.
      await expect(button(t('tread_depth.done'))).toBeVisible();
      for (const field of await dialog.getByRole('textbox').all()) await field.fill(entry);
      await press(t('tread_depth.done'));
    },

    async gather() {
      // In KR the later rules take only an entry, while the first still gets the default single
      // photo.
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
