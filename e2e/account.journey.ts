/*
 * Runs browser journeys through sign-in and the account pages: changing a profile, adding an
 * employee, switching the language and deleting an account. `user` binds a page to one market's
 * texts, so the tests can find buttons by text key, and it gets SMS codes from the function it is
 * given. `enterCode` presses the send button itself, so the phone number must be filled in before
 * it is called.
 */
import { phones } from '../backend/shared/users';
import { marketTable } from '../src/services/marketTable';
import { expect, type Market, type Page, test } from './harness';
import { textsOf } from './texts';

/** Actions of a user in a market. `codeOf` returns the last SMS code sent to a number. */
function user(page: Page, market: Market, codeOf: (phone: string) => Promise<string>) {
  const t = textsOf(market);
  // Without `exact`, Playwright also accepts longer names that contain this one.
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  const tab = (name: string) => page.getByRole('tab', { name }).click();
  async function enterCode(phone: string) {
    await press(t('sign_in.send'));
    // The code is typed on the keyboard, not filled into a field, so the keys would go elsewhere
    // if the focus hadn't arrived yet.
    await expect(page.getByLabel(t('verification_code_tip'))).toBeFocused();
    await page.keyboard.type(await codeOf(phone));
  }
  return {
    t,
    press,
    field,
    tab,
    enterCode,
    openProfile: () => tab(t('homeindex.bottom_bar.profile')),
    async signIn(side: 'consumer' | 'retailer', phone: string) {
      await press(t(`splash.${side}`));
      // A customer's number field is found by its placeholder: the market's example number, or a
      // general text where the market has none. The retailer's field has a text of its own.
      const example = marketTable[market].mobileExample ?? t('sign_in.enter_mobile');
      await page
        .getByPlaceholder(side === 'consumer' ? example : t('sign_in.retailer_enter_mobile'))
        .fill(phone);
      for (const place of [0, 1]) await page.getByRole('checkbox').nth(place).press('Space');
      await enterCode(phone);
      await press(t('sign_in.sign'));
    },
  };
}

for (const [market, phone] of [
  ['AU', '411222333'],
  ['TW', '911222333'],
] as const) {
  test(`${market}: a customer changes name and number`, async ({ open, service }) => {
    const page = await open({ market, as: 'customer' });
    const { t, press, field, enterCode, openProfile } = user(
      page,
      market,
      service.client(market).lastCode,
    );
    await press(t('splash.get_started'));
    await openProfile();
    await press(t('common.edit'));
    await field(t('change_your_info.name')).fill('Sam Lee');
    await field(t('change_your_info.mobile')).fill(phone);
    await enterCode(phone);
    // The TW form also asks for a gender and a birth year.
    if (market === 'TW') {
      await page.getByRole('combobox', { name: t('common.name.gender') }).click();
      await page.getByText('女士').click();
      await page.getByRole('combobox', { name: t('common.name.birth_year') }).click();
      // The year is counted back from today, so the test doesn't depend on when it runs: in 2030
      // it picks 2027.
      await page.getByText(String(new Date().getFullYear() - 3)).click();
    }
    await press(t('change_your_info.done'));
    // The number is shown with its dialling code, as in "+61 411222333" for AU.
    await expect(page.getByText(`${marketTable[market].dialingCode} ${phone}`)).toBeVisible();
    await expect(page.getByText('Sam Lee')).toBeVisible();
  });
}

test('a retailer adds an employee and signs out; the employee sees none of the retailer’s data @checked', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'AU', as: 'retailer' });
  const { t, press, field, enterCode, openProfile, signIn } = user(
    page,
    'AU',
    service.client('AU').lastCode,
  );
  await press(t('splash.get_started'));
  await press(t('sub_account.title'));
  await press(t('create_sub_account.title'));
  await field('Name').fill('Sam Lee');
  await field('Mobile').fill('411222333');
  await enterCode('411222333');
  await press(t('confirm'));
  await expect(page.getByRole('button', { name: 'Edit, Sam Lee' })).toBeVisible();

  await page.goBack();
  await openProfile();
  // This and the name below prove that the retailer's data can be seen before signing out. Without
  // them, its absence for the employee would show little.
  await expect(page.getByText('12,480')).toBeVisible();
  await press(t('my_profile.settings'));
  await expect(page.getByText('Megan Walsh')).toBeVisible();
  await press(t('my_profile.log_out'));
  await expect(page.getByRole('button', { name: t('splash.retailer') })).toBeVisible();
  // The saved state lists the origins that have local storage, so an empty list means that signing
  // out left nothing there.
  expect((await page.context().storageState()).origins).toEqual([]);

  await signIn('retailer', '411222333');
  await openProfile();
  // Waits for the employee's own profile first, because a count of 0 would also pass on a page
  // that hasn't loaded.
  await expect(page.getByText('+61 411222333')).toBeVisible();
  await expect(page.getByText(/Megan Walsh|12,480/)).toHaveCount(0);
  await press(`${t('my_profile.my_qr_code')}, 100100`);
  // Hidden matches are left out, since the check fails if the text is found more than once.
  await expect(page.getByText('Kingston Tyre & Auto').filter({ visible: true })).toBeVisible();
});

test('JP: the language is changed to English, survives a restart, and is changed back', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'JP', as: 'customer' });
  const { t, press, tab } = user(page, 'JP', service.client('JP').lastCode);
  // The English texts come from another market, as `t` holds the Japanese ones.
  const english = textsOf('IN');
  // Each round starts in the language that the previous one ended with. The second round finds the
  // start button by its English name after the reload, which proves that the choice was kept; the
  // last check does the same for Japanese.
  for (const [before, language, after] of [
    [t, 'English', english],
    [english, '日本語', t],
  ] as const) {
    await press(before('splash.get_started'));
    await tab(before('homeindex.bottom_bar.profile'));
    await press(before('my_profile.settings'));
    await press(before('setting.language'));
    await page.getByRole('radio', { name: language }).click();
    // The selected home tab shows that the change has been applied, so the reload can't come too
    // early.
    await expect(
      page.getByRole('tab', { name: after('homeindex.bottom_bar.home'), selected: true }),
    ).toBeVisible();
    await page.reload();
  }
  await expect(page.getByRole('button', { name: t('splash.get_started') })).toBeVisible();
});

test('TH: a customer reads the policy, deletes the account, and is a new user at the next sign-in @checked', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'TH', as: 'customer' });
  const { t, press, enterCode, openProfile, signIn } = user(
    page,
    'TH',
    service.client('TH').lastCode,
  );
  await press(t('splash.get_started'));
  await openProfile();
  await press(t('my_profile.about_marvek_RALLO'));
  await press(t('about_marvek_rallo.privacy_policy'));
  await expect(page.frameLocator('iframe').getByRole('heading')).toHaveText('นโยบายความเป็นส่วนตัว');
  await page.goBack();
  // Waits until the policy has closed, so that the second Back leaves the page beneath it.
  await expect(page.locator('iframe')).toHaveCount(0);
  await page.goBack();

  await press(t('my_profile.settings'));
  await press(t('setting.account_cancellation'));
  await press(t('accountCancellationDetails.continue'));
  await enterCode(phones.TH.customer);
  await press(t('submit'));
  await press(t('common.ok'));
  await signIn('consumer', phones.TH.customer);
  // The same number now leads to the form for a new customer's details, so the old account is
  // gone.
  await expect(page).toHaveURL(/THCompleteInfo$/);
});
