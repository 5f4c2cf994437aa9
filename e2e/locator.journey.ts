/*
 * Looks for shops in the AU market in three ways: around the device, without a location, and while
 * filing a case. The map is a separate document in an iframe, so pins and their details are found
 * through the frame locator from openTab, while the search box, the list and the prompts belong to
 * the page itself. The last journey doesn't use that tab, but changes the retailer of one case
 * three times.
 */
import { codePicture } from './codePicture';
import { expect, type Page, test } from './harness';
import { textsOf } from './texts';

const t = textsOf('AU');

/**
 * These options are spread into open. The first journey expects the same coordinates in the search
 * request, so change both together.
 */
const inDickson = {
  geolocation: { latitude: -35.251, longitude: 149.141 },
  permissions: ['geolocation'],
};

/**
 * Call this on the start page. The frame locator it returns is resolved anew at each use, so it
 * stays valid if the iframe reloads.
 */
async function openTab(page: Page) {
  await page.getByRole('button', { name: t('splash.get_started') }).click();
  await page.getByRole('tab', { name: t('homeindex.bottom_bar.location') }).click();
  return page.frameLocator('iframe[title=Map]');
}

test('the location tab shows the shops around the device, and ignores messages from other windows', async ({
  open,
}) => {
  const page = await open({ market: 'AU', as: 'customer', ...inDickson });
  const map = await openTab(page);
  // The pattern accepts whole metres only: 350m matches, but 1.2km doesn't, so at least one shop
  // must be very near.
  await expect(page.getByText(/^\d+m$/).first()).toBeVisible();
  await expect(map.locator('.shop')).toHaveCount(20);

  // All pins share one tab stop, and the arrow keys move between them.
  await expect(map.locator('.shop[tabindex="0"]')).toHaveCount(1);
  // The press focuses the first pin and moves on to the second, which Enter then opens. That's why
  // the title is read from nth(1).
  await map.locator('.shop').first().press('ArrowRight');
  await page.keyboard.press('Enter');
  const second = await map.locator('.shop').nth(1).getAttribute('title');
  await expect(map.getByRole('main', { name: 'Map' }).getByText(second!)).toBeVisible();

  // Post a fake position from another window. The next search must still use the real one.
  await page.evaluate(() => postMessage('{"latitude":1,"longitude":1}', '*'));
  // The wait starts before the typing, or a quick request could be missed. It's awaited only after
  // Enter.
  const search = page.waitForRequest(/nearby\/retailers\?key=Hume/);
  await page.getByRole('searchbox').fill('Hume Auto');
  await page.keyboard.press('Enter');
  expect((await search).url()).toContain('latitude=-35.251&longitude=149.141');

  await expect(map.locator('.shop')).toHaveCount(1);
  await map.getByTitle('Hume Auto Care').click();
  await expect(map.getByText('Hume Auto Care')).toBeVisible();
});

test('with the location permission denied, shops are found around the centre and by name @checked', async ({
  open,
}) => {
  const page = await open({ market: 'AU', as: 'retailer' });
  const map = await openTab(page);
  await expect(page.getByText(t('common.error_messages.no_location_permission'))).toBeVisible();
  await page.getByRole('button', { name: t('cancel') }).click();
  await expect(page.getByText(t('select_your_retailer.unknown')).first()).toBeVisible();

  const panel = page.getByRole('button', { name: 'List of retailers' });
  await panel.click();
  await page.getByRole('button', { name: 'Show more' }).click();
  await expect(map.locator('.shop')).toHaveCount(40);
  // Going back must close the panel and stay on the tab, since the search below continues there.
  await page.goBack();
  await expect(panel).toHaveAttribute('aria-expanded', 'false');

  await page.getByRole('searchbox').fill('Belconnen');
  await page.getByRole('button', { name: t('select_retailer.search') }).click();
  await expect(map.locator('.shop')).toHaveCount(1);
  await expect(page.getByText('Belconnen Tyre Centre')).toBeVisible();
});

test('the retailer for a case is chosen by QR code, from the list and on the map @checked', async ({
  open,
}) => {
  const camera = await codePicture('QRCode', '200001');
  const page = await open({ market: 'AU', as: 'customer', camera, ...inDickson });
  // Several pages can hold a button of the same name, so the last one is taken. Playwright ignores
  // `exact` when the name is a regular expression.
  const press = (name: string | RegExp) =>
    page.getByRole('button', { name, exact: true }).last().click();
  const change = page.getByRole('button', { name: t('confirm_your_info.select_retailer') });
  // Starts and ends on ConfirmYourInfo, so the calls can follow each other. `pick` is left out for
  // scanning, where the camera picture already holds the code.
  async function choose(way: string, name: string, pick?: () => Promise<void>) {
    await change.click();
    await press(way);
    await pick?.();
    await expect(page).toHaveURL(/ConfirmYourInfo$/);
    await expect(page.getByText(name)).toBeVisible();
  }

  await press(t('splash.get_started'));
  await press(t('homeindex.file_case'));
  await press('RA1001');
  await page.getByRole('checkbox').first().click();
  await page
    .getByRole('button', { name: /File a Case/i })
    .first()
    .click();

  await choose(t('select_retailer.scan'), 'Braddon Tyre Service');
  await choose(t('select_retailer.search'), 'Hume Auto Care', async () => {
    await page.getByRole('searchbox').last().fill('hume');
    await page.keyboard.press('Enter');
    // The distance must lie between 10.0 and 19.9 km, as in "Hume Auto Care, 12.3km".
    await press(/^Hume Auto Care, 1\d\.\dkm/);
  });
  await choose(t('select_retailer.near'), 'Dickson Auto Care', () =>
    press(/^Dickson Auto Care, [\d.]+k?m/),
  );
});
