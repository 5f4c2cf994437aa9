/** Draws the README's picture from the app itself: `npm run readme-picture`. */
import sharp from 'sharp';

import { expect, type Page, test } from './harness';

const [width, height, gap, corner] = [390, 844, 40, 36];

test('the picture of the README', async ({ open }) => {
  const start = await open({ market: 'TH', deviceScaleFactor: 2 });
  await expect(start.getByRole('button')).toHaveCount(2);

  const home = await open({ market: 'AU', as: 'retailer', deviceScaleFactor: 2 });
  await home.getByRole('button').first().click();
  await expect(home.getByRole('tab')).toHaveCount(3);

  const wizard = await open({ market: 'KR', as: 'retailer', deviceScaleFactor: 2 });
  await wizard.getByRole('button').first().click();
  await wizard.getByRole('button', { name: '타이어 등록' }).click();
  await expect(wizard.getByRole('textbox').first()).toBeVisible();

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
