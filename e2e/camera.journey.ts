/*
 * Tests scanning codes and taking photos in a browser. A test passes `open` a picture to act as
 * the camera, or leaves it out to reach the path for devices without one, where a file is chosen
 * instead. Most tests go through `openTyres` first, and the scanning ones end by reading the
 * serial number field.
 */
import sharp from 'sharp';

import { press } from './buttons';
import { codePicture } from './codePicture';
import { expect, type Page, test } from './harness';
import { textsOf } from './texts';

const t = textsOf('AU');

/** Goes to the tyres step of a registration, where codes are scanned and photos are taken. */
async function openTyres(page: Page) {
  await press(page, t('splash.get_started'));
  await press(page, t('homeindex.tyre_registration'));
  await page.getByLabel(t('register_tyre.step_one.vehicle_plate_number')).fill('NEW123');
  await page.getByRole('combobox', { name: t('register_tyre.step_one.vehicle_category') }).click();
  await page.getByRole('radio').first().click();
  await press(page, t('register_tyre.continue'));
}

const serialNumber = (page: Page) =>
  page.getByLabel(t('register_tyre.step_three.cartyre.serial_number'), { exact: true });
const mileagePhoto = `Take a photo: ${t('register_tyre.step_three.mileage_photo')}`;

test('a serial number is scanned from the bar code of a tyre', async ({ open }) => {
  // The picture encodes the same number that the field must show at the end.
  const camera = await codePicture('Code128', '1000000001');
  const page = await open({ market: 'AU', as: 'retailer', camera });
  await openTyres(page);
  await press(page, t('register_tyre.step_three.cartyre.FL'));
  await press(page, 'Scan a code');
  await expect(serialNumber(page)).toHaveValue('1000000001');
});

test('a photo is uploaded on retry after a failed upload', async ({ open, service }) => {
  const odometer = 'assets/images/consumer/registration/mileage_example.jpg';
  const page = await open({ market: 'AU', as: 'retailer', camera: odometer });
  await openTyres(page);
  await press(page, mileagePhoto);
  await press(page, t('MyCameraButtons.MyCamera.name'));
  await press(page, 'Take a photo');

  const error = { code: 1, success: false, data: null, message: 'The store is full.' };
  // The failure is set up just before the upload that the next press starts. It must apply to one
  // request only, because the retry below is expected to succeed without any reset.
  await service.fail('AU', { path: 'file/upload', reply: error });
  await press(page, t('camera.done'));
  await expect(page.getByText('The store is full.')).toBeVisible();
  await press(page, 'Try again');

  // The photo is loaded back from the service, at the camera's full size.
  const stored = page.locator('img[src*="/files/"]').last();
  // `naturalWidth` is 0 until an image has loaded, so this also proves that the picture arrived.
  await expect(stored).toHaveJSProperty('naturalWidth', 1280);
});

test('a code is read from a picture where there is no camera @checked', async ({ open }) => {
  const page = await open({ market: 'AU', as: 'retailer' });
  await openTyres(page);
  await press(page, t('register_tyre.step_three.cartyre.FL'));
  await press(page, 'Scan a code');
  await expect(page.getByText('There is no camera here.')).toBeVisible();
  // The wait starts before the press that opens the picker, or the event could be missed. Each
  // wait catches a single event, so the loop starts a new one before every reselect.
  let chooser = page.waitForEvent('filechooser');
  await press(page, t('MyCameraButtons.MyAlbum.name'));
  // A browser's file picker lets the user choose any file.
  for (const mimeType of ['application/pdf', 'image/jpeg']) {
    // Both files contain the start of a PDF. The second one claims to be a JPEG, so the app can't
    // rely on the stated type and has to notice when it opens the file.
    await (await chooser).setFiles({ name: 'invoice', mimeType, buffer: Buffer.from('%PDF-1.4') });
    await expect(page.getByText('This file can’t be opened as a photo.')).toBeVisible();
    chooser = page.waitForEvent('filechooser');
    await press(page, t('MyCameraButtons.MyAlbum.reselect'));
  }
  const buffer = await codePicture('Code128', '1000000001');
  // This picker was opened by the reselect button in the loop's last round.
  await (await chooser).setFiles({ name: 'tyre.png', mimeType: 'image/png', buffer });
  await expect(serialNumber(page)).toHaveValue('1000000001');
});

test('a picture that can’t be opened shows the “no code” error', async ({ open }) => {
  const page = await open({ market: 'AU', as: 'retailer' });
  await press(page, t('splash.get_started'));
  await press(page, 'Scan a code');
  // The file dialog doesn't wait for the album page's code.
  const chooser = page.waitForEvent('filechooser');
  // Holds back the album page's code until the file dialog is open, which fixes the order that the
  // test is about.
  await page.route(/MyAlbum/, (route) => chooser.then(() => route.continue()));
  await press(page, t('MyCameraButtons.MyAlbum.name'));
  const parseRequest = page.waitForRequest(/zxing\/parse/);
  // A plain white picture has no code to find, however it is decoded.
  const buffer = await sharp({
    create: { width: 440, height: 440, channels: 3, background: 'white' },
  })
    .webp()
    .toBuffer();
  await (await chooser).setFiles({ name: 'tyre.webp', mimeType: 'image/webp', buffer });
  // The error must come after the service was asked to read the picture, not instead of that.
  await parseRequest;
  await expect(page.getByText(t('MyCameraButtons.MyAlbum.errorTitle'))).toBeVisible();
  // Content wider than the window would make the page scroll sideways.
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(
    page.viewportSize()?.width,
  );
});
