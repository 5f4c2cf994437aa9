/*
 * Follows users from the splash page to the home page and on to what its buttons open: articles,
 * registration, the store and invitations. The journeys look up labels with `textsOf` for their
 * market and press most buttons through `topButton`. They mostly end by checking the route, which
 * shows that a dialog or a drag hasn't blocked the way or opened something else.
 */
import { topButton } from './buttons';
import { expect, test } from './harness';
import { textsOf } from './texts';

test('a retailer reads an article and returns to an unchanged home', async ({ open }) => {
  const t = textsOf('AU');
  const page = await open({ market: 'AU', as: 'retailer' });
  await topButton(page, t('splash.get_started')).click();
  await page
    .getByRole('button', { name: `${t('read_more')}: New tyres, covered` })
    .last()
    .click();
  // Page locators don't look inside iframes, so the article's heading needs a frame locator.
  await expect(page.frameLocator('iframe').getByRole('heading')).toHaveText('New tyres, covered');
  await page.goBack();
  await expect(page.getByRole('button', { name: /^My Registrations, \d+$/ })).toBeVisible();
  await topButton(page, t('homeindex.tyre_registration')).click();
  await expect(page).toHaveURL(/AuRegistrationTyre$/);
});

test('a warned retailer postpones the upgrade and continues after the warning', async ({
  open,
}) => {
  const t = textsOf('KR');
  const page = await open({ market: 'KR', as: 'warnedRetailer' });
  await topButton(page, t('splash.get_started')).click();

  const upgrade = page.getByRole('dialog');
  // The version and the title are separate texts without a space between them in the DOM, so they
  // are compared as one string.
  await expect(upgrade).toContainText(`V1.1.0${t('upgrade.title')}`);
  // The wait starts before the click, or the popup could be missed. It isn't awaited yet, since it
  // would then block the click that opens the popup.
  const store = page.waitForEvent('popup');
  await upgrade.getByRole('button', { name: t('upgrade.btn_text') }).click();
  await expect((await store).getByRole('heading')).toHaveText('Marvek Rallo 1.1.0');
  await upgrade.getByRole('button', { name: '닫기' }).click();

  await topButton(page, t('homeindex.tyre_registration')).click();
  await expect(page.getByRole('alertdialog')).toContainText(t('three_strike.tips.first-strike'));
  await topButton(page, t('common.ok')).click();
  await expect(page).toHaveURL(/KRRegistrationTyre$/);
  await page.goBack();
  await expect(topButton(page, t('homeindex.tyre_registration'))).toBeVisible();
  // `upgrade` is looked up anew each time, so this fails if any visible dialog has come back with
  // the home page.
  await expect(upgrade).toBeHidden();
});

test('a customer links a mobile number before registering tyres', async ({ open, service }) => {
  const t = textsOf('KR');
  const page = await open({ market: 'KR', as: 'customer' });
  // Simulates a sign-in without a mobile number.
  await page.evaluate(() => {
    const record = JSON.parse(localStorage.getItem('accountInfo') ?? '');
    // The session token has its own storage key, so the user stays signed in without a number.
    delete record.customer.phone;
    localStorage.setItem('accountInfo', JSON.stringify(record));
  });
  // The app has to start again to read the changed record. A reload keeps it, because the harness
  // fills the storage only when it creates the context.
  await page.reload();
  await topButton(page, t('splash.get_started')).click();
  await topButton(page, t('homeindex.tyre_registration')).click();

  const dialog = page.getByRole('dialog').first();
  const phone = '01033334444';
  await dialog.getByPlaceholder(t('name_input_placeholder')).fill('이서연');
  await dialog.getByPlaceholder(t('email_input_placeholder')).fill('seoyeon@example.com');
  await dialog.getByLabel(t('register_tyre.step_two.mobile')).fill(phone);
  await dialog.getByRole('button', { name: t('register_tyre.step_two.send') }).click();
  // Two digits in the button's name show that the countdown is running. It can start before the
  // request arrives, which is why `lastCode` polls.
  await expect(dialog.getByRole('button', { name: /\d\d/ })).toBeVisible();
  await dialog
    .getByLabel(t('verification_code_tip'))
    .fill(await service.client('KR').lastCode(phone));
  await dialog.getByRole('combobox').click();
  // The option is looked up on the whole page, so it is found even if the list opens outside the
  // dialog.
  await page.getByText('3년').click();
  await topButton(page, t('confirm')).click();
  await expect(dialog).toBeHidden();
  // The same button that opened the dialog must now lead straight to registration.
  await topButton(page, t('homeindex.tyre_registration')).click();
  await expect(page).toHaveURL(/KRConsumerRegisterTyres$/);
});

test('a truck tyre is registered from a button of its own in IN', async ({ open }) => {
  const t = textsOf('IN');
  const page = await open({ market: 'IN', as: 'employee', viewport: { width: 360, height: 640 } });
  await topButton(page, t('splash.get_started')).click();
  await topButton(page, t('in_homeindex.register_TT')).click();
  await expect(page).toHaveURL(/INRegisterTT$/);
});

test('the invitation button can be dragged with the mouse, and opens on click', async ({
  open,
}) => {
  const t = textsOf('TW');
  const page = await open({ market: 'TW', as: 'customer' });
  await topButton(page, t('splash.get_started')).click();
  const invitation = topButton(page, t('invitation.float.title'));
  // Hovering waits until the button stands still and puts the pointer on it, where the mouse is
  // then pressed.
  await invitation.hover();
  const before = await invitation.boundingBox();
  await page.mouse.down();
  await page.mouse.move(100, 300);
  await page.mouse.up();
  // Polls, as the button may reach its new place only after the mouse is released.
  await expect.poll(() => invitation.boundingBox()).not.toEqual(before);
  // Releasing the mouse after a drag must not count as a click, so the route is still the home
  // page.
  await expect(page).toHaveURL(/Navigation$/);
  await invitation.click();
  await expect(page).toHaveURL(/InviteFriends$/);
});
