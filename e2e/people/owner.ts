import { expect, type Market, type Page } from '../harness';
import { textsOf } from '../texts';
import { counter } from './counter';

/** Matches a retailer's row once the position is known: the name, then the distance. */
const withDistance = /^[^,]+, [\d.]+[^\s\d,-]+,/;

/** Actions of an owner who registers tyres: like `counter`, but picks a vehicle and a retailer. */
export function owner(page: Page, market: Market) {
  const t = textsOf(market);
  const self = counter(page, market);
  return {
    ...self,
    t,

    async enterTyres() {
      await page.getByRole('combobox').click();
      await page.getByRole('radio').first().click();
      await self.enterSet();
    },

    async chooseRetailer(way: 'scan' | 'search' | 'near') {
      await self.press(t(`select_retailer.${way}`));
      if (way !== 'scan') await page.getByRole('button', { name: withDistance }).first().click();
      await expect(page).toHaveURL(/ConsumerRegister/);
      await expect(page.getByText('–', { exact: true })).toHaveCount(0);
    },

    async confirm() {
      await self.press(t('confirm'));
      await expect(page).toHaveURL(/ConsumerRegisterSuccess$/);
      await expect(
        page.getByText(t('register_tyre.registration_success.valid')).first(),
      ).toBeVisible();
    },
  };
}
