/*
 * Tests the sign-in from the start page to the home, with what can go wrong on the way. `visitor`
 * binds the actions to one page and market, and most tests use it to ask for a code, which they
 * then read from the service. Some tests start signed in, and end the session or have a request
 * refused. Others change the timing: they delay the login or hold back a language, and check that
 * the page and its history stay in order.
 */
import { phones } from '../backend/shared/users';
import { marketTable } from '../src/services/marketTable';
import { expect, type Market, type Page, test } from './harness';
import { layoutIssues } from './inspection/layout';
import { textsOf } from './texts';

/** The markets whose sign-ins differ, each with an unused phone number. */
const visits = [
  { market: 'AU', newPhone: '411222333', error: 'The code is incorrect.' },
  { market: 'TW', newPhone: '911222333', error: '驗證碼不正確。' },
  { market: 'KR', newPhone: '01011222333', error: '인증번호가 올바르지 않습니다.' },
  { market: 'TH', newPhone: '811222333', error: 'รหัสไม่ถูกต้อง' },
] satisfies { market: Market; newPhone: string; error: string }[];

/** Actions of a user on a market's sign-in screen. */
function visitor(page: Page, market: Market) {
  // The texts of the market serve as names of buttons and fields, so the same actions work in each
  // language.
  const t = textsOf(market);
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const codeField = page.getByLabel(t('verification_code_tip'));
  return {
    t,
    press,
    codeField,
    signIn: () => press(t('sign_in.sign')),
    // Starts on the start page and ends with the focus in the code field, which lets a caller type
    // the code on the keyboard without choosing a field.
    async requestCode(side: 'consumer' | 'retailer', phone: string) {
      await press(t(`splash.${side}`));
      // A customer's field shows an example number where the market has one and a general text
      // otherwise; a retailer's field has a text of its own. The field is found by whichever
      // applies.
      const example = marketTable[market].mobileExample ?? t('sign_in.enter_mobile');
      await page
        .getByPlaceholder(side === 'consumer' ? example : t('sign_in.retailer_enter_mobile'))
        .fill(phone);
      // One box is ticked with the keyboard and the other with the mouse, so both ways are
      // covered.
      await page.getByRole('checkbox').nth(0).press('Space');
      await page.getByRole('checkbox').nth(1).click();
      await press(t(market === 'KR' ? 'sign_in.send_kr' : 'sign_in.send'));
      // In KR a further button has to be pressed before the code is sent.
      if (market === 'KR') await press(t('continue'));
      await expect(codeField).toBeFocused();
    },
  };
}

for (const { market, newPhone, error } of visits) {
  test(`${market}: a new customer signs in and completes the profile`, async ({
    open,
    service,
  }) => {
    const page = await open({ market });
    const { t, requestCode } = visitor(page, market);
    await requestCode('consumer', newPhone);
    // Typed into whatever has the focus, so this fails if the code field lost it. Enter then sends
    // the form without its button.
    await page.keyboard.type(await service.client(market).lastCode(newPhone));
    await page.keyboard.press('Enter');
    await expect(page).toHaveURL(new RegExp(`/${market}CompleteInfo$`));
    await page.goBack();
    await expect(page.getByRole('button', { name: t('splash.retailer') })).toBeVisible();
  });

  test(`${market}: a retailer signs in and stays signed in after a restart`, async ({
    open,
    service,
  }) => {
    const page = await open({ market });
    const { t, press, requestCode, codeField, signIn } = visitor(page, market);
    const phone = phones[market].retailer;
    await requestCode('retailer', phone);
    const code = await service.client(market).lastCode(phone);

    // The wrong code must differ from the real one: if that happens to be 0000, 1111 is used.
    const wrong = code === '0000' ? '1111' : '0000';
    await codeField.fill(wrong);
    await signIn();
    await expect(page.getByText(error)).toBeVisible();
    await expect(page.getByText(error)).toBeHidden();
    // The refused code stays in the field for the user to correct.
    await expect(codeField).toHaveValue(wrong);

    await codeField.fill(code);
    await signIn();
    await expect(page).toHaveURL(/\/Navigation$/);
    // The reload stands for the restart. One press then leads to the home, with no code asked for.
    await page.reload();
    await press(t('splash.get_started'));
    await expect(page).toHaveURL(/\/Navigation$/);
  });
}

test('going back during the sign-in request keeps the start page in the stack', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'AU' });
  const { t, requestCode } = visitor(page, 'AU');
  await requestCode('consumer', '411222333');
  await page.keyboard.type(await service.client('AU').lastCode('411222333'));
  // Keeps the login open for half a second, so the step back below happens before its answer.
  await service.fail('AU', { path: 'consumer/login', delay: 500 });
  await page.keyboard.press('Enter');
  await page.goBack();
  // The answer still opens the profile page although the user has gone back meanwhile.
  await expect(page).toHaveURL(/AUCompleteInfo$/);
  // This second step back must find the start page, so the first one can't have used it up.
  await page.goBack();
  await expect(page.getByRole('button', { name: t('splash.retailer') })).toBeVisible();
});

test('an expired session leads back to the start with one notice', async ({ open, service }) => {
  const page = await open({ market: 'AU', as: 'retailer' });
  const { t, press } = visitor(page, 'AU');
  // Waits until the app has started with a valid session; only then is the session ended.
  await expect(page.getByRole('button', { name: t('splash.get_started') })).toBeVisible();
  await service.endSessions('AU', phones.AU.retailer);
  await press(t('splash.get_started'));

  const notice = page.getByText(t('common.error_messages.token_alert_msg'));
  // An exact count, so a second copy of the notice fails the test.
  await expect(notice).toHaveCount(1);
  await press(t('confirm'));
  const choice = page.getByRole('button', { name: t('splash.consumer') });
  await expect(choice).toBeVisible();
  await expect(notice).toHaveCount(0);
  // After another restart the choice of sign-in is still there: the old session is gone from
  // storage too, not only from memory.
  await page.reload();
  await expect(choice).toBeVisible();
});

test('a user who is denied access sees a message and can sign in again', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'AU', as: 'retailer' });
  const { t, press, requestCode, codeField, signIn } = visitor(page, 'AU');
  await service.fail('AU', { path: 'banner/list', reply: { success: false, code: 403 } });
  await press(t('splash.get_started'));
  const notice = page.getByText(t('error_messages.login_invalid_msg'));
  await expect(notice).toBeVisible();
  // Once the message has gone, the start page must be usable again, as `requestCode` begins there.
  await expect(notice).toBeHidden();

  await requestCode('retailer', phones.AU.retailer);
  await codeField.fill(await service.client('AU').lastCode(phones.AU.retailer));
  await signIn();
  await expect(page).toHaveURL(/\/Navigation$/);
});

test('a language that loads late changes the texts and nothing else', async ({ open, service }) => {
  const page = await open({ market: 'AU' });
  // Records every address from here on, for the count at the end.
  const requested: string[] = [];
  page.on('request', (request) => requested.push(request.url()));
  // An empty function until the promise below is made. Its executor runs at once, so `release` is
  // the real one before the route can be used.
  let release = () => {};
  const late = new Promise<void>((resolve) => (release = resolve));
  await page.route(/language\/list/, async (route) => {
    await late;
    await route.fulfill({ json: { code: 0, success: true, data: [{ id: 1, code: 'zh' }] } });
  });
  const { requestCode, codeField, signIn } = visitor(page, 'AU');
  await requestCode('consumer', phones.AU.winner);
  await codeField.fill(await service.client('AU').lastCode(phones.AU.winner));
  await signIn();
  const popup = page.getByRole('dialog');
  await expect(popup).toContainText('Welcome gift');

  // The popup is already open when the language arrives, which is the moment this test is about.
  release();
  await expect(popup.getByRole('button', { name: '关闭' })).toBeVisible();
  // The popup is still open with its content, while its close button above has changed language.
  await expect(popup).toContainText('Welcome gift');
  // The page behind the popup has changed as well, so the English text is gone.
  await expect(page.getByText('Register a Tyre')).toHaveCount(0);
  // One request for the banners in all: the new language didn't make the home load again.
  expect(requested.filter((url) => url.includes('banner/list'))).toHaveLength(1);
});

test('after a sign-in the home is the only page left', async ({ open, service }) => {
  const page = await open({ market: 'AU' });
  const { requestCode, codeField, signIn } = visitor(page, 'AU');
  await requestCode('retailer', phones.AU.retailer);
  await codeField.fill(await service.client('AU').lastCode(phones.AU.retailer));
  await signIn();
  await expect(page).toHaveURL(/\/Navigation$/);
  await page.goBack();
  // The blank page is where the tab began, so one step back from the home leaves the app, with no
  // sign-in page in between.
  await expect(page).toHaveURL('about:blank');
});

test('on a narrow phone a long placeholder is fully visible until something is typed', async ({
  open,
}) => {
  const t = textsOf('JP');
  const hint = t('sign_in.retailer_enter_mobile');
  const page = await open({ market: 'JP', viewport: { width: 360, height: 780 } });
  await page.getByRole('button', { name: t('splash.retailer') }).click();
  // `getByText` ignores the placeholder attribute, so it finds the hint only where it is drawn as
  // text of its own. The field keeps the attribute too, by which it is found below.
  await expect(page.getByText(hint, { exact: true })).toBeVisible();
  // The function is sent to the browser as source and runs there, so it can't use anything outside
  // its own body.
  expect(await page.evaluate(layoutIssues)).toEqual([]);
  await page.getByPlaceholder(hint).click();
  await page.keyboard.type('plr');
  await expect(page.getByText(hint, { exact: true })).toBeHidden();
});
