/** Draws the README's picture from the app itself: `npm run readme-picture`. */
import sharp from 'sharp';

import { expect, type Page, test } from './harness';
import { wordsOf } from './words';

const [width, height, gap, corner] = [390, 844, 40, 36];

test('the picture of the README', async ({ open }) => {
  const start = await open({ market: 'KR', deviceScaleFactor: 2 });
  await expect(start.getByRole('button')).toHaveCount(2);

  const home = await open({ market: 'AU', as: 'retailer', deviceScaleFactor: 2 });
  await home.getByRole('button').first().click();
  await expect(home.getByRole('tab')).toHaveCount(3);

  const t = wordsOf('AU');
  const wizard = await open({ market: 'AU', as: 'retailer', deviceScaleFactor: 2 });
  const press = (name: string) => wizard.getByRole('button', { name, exact: true }).last().click();
  await press(t('splash.get_started'));
  await press(t('homeindex.tyre_registration'));
  await wizard.getByLabel(t('register_tyre.step_one.vehicle_plate_number')).fill('NEW123');
  await wizard.getByRole('combobox').first().click();
  await wizard.getByRole('radio').first().click();
  await press(t('register_tyre.continue'));
  for (const [wheel, serialNumber] of Object.entries({ FL: '1000000001', FR: '1000000002' })) {
    await press(t(`register_tyre.step_three.cartyre.${wheel as 'FL' | 'FR'}`));
    const serial = t('register_tyre.step_three.cartyre.serial_number');
    await wizard.getByLabel(serial, { exact: true }).fill(serialNumber);
    await press(t('register_tyre.step_three.cartyre.done'));
    await expect(wizard.getByRole('dialog')).toHaveCount(0);
  }

  await sideBySide([start, home, wizard]);
});

async function sideBySide(pages: Page[]) {
  const corners = Buffer.from(
    `<svg><rect width="${width}" height="${height}" rx="${corner}"/></svg>`,
  );
  const phones = pages.map(async (page, index) => {
    await page.waitForLoadState('networkidle');
    return {
      input: await sharp(await page.screenshot())
        .resize(width, height)
        .composite([{ input: corners, blend: 'dest-in' }])
        .png()
        .toBuffer(),
      left: index * (width + gap),
      top: 0,
    };
  });
  const size = { width: pages.length * (width + gap) - gap, height };
  await sharp({ create: { ...size, channels: 4, background: '#0000' } })
    .composite(await Promise.all(phones))
    .webp({ quality: 82 })
    .toFile('assets/readme.webp');
}
