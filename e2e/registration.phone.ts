/*
 * Runs the iOS build without a device and takes a retailer from the sign-in over the map to a
 * finished registration. `startPhone` gets the script, the configuration and a photo, and returns
 * the actions used here. Events that a camera, a scanner or a web view would raise are sent by the
 * test through `tell`, after the screen that listens for them has been opened. The service is a
 * real one on a local port, which also supplies the codes.
 */
import { readdirSync, readFileSync } from 'node:fs';

import appConfig from '../app.config.js';
import { phones } from '../backend/shared/users';
import { expect, test } from './harness';
import { startPhone } from './phone';

/** Where `npm test` puts the iOS build. */
const folder = process.env.PHONE_BUILD ?? 'build/ios';
const scripts = `${folder}/_expo/static/js/ios`;

test('a retailer signs in, looks at the map and registers a tyre on a phone', async ({
  service,
}) => {
  // The script is found by its ending because its full name isn't fixed. The spreads keep the
  // whole configuration and replace only the address of the API.
  const phone = startPhone(
    `${scripts}/${readdirSync(scripts).find((name) => name.endsWith('.js'))}`,
    {
      ...appConfig,
      extra: { ...appConfig.extra, apiUrl: `http://localhost:${service.port}/api/` },
    },
    readFileSync('assets/images/consumer/registration/mileage_example.jpg'),
  );
  const { press, fill, tell } = phone;
  const shows = (text: string) => expect.poll(phone.text, { timeout: 20_000 }).toContain(text);
  const agree = async () => {
    await press('Yes,I agree to accept electronic communication from Marvek');
    await press('Yes,I have read and accepted the Marvek Online Privacy Policy');
  };
  // The wait between sending and reading matters: `lastCode` asks the service directly and could
  // come before the phone's own request.
  const enterCode = async (number: string) => {
    await press('Send');
    await shows('s)');
    await fill('Please enter verification code', await service.client('AU').lastCode(number));
  };
  // Takes a photo, then opens it and goes back, so that each use ends on the form it started from.
  const photograph = async (what: string) => {
    await press(`Take a photo: ${what}`);
    await press('Take Photo');
    // No camera starts up here, so the test has to report it as ready before the shutter is
    // pressed.
    await tell('onCameraReady');
    await press('Take a photo');
    await press('Done');
    await press('Show the photo');
    await press('Back');
  };

  await press('Retailer');
  await fill('PLR or enter your mobile number', phones.AU.retailer);
  await agree();
  await enterCode(phones.AU.retailer);
  await press('Sign In');

  await press('Retailer Location');
  const url = appConfig.extra.mapUrl;
  // The map's page isn't loaded by a browser. The test reports first that it has loaded, then the
  // message with a position that the page would post.
  await tell('onLoadingFinish', { url });
  await tell('onMessage', { url, data: '{"latitude":-35.386,"longitude":149.167}' });
  await shows('Hume Auto Care');
  await press('Home');

  await press('Register a Tyre');
  await fill('Vehicle Plate Number', 'NEW123');
  await press('Vehicle Category');
  await press('Passenger car');
  await press('Continue');

  await fill('Mileage', '13910');
  await photograph('Photo of mileage');
  await press('Front Left');
  await press('Scan a code');
  await tell('onCameraReady');
  // The scan takes the place of typing the serial; the product's name then shows that the serial
  // was looked up.
  await tell('onBarcodeScanned', { type: 'code128', data: '1000000001' });
  await shows('TOURO GT');
  await press('Done');
  await phone.offers('Front Left, 1000000001');
  await press('Continue');

  await press('Date of Purchase');
  const day = { day: 'numeric', month: 'short', year: 'numeric' } as const;
  // Picks today, whose button is named by day, short month and year in British order.
  await press(new Date().toLocaleDateString('en-GB', day));
  await photograph('Proof of Purchase, Photo of invoice');
  await press('Continue');

  // Swaps the last digit for an 8, so a number ending in 1234 becomes one ending in 1238.
  const customer = phones.AU.customer.replace(/.$/, '8');
  await fill('Name', 'Kim');
  await fill('Mobile', customer);
  await agree();
  await enterCode(customer);
  await press('Continue');
  await shows('Registration completed successfully');
  expect(phone.faults).toEqual([]);
});
