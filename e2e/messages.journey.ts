/*
 * Covers the message centre: reading messages, writing feedback, answering a request for photos,
 * and searching while an older page of results is still loading. Each journey opens a page for a
 * market and a role and passes it to reader, which leaves the start page and returns helpers tied
 * to that page. Rows are found by their accessible names, which start with the title and show
 * whether the message is unread.
 */
import { type Request } from '@playwright/test';

import { expect, type Market, type Page, test } from './harness';
import { textsOf } from './texts';

const photo = 'assets/images/consumer/registration/mileage_example.jpg';
const bell = 'Messages: new ones';

/**
 * Call this once for each opened page, while it's still on the start page, because it presses the
 * start button itself.
 */
async function reader(page: Page, market: Market) {
  const t = textsOf(market);
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
  const press = (name: string | RegExp) => button(name).last().click();
  await press(t('splash.get_started'));
  return {
    t,
    button,
    press,
    // The first press opens a choice of sources, and the second one the file chooser. The listener
    // is set up before both, so the event can't be missed. The helper returns once the file is
    // set, so callers must wait for the photo to appear themselves.
    async addPhoto(name: string) {
      const chooser = page.waitForEvent('filechooser');
      await press(name);
      await press(t('MyCameraButtons.MyAlbum.name'));
      await (await chooser).setFiles(photo);
    },
  };
}

test('a retailer reads all unread messages, and the home shows no new ones @checked', async ({
  open,
}) => {
  const page = await open({ market: 'AU', as: 'retailer' });
  const { t, button, press } = await reader(page, 'AU');
  await press(bell);
  // An unread row has "Unread" after its title. After reading, the same place holds the start of
  // the text, which is how the check below tells that the message counts as read.
  await press(/^Maintenance on Sunday, Unread/);
  await expect(
    page.getByText('Drafts that you have saved are kept.', { exact: true }),
  ).toBeVisible();
  await page.goBack();
  await expect(button(/^Maintenance on Sunday, The app/)).toBeVisible();
  await press(/^One question, Unread/);
  await expect(button('Send')).toBeVisible();
  await press('Back');

  // Scroll sideways, to a tab that hasn't been rendered yet.
  await button(/^One question/).hover();
  // The wheel acts where the mouse is, so the hover above has to put it over the list first.
  await page.mouse.wheel(300, 0);
  await expect(page.getByRole('tab', { selected: true })).toHaveText(
    t('message_center.feedback_tab_name'),
  );
  await press(/^Feedback 21, Unread/);
  await expect(button(/^That comes from an impact/)).toBeInViewport();
  await press('Back');
  await expect(button(/^Feedback 21, That comes/)).toBeInViewport();
  await press('Back');
  await expect(button('Messages')).toBeVisible();
});

test('a customer writes feedback with two photos, and finds it in the list', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'TH', as: 'customer' });
  const { t, button, press, addPhoto } = await reader(page, 'TH');
  await service.fail('TH', { path: 'file/upload', times: 2, delay: 700 });
  await page.getByText(t('homeindex.bottom_bar.profile'), { exact: true }).click();
  await press(t('feedback'));
  await page.getByRole('textbox', { name: t('feedback_page.input_title') }).fill('ยางมีเสียงดัง');
  // Waiting for the counter makes sure that the first photo has been added before the second one
  // is chosen.
  for (const count of ['1/9', '2/9']) {
    await addPhoto('ถ่ายภาพ');
    await expect(page.getByText(count)).toBeVisible();
  }
  await press(t('sign_in.submit'));
  await press(t('common.ok'));

  await expect(button(/ยางมีเสียงดัง/)).toBeInViewport();
  await press(/ยางมีเสียงดัง/);
  await press('ดูภาพ 2');
  await expect(page.getByRole('img', { name: t('image_title') })).toBeVisible();
  // Each step back must undo one level only: from the picture to the feedback, then to the list,
  // then to the home.
  for (const name of ['MailFeedback', 'MailList', 'Navigation']) {
    await page.goBack();
    await expect(page).toHaveURL(new RegExp(`${name}$`));
  }
});

test('an employee answers a request for evidence, and the retailer finds it answered', async ({
  open,
}) => {
  const request = /^More photos for case/;
  const page = await open({ market: 'IN', as: 'employee' });
  const { t, button, press, addPhoto } = await reader(page, 'IN');
  await press(bell);
  await press(request);
  for (const [rule, count] of [
    [/^Whole tyre/, 1],
    [/^Damage/, 2],
  ] as const) {
    await press(rule);
    // Counting from 1 makes `taken` the number of photos after each round, so it equals the
    // expected number of remove buttons.
    for (let taken = 1; taken <= count; taken += 1) {
      await addPhoto('Take a photo');
      await expect(button('Remove the photo')).toHaveCount(taken);
    }
    await press(t('tread_depth.done'));
  }
  await press(t('continue'));
  await expect(page.getByText(t('case_feedback.remind'))).toBeVisible();

  const retailer = await open({ market: 'IN', as: 'retailer' });
  // The helpers belong to one page, so the retailer's page needs a reader of its own.
  const second = await reader(retailer, 'IN');
  await second.press(bell);
  await second.press(request);
  await expect(retailer.getByText('Damage', { exact: true })).toHaveCount(2);
});

test('a page that is still loading isn’t added to the results of a new search', async ({
  open,
}) => {
  const page = await open({ market: 'AU', as: 'customer' });
  const { button, press } = await reader(page, 'AU');
  // The promise runs its callback at once, so `release` already holds the real resolver when the
  // route is set up. The empty function only gives the variable a first value.
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  let request: Request | undefined;
  // Holds the second page of messages back until release is called. The stored request shows that
  // loading has begun, and later lets the test wait for its response.
  await page.route(/notifications\?.*page=1/, (route) => {
    request = route.request();
    return released.then(() => route.continue());
  });
  await press(bell);
  await button(/^Maintenance on Sunday/).hover();
  // Scroll repeatedly, since the list renders more rows as it scrolls.
  await expect.poll(() => page.mouse.wheel(0, 5000).then(() => request !== undefined)).toBe(true);

  // The list blurs the field on every `onScroll`, and react-native-web fires one more 100 ms after
  // scrolling has ended (ScrollViewBase.js). If that comes between typing and Enter, try again.
  await expect(async () => {
    await page.getByRole('searchbox').fill('maintenance');
    await page.keyboard.press('Enter');
    // The short timeout leaves room for several tries within the 20 seconds of toPass.
    await expect(button(/^Rallo news/)).toHaveCount(0, { timeout: 2000 });
  }).toPass({ timeout: 20_000 });
  // Only now, with the new results shown, may the old page arrive.
  release();
  // Without this wait, the checks below could pass before the late response had arrived, and would
  // prove nothing.
  await (await request?.response())?.finished();
  await expect(button(/^Maintenance on Sunday/)).toBeInViewport();
  await expect(button(/^Rallo news/)).toHaveCount(0);
});
