/** Builds the README's picture from screenshots of the app: `npm run readme-picture`. */
import sharp from 'sharp';

import { couponTexts } from '../backend/rewards/couponTexts';
import { type Person } from '../backend/shared/users';
import { marketTable } from '../src/services/marketTable';
import { press } from './buttons';
import { expect, type Market, type Page, test } from './harness';
import { textsOf } from './texts';

/**
 * Sizes of one phone in the finished picture: its width and height, the space to the next phone
 * and the radius of its rounded corners. The same numbers shape the mask, the position of each
 * phone and the canvas, so the three can't drift apart.
 */
const [width, height, gap, corner] = [390, 844, 40, 36];

test('the picture of the README', async ({ open }) => {
  async function signedIn(market: Market, as: Person) {
    // The position only reaches the app if the permission is granted along with it.
    const place = { geolocation: marketTable[market].mapCentre, permissions: ['geolocation'] };
    const page = await open({ market, as, deviceScaleFactor: 2, ...place });
    await page.getByRole('button', { name: textsOf(market)('splash.get_started') }).click();
    // Three tabs mean that the home is up; the open… functions start by pressing something there.
    await expect(page.getByRole('tab')).toHaveCount(3);
    return page;
  }

  // The awaits inside the array run one after another, and the array's order is the order of the
  // phones from left to right.
  await sideBySide([
    await signedIn('AU', 'retailer'),
    await signedIn('AU', 'retailer').then(enterTyres),
    await signedIn('JP', 'retailer').then(openCase),
    await signedIn('KR', 'customer').then(openMap),
    await signedIn('TH', 'customer').then(openCoupons),
  ]);
});

async function enterTyres(page: Page) {
  const t = textsOf('AU');
  await press(page, t('homeindex.tyre_registration'));
  await page.getByLabel(t('register_tyre.step_one.vehicle_plate_number')).fill('NEW123');
  await page.getByRole('combobox').first().click();
  await page.getByRole('radio').first().click();
  await press(page, t('register_tyre.continue'));
  // `entries` gives the index with the wheel, so FL gets the serial 1000000001 and FR 1000000002.
  for (const [place, wheel] of (['FL', 'FR'] as const).entries()) {
    await press(page, t(`register_tyre.step_three.cartyre.${wheel}`));
    const serial = t('register_tyre.step_three.cartyre.serial_number');
    await page.getByLabel(serial, { exact: true }).fill(`100000000${place + 1}`);
    await press(page, t('register_tyre.step_three.cartyre.done'));
    // The dialog has to be gone before the next wheel behind it is pressed.
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }
  return page;
}

async function openCase(page: Page) {
  await page.getByRole('button', { name: textsOf('JP')('homeindex.my_cases') }).click();
  await press(page, /91004006/);
  await expect(page.getByRole('searchbox')).toBeHidden();
  return page;
}

async function openMap(page: Page) {
  await page.getByRole('tab').nth(1).click();
  // The shops are drawn inside a frame, so the count is taken there; a screenshot before the
  // twentieth would show a half-filled map.
  await expect(page.frameLocator('iframe').first().locator('.shop')).toHaveCount(20);
  return page;
}

async function openCoupons(page: Page) {
  await page.getByRole('tab').last().click();
  await press(page, textsOf('TH')('my_profile.coupon'));
  await expect(page.getByText(couponTexts.TH.titles.towing)).toBeAttached();
  return page;
}

async function sideBySide(pages: Page[]) {
  // A filled rounded rectangle used as a mask: `dest-in` keeps the screenshot only where the
  // rectangle is opaque, which cuts off the corners.
  const corners = Buffer.from(
    `<svg><rect width="${width}" height="${height}" rx="${corner}"/></svg>`,
  );
  const phones = pages.map(async (page, index) => {
    // `complete` is also true for an image that failed, so one broken image can't block the
    // picture.
    await page.waitForFunction(() => [...document.images].every(({ complete }) => complete));
    return {
      input: await sharp(await page.screenshot({ animations: 'disabled' }))
        .resize(width, height)
        .composite([{ input: corners, blend: 'dest-in' }])
        .png()
        .toBuffer(),
      left: index * (width + gap),
      top: 0,
    };
  });
  // Each phone takes its width and a gap, and the gap after the last is taken off: five phones
  // give 5 × 430 − 40 = 2110 pixels.
  const size = { width: pages.length * (width + gap) - gap, height };
  await sharp({ create: { ...size, channels: 4, background: '#0000' } })
    .composite(await Promise.all(phones))
    .webp({ quality: 82 })
    .toFile('assets/readme.webp');
}
