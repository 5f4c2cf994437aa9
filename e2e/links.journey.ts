/*
 * Checks that the buttons on the home and profile tabs lead to the right routes, for each market
 * and for three roles. linksOf builds the expected pairs of name and route from the market's texts
 * and settings, and the test clicks them one after another. Each round starts and ends on the same
 * tab, so a page that fails to return there also breaks the links after it.
 */
import { marketTable } from '../src/services/marketTable';
import { expect, type Market, markets, test } from './harness';
import { labelsOf, textsOf } from './texts';

type Role = 'customer' | 'retailer' | 'employee';

/** The start of a button's name and the route that it opens, or false if the button is absent. */
type Link = [name: string, route: string] | false;

function linksOf(market: Market, role: Role): Record<'home' | 'profile', Link[]> {
  const t = textsOf(market);
  const label = labelsOf(market);
  const { normalWarranty } = marketTable[market];
  const IN = market === 'IN';
  const customer = role === 'customer';
  // Most customer routes have their own prefix. For AU a customer gets AUConsumerRegisterTyres,
  // while a retailer or an employee gets AURegistrationTyre.
  const own = customer ? `${market}Consumer` : market;
  // Only the customer route in IN carries a market prefix. For the other two roles, the market's
  // normalWarranty setting decides between a shared list and one per market, such as
  // AUMyCasesRetailer.
  const cases = customer
    ? `${IN ? 'IN' : ''}ConsumerMyCases`
    : normalWarranty
      ? 'NWRetailerCaseList'
      : `${market}MyCasesRetailer`;
  const settings: Link[] = [
    [t('my_profile.about_marvek_RALLO'), 'ConsumerAboutMarvekRallo'],
    [t('my_profile.settings'), 'Settings'],
  ];
  const ofRole: Record<Role, Link[]> = {
    customer: [
      [t('common.edit'), `${own}ChangeYourInfo`],
      [t('my_profile.coupon'), 'ConsumerCoupon'],
      [t('my_profile.registered_vechile'), 'ConsumerVehicleInfo'],
      ['Service Card', 'ConsumerServiceCardList'],
      ...settings,
    ],
    retailer: [[t('my_profile.settings'), 'MyProfile']],
    employee: [
      [t('my_profile.edit'), 'ChangeYourInfo'],
      [t('my_profile.my_qr_code'), 'MyQRCode'],
      ...settings,
    ],
  };
  // A condition that doesn't hold leaves false in the array, and the test filters those entries
  // out before it destructures them.
  return {
    home: [
      !IN && [
        t('homeindex.tyre_registration'),
        customer ? `${own}RegisterTyres` : `${own}RegistrationTyre`,
      ],
      IN && [t('in_homeindex.register_PLT'), `${own}RegisterPLT`],
      IN && [t('in_homeindex.register_TT'), `${own}RegisterTT`],
      !IN && [t('homeindex.file_case'), `${own}MyRegistartions`],
      [t('homeindex.my_registration'), `${own}MyRegistartions`],
      [t('homeindex.my_cases'), cases],
      [label('newMessages'), 'MailList'],
      role === 'retailer' && [t('sub_account.title'), 'MyEmployee'],
      !customer && !IN && [label('serviceCards'), 'RetailerServiceCardList'],
    ],
    profile: [
      ...ofRole[role],
      [t('feedback'), 'ConsumerFeedback'],
      !customer &&
        Boolean(normalWarranty) && [t('normal_warranty.header_title'), 'NWRegisterTyres'],
    ],
  };
}

for (const market of markets) {
  test(`${market}: every tile and row of the tabs opens its page, and the back arrow returns`, async ({
    open,
  }) => {
    // This triples the timeout, because one test goes through the links of all three roles.
    test.slow();
    const t = textsOf(market);
    for (const role of ['customer', 'retailer', 'employee'] as const) {
      const page = await open({ market, as: role });
      await page.getByRole('button', { name: t('splash.get_started') }).click();
      for (const name of ['home', 'profile'] as const) {
        const tab = page.getByRole('tab', { name: t(`homeindex.bottom_bar.${name}`) });
        await tab.click();
        for (const [link, route] of linksOf(market, role)[name].filter((each) => each !== false)) {
          await test.step(`${role}: ${link}`, async () => {
            // The accessible name may go on after a comma, so the pattern accepts the text alone
            // or followed by a comma, but not a longer word that merely starts the same.
            await page.getByRole('button', { name: new RegExp(`^${link}(,|$)`) }).click();
            await expect(page).toHaveURL(new RegExp(`/${route}$`, 'i'));
            await page.getByRole('button', { name: labelsOf(market)('back'), exact: true }).click();
            // The next link is looked for on this tab, so the arrow must have led back to it and
            // not just to any page.
            await expect(tab).toHaveAttribute('aria-selected', 'true');
          });
        }
      }
    }
  });
}
