import { marketTable } from '../../src/services/marketTable';
import { expect, type Market, type Page } from '../harness';
import { textsOf } from '../texts';

/** Actions for signing in and out. `lastCode` returns the last SMS code sent to a number. */
export function visitor(page: Page, market: Market, lastCode: (phone: string) => Promise<string>) {
  const t = textsOf(market);
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const openTab = (tab: 'home' | 'location' | 'profile') =>
    page.getByRole('tab', { name: t(`homeindex.bottom_bar.${tab}`) }).click();

  return {
    openTab,

    async signIn(side: 'consumer' | 'retailer', phone: string) {
      await button(t(`splash.${side}`)).click();
      const example = marketTable[market].mobileExample ?? t('sign_in.enter_mobile');
      const field = page.getByPlaceholder(
        side === 'consumer' ? example : t('sign_in.retailer_enter_mobile'),
      );
      await field.fill(phone);
      for (const box of await page.getByRole('checkbox').all()) await box.press('Space');
      await button(t(market === 'KR' ? 'sign_in.send_kr' : 'sign_in.send')).click();
      await expect(page.getByRole('textbox', { name: t('verification_code_tip') })).toBeFocused();
      // The field has put the number into the service's format.
      await page.keyboard.type(await lastCode(await field.inputValue()));
      await page.keyboard.press('Enter');
    },

    /** A retailer's third tab shows their points, so "Log Out" is behind its settings button. */
    async signOut(side: 'consumer' | 'retailer') {
      await openTab('profile');
      if (side === 'retailer') await button(t('my_profile.settings')).click();
      await button(t('my_profile.log_out')).click();
      await expect(button(t('splash.retailer'))).toBeVisible();
    },
  };
}
