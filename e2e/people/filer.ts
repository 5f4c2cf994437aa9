/*
 * Gives journeys that file a case the steps they share: opening the registrations, finding a
 * vehicle by its plate and ticking a wheel.
 */
import { expect, type Market, type Page } from '../harness';
import { textsOf } from '../texts';

/** Actions of a user who files a case from the home screen, using the market's texts. */
export function filer(page: Page, market: Market) {
  const t = textsOf(market);
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const press = (name: string) => button(name).first().click();
  return {
    t,
    button,
    press,
    openList: () => page.getByRole('button', { name: t('homeindex.my_registration') }).click(),
    async openVehicle(plate: string) {
      await page.getByRole('searchbox').fill(plate);
      await page.keyboard.press('Enter');
      // Waits until the search has left one collapsed row, so that the press opens the vehicle
      // searched for and not a row of the unfiltered list.
      await expect(page.getByRole('button', { expanded: false })).toHaveCount(1);
      await press(plate);
    },
    tickWheel: () =>
      page.getByRole('checkbox', { name: t('register_tyre.step_three.cartyre.FL') }).click(),
  };
}
