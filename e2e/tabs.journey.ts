/*
 * Runs two tabs of one browser context side by side and checks that each keeps its own case and
 * user. The helpers take a tab as their first argument, so a test can interleave steps: one tab
 * prepares something, the other changes the shared storage, and then the first one finishes. What
 * a tab sends is read from its request body, and what is stored from a copy of `localStorage`.
 * Where timing matters, a route holds a response back until the test calls `release`.
 */
import { examplePlate } from '../backend/registration/examples';
import { phones } from '../backend/shared/users';
import { press, topButton } from './buttons';
import { expect, type Page, test } from './harness';
import { filer } from './people/filer';
import { validator } from './people/validator';
import { visitor } from './people/visitor';
import { textsOf } from './texts';

// All tabs of a browser share one localStorage. None of them may change what another one sends.

const market = 'MY';
const t = textsOf(market);

async function newTab(beside: Page) {
  const tab = await beside.context().newPage();
  // Only the origin is kept, so the new tab begins at the start page and not at the route of the
  // tab beside it.
  await tab.goto(new URL(beside.url()).origin);
  return tab;
}

async function openHome(tab: Page) {
  await press(tab, t('splash.get_started'));
  await expect(topButton(tab, t('homeindex.tyre_registration'))).toBeVisible();
}

/** Goes from the home screen to the page for confirming a case. */
async function beginFiling(tab: Page, plate: number) {
  const self = filer(tab, market);
  await self.openList();
  await self.openVehicle(examplePlate(market, plate));
  await self.press(t('my_registartions.file_a_case'));
  await expect(self.button(t('confirm'))).toBeEnabled();
}

/** Confirms the case, and returns the body of the request that files it. */
async function confirmFiling(tab: Page) {
  // The wait begins before the press, because a request that was sent earlier would not be seen.
  const request = tab.waitForRequest(/file\/case/);
  await press(tab, t('confirm'));
  await expect(tab.getByText(/: 2\d{7}$/)).toBeVisible();
  return (await request).postData();
}

const stored = (tab: Page) => tab.evaluate(() => ({ ...localStorage }));

test('each tab files the tyre that it shows', async ({ open }) => {
  const first = await open({ market, as: 'retailer' });
  await openHome(first);
  await beginFiling(first, 1001);
  const second = await newTab(first);
  await openHome(second);
  await beginFiling(second, 2030);

  // The expected number begins with the plate's: 1001 gives 1001001 and 2030 gives 2030001. The
  // first tab files after the second has prepared its own case, so a mix-up would show here.
  expect(await confirmFiling(first)).toContain('1001001');
  // Opening the home screen clears the records that flows have stored.
  await first.reload();
  await openHome(first);
  expect(await confirmFiling(second)).toContain('2030001');
});

test('a validation keeps its case while another tab opens a different one', async ({ open }) => {
  const first = await open({ market, as: 'retailer' });
  // Delay the page's chunk, so that it reads its case only after the other tab has stored one.
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  await first.route(/\/Validation-.*\.js$/, (route) => released.then(() => route.continue()));
  await validator(first, market).deal('91002002');
  const second = await newTab(first);
  await validator(second, market).deal('91005001');
  // The case numbers contain the plate's number: 91005001 belongs to 1005, and 91002002 to 1002.
  // Seeing 1005 here means that the second tab has opened its case before the first tab's chunk is
  // released.
  await expect(second.getByText(examplePlate(market, 1005)).last()).toBeVisible();

  release();
  await expect(first.getByText(examplePlate(market, 1002)).last()).toBeVisible();
});

test('a tab keeps its user when another signs in, and leaves that session alone', async ({
  open,
  service,
}) => {
  const { lastCode } = service.client(market);
  const first = await open({ market });
  const second = await newTab(first);
  // Waits until the second tab has started without a user; otherwise it could start with the login
  // that the first tab is about to store.
  await expect(topButton(second, t('splash.consumer'))).toBeVisible();
  await visitor(first, market, lastCode).signIn('retailer', phones[market].retailer);
  await beginFiling(first, 1001);
  await visitor(second, market, lastCode).signIn('consumer', phones[market].customer);
  await expect(topButton(second, t('homeindex.tyre_registration'))).toBeVisible();
  // Taken before the first tab signs out, to compare with what is left afterwards.
  const { accountInfo, session_token } = await stored(second);

  expect(await confirmFiling(first)).toContain('1001001');
  await press(first, t('confirm_your_info_end.validate_later'));
  await visitor(first, market, lastCode).openTab('profile');
  await press(first, t('my_profile.settings'));
  await press(first, t('my_profile.log_out'));
  await expect(first).toHaveURL(/Splash$/);

  expect(await stored(second)).toMatchObject({ accountInfo, session_token });
  await second.reload();
  await openHome(second);
});

test('a late response does not store the login again after another tab has signed out', async ({
  open,
  service,
}) => {
  const { lastCode } = service.client(market);
  const first = await open({ market, as: 'customer' });
  await openHome(first);
  const second = await newTab(first);
  await openHome(second);

  // The app saves a changed profile into the login record, so respond with a new name.
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  const { customer } = JSON.parse((await stored(first)).accountInfo);
  await first.route(/customer\/\d+\/info/, async (route) => {
    await released;
    await route.fulfill({
      json: { code: 0, success: true, data: { ...customer, name: 'Renamed' } },
    });
  });
  await visitor(first, market, lastCode).openTab('profile');
  await visitor(second, market, lastCode).signOut('consumer');
  release();

  // The new name on screen proves that the late response was handled. Without this wait, the
  // storage could be found empty simply because nothing had arrived yet.
  await expect(first.getByText('Renamed').last()).toBeVisible();
  expect(await stored(first)).toEqual({});
});
