/*
 * Follows customers and a retailer through what they can win, pass on and spend: the lucky wheel,
 * the address for a prize, an invitation and the points mall. Each test opens a signed-in page,
 * and `fromProfile` leads three of them to their entry. Two tests collect the page's requests from
 * before the first press and count them at the end, to show that repeated presses send one
 * request. The mall is a page in a frame, so its buttons are looked up there, while the app's own
 * are looked up on the page around it.
 */
import { phones } from '../backend/shared/users';
import { codesIn } from './codePicture';
import { expect, type Market, type Page, test } from './harness';
import { textsOf } from './texts';

/**
 * `exact` makes a string match the whole name, with its case. It has no effect on a regular
 * expression, which can match a part.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });

/** Goes from the start page to the profile tab, and opens one of its entries. */
async function fromProfile(page: Page, market: Market, entry: string | RegExp) {
  const t = textsOf(market);
  await button(page, t('splash.get_started')).click();
  await page.getByText(t('homeindex.bottom_bar.profile'), { exact: true }).click();
  await button(page, entry).click();
}

test('pressing the lucky wheel three times spins it once', async ({ open, service }) => {
  const page = await open({ market: 'AU', as: 'customer' });
  await fromProfile(page, 'AU', 'Coupon');
  const draws: string[] = [];
  // Listening starts before the wheel is opened, so no draw can be missed.
  page.on('request', (sent) => sent.url().includes('redeem/reward') && draws.push(sent.url()));
  // The slow answer keeps the first draw under way while the other two clicks arrive. With a quick
  // one they might find the wheel already stopped.
  await service.fail('AU', { path: 'redeem/reward', delay: 300 });

  await button(page, 'Spin and win, One turn left').first().click();
  await button(page, 'Spin the wheel').click({ clickCount: 3 });
  await expect(page.getByText('You have won a travel mug.')).toBeVisible();
  await expect(button(page, /Address needed/)).toHaveCount(2);
  // Counted after the prize is shown, when all three clicks have long been handled.
  expect(draws).toHaveLength(1);
});

test('the address of a prize is sent once, and isn’t asked for again after a reload @checked', async ({
  open,
}) => {
  const page = await open({ market: 'AU', as: 'customer' });
  await fromProfile(page, 'AU', 'Coupon');
  const sent: unknown[] = [];
  page.on('request', (one) => one.url().includes('address/update') && sent.push(one.postData()));

  await button(page, /Address needed/).click();
  for (const name of ['Name', 'Address', 'City', 'Postal code']) {
    await page.getByRole('textbox', { name }).fill('Kingston');
  }
  // The second click falls in the time when the first is being sent; the count at the end of the
  // test shows whether it sent the address again.
  await button(page, 'Send').dblclick();
  await expect(page.getByRole('alertdialog')).toContainText(
    textsOf('AU')('coupon_detail.submit_address'),
  );
  // Stricter than being visible: the line must be within the part of the page on screen, without
  // scrolling.
  await expect(page.getByText('We have your address.')).toBeInViewport();

  await page.reload();
  await button(page, textsOf('AU')('splash.get_started')).click();
  // Another dialog opens after the restart and lies over the tabs, so it is closed first.
  await expect(page.getByRole('dialog')).toContainText('One question');
  await page.keyboard.press('Escape');
  await page.getByRole('tab', { name: 'My Profile' }).click();
  await button(page, 'Coupon').click();
  await expect(button(page, /Being packed/)).toHaveCount(2);
  await expect(button(page, /Address needed/)).toHaveCount(0);
  // Checked after the reload, so an address sent again at the restart would count too.
  expect(sent).toHaveLength(1);
});

test('an invitation is saved, copied and used by a new customer', async ({ open, service }) => {
  const t = textsOf('MY');
  // Without these the browser refuses the test's own reads of the clipboard below.
  const permissions = ['clipboard-read', 'clipboard-write'];
  const page = await open({ market: 'MY', as: 'fleetCustomer', permissions });
  await button(page, t('splash.get_started')).click();
  await button(page, t('invitation.float.title')).click();

  // The wait is set up before the press, because a download that starts at once would otherwise be
  // missed.
  const download = page.waitForEvent('download');
  await button(page, t('invitation.invitateFriends.button')).click();
  // Reads the codes back out of the saved image, which shows that the picture can be scanned and
  // holds exactly one code.
  expect(await codesIn(await (await download).path())).toEqual(['RALLO51']);
  await page.getByText(t('invitation.invitateFriends.saveImage.saveImageSuccess')).click();
  // Polled, since the image may reach the clipboard later than the notice about saving it.
  await expect
    .poll(() => page.evaluate(async () => (await navigator.clipboard.read())[0]?.types))
    .toEqual(['image/png']);
  await button(page, 'Copy').click();
  await page.getByText(t('invitation.invitateFriends.saveCode.saveCodeSuccess')).click();
  // The friend gets what the Copy button really wrote, so a wrong text on the clipboard makes the
  // sign-up or the history fail.
  const inviteCode = await page.evaluate(() => navigator.clipboard.readText());

  // The friend uses the code through the API, since that screen has its own journey.
  const friend = service.client('MY');
  // The customer's id from this answer is part of the address that completes the profile.
  const { customer } = (await friend.signIn('consumer', '129998888')).data;
  const profile = { accessId: 'local', accessKey: 'local', name: 'Ann Lee', inviteCode };
  const device = { os: 'web', osVersion: '1', appVersion: '1', deviceDetail: 'test' };
  const completed = friend.own(`customer/${customer?.id}/complete/profile`);
  expect(await friend.post(completed, { ...profile, ...device })).toMatchObject({ success: true });

  await button(page, t('invitation.invitateFriends.history')).click();
  await expect(page.getByText('Ann Lee')).toBeVisible();
  await expect(page.getByText('42', { exact: true })).toBeVisible();
  await page.goBack();
  // Waits until the first step back has arrived; a second one sent too early could start from the
  // wrong page.
  await button(page, t('invitation.invitateFriends.button')).waitFor();
  await page.goBack();
  await page.getByText(t('homeindex.bottom_bar.profile'), { exact: true }).click();
  await button(page, t('my_profile.coupon')).click();
  await expect(button(page, /^A friend has joined/)).toBeVisible();
});

test('a retailer shops in the mall, which can open pages and report an expired session', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'AU', as: 'retailer' });
  await fromProfile(page, 'AU', /^My Balance/);
  // A frame locator is looked up anew at each use, so this one still works after the mall has been
  // left and opened again.
  const mall = page.frameLocator('iframe[title="Points mall"]');
  const press = (name: string | RegExp) => mall.getByRole('button', { name, exact: true }).click();

  await press('Order Travel mug');
  await press('Order');
  await mall.getByRole('dialog').getByRole('button', { name: 'Back' }).click();
  await expect(mall.getByText('11,280')).toBeVisible();

  // The new tab belongs to the context, not to this page, and the wait has to begin before the
  // press that opens it.
  const tab = page.context().waitForEvent('page');
  await press(/Read more/);
  await expect(await tab).toHaveTitle(/Ready for the rain/);
  await (await tab).close();

  await press('Messages');
  // The press happens inside the frame, but the address that changes is the app's: the mall has
  // asked the app to open its own page.
  await expect(page).toHaveURL(/MailList/);
  await page.goBack();
  await press('Back');
  // The app may write the balance with or without the comma.
  await expect(button(page, /^My Balance/)).toContainText(/11,?280/);

  await button(page, textsOf('AU')('NewMyProfile.pointsRecord')).click();
  await expect(mall.getByText('−1,200')).toBeVisible();
  await page.goBack();

  await button(page, /^My Balance/).click();
  await press('Order Team cap');
  // The session ends with the order half made, so confirming it is what meets the expired session,
  // and the whole app must return to the start, not only the frame.
  await service.endSessions('AU', phones.AU.retailer);
  await press('Order');
  await expect(button(page, textsOf('AU')('splash.retailer'))).toBeVisible();
});
