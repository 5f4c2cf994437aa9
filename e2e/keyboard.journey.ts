/*
 * Drives the sign-in with key presses alone, and checks how a phone field treats text that is
 * still being composed. Each step of the first test starts from the focus that the step before
 * left behind, so the order of the steps is part of what is tested. The second test talks to the
 * browser's DevTools protocol, because ordinary key presses can't produce a composition.
 */
import { phones } from '../backend/shared/users';
import { expect, test } from './harness';
import { textsOf } from './texts';

test('a customer signs in by keyboard, and the focus stays inside an open prompt', async ({
  open,
  service,
}) => {
  const page = await open({
    market: 'KR',
    hasTouch: false,
    isMobile: false,
    viewport: { width: 1280, height: 800 },
  });
  const t = textsOf('KR');
  const phone = phones.KR.customer;
  const focused = page.locator(':focus');
  const tabTo = async (role: 'button' | 'checkbox' | 'link' | 'textbox', name?: string) => {
    // Matches only when the focused element itself has this role and, if given, this exact name.
    const wanted = page.getByRole(role, { name, exact: true }).and(focused);
    // Focus may go round in circles, so the search gives up after 20 presses. Tab is pressed
    // before the first check, so an element that already has the focus is not accepted at once.
    for (let steps = 0; steps < 20; steps++) {
      await page.keyboard.press('Tab');
      if (await wanted.count()) return;
    }
    throw new Error(`The Tab key leads to no ${role} ${name ?? ''}`);
  };

  // `tabTo` doesn't wait for elements to appear, so the page has to be ready before the first Tab.
  await expect(page.getByRole('button', { name: t('splash.consumer') })).toBeVisible();
  await tabTo('button', t('splash.consumer'));
  await page.keyboard.press('Enter');
  await expect(page.getByPlaceholder(t('sign_in.enter_mobile'))).toBeVisible();

  await tabTo('textbox');
  await page.keyboard.type(phone);
  await tabTo('checkbox');
  await page.keyboard.press('Space');
  await tabTo('link');
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/ConsumerTermsCondition$/);
  await page.goBack();
  // Space toggles, so this press ticks the box only if it is unticked after the return from the
  // terms.
  await tabTo('checkbox');
  await page.keyboard.press('Space');
  await tabTo('button', t('sign_in.send_kr'));
  await page.keyboard.press('Enter');

  await expect(page.getByRole('alertdialog')).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: t('continue') })).toBeFocused();
  await page.keyboard.press('Enter');
  // The code is typed to whatever has the focus, so the focus is checked first.
  await expect(page.getByLabel(t('verification_code_tip'))).toBeFocused();
  await page.keyboard.type(await service.client('KR').lastCode(phone));
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/Navigation$/);
});

test('JP: what an input method composes is formatted only when it is finished', async ({
  open,
}) => {
  const page = await open({ market: 'JP' });
  await page.getByRole('button', { name: textsOf('JP')('splash.consumer') }).click();
  const phone = page.getByRole('textbox').first();
  await phone.focus();
  const inputMethod = await page.context().newCDPSession(page);
  const compose = async (text: string) => {
    // Sends a growing composition with the cursor at its end: '０', '０８', '０８０'.
    for (let end = 1; end <= text.length; end++) {
      const typed = { text: text.slice(0, end), selectionStart: end, selectionEnd: end };
      await inputMethod.send('Input.imeSetComposition', typed);
    }
  };

  await compose('０８０');
  await expect(phone).toHaveValue('０８０');
  await inputMethod.send('Input.insertText', { text: '０８０' });
  await expect(phone).toHaveValue('080');
  await compose('１２');
  // Leaving the field ends the composition without an `insertText`, and the digits must still be
  // converted and added to '080'.
  await page.keyboard.press('Tab');
  await expect(phone).toHaveValue('08012');
});
