/*
 * Runs the scan flow from the home screen and checks the result pages, the page stack and the
 * requests sent. Every test begins with one successful scan in afterFirstCard, then sets up the
 * next code or fault before pressing Return, because that press already uses them.
 */
import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import {
  answering,
  goBack,
  openPages,
  openScreen,
  press,
  pressTwice,
  refusing,
  shows,
} from '@/testing';

const good = 'CARD-100200300';

/** Signs in as an employee and scans one valid card from the home screen. */
async function afterFirstCard() {
  const app = await openScreen('Navigation', {
    as: 'employee',
    also: ['Account', 'RetailerVerificationResult', 'RetailerVerificationFail'],
  });
  app.camera.willScan(good);
  await press(label('scan'));
  return app;
}

test('each scan redeems once, and only the last result stays on the stack', async () => {
  const { camera, sent } = await afterFirstCard();
  expect(['Olivia Bennett', 'Mobile: 400000003', 'Service: Nitrogen refill'].every(shows)).toBe(
    true,
  );
  // One code meets two presses. The second press must neither redeem again nor stack another
  // result.
  camera.willScan(good);
  await pressTwice('Return');
  expect(openPages()).toEqual(['Navigation', 'RetailerVerificationResult']);
  // The scanner is closed without scanning a code.
  await press('Return');
  // Without a code, scanAndRedeem returns before it goes home, so the earlier result stays open.
  expect(openPages()).toEqual(['Navigation', 'RetailerVerificationResult']);
  await press('OK');
  expect(openPages()).toEqual(['Navigation']);
  // Four presses started a scan, but just two requests went out: one for the first scan and one
  // for the double press.
  expect(sent('redeem').map(({ body }) => body)).toEqual(
    Array(2).fill({ qrcode: good, verifiedById: 31, verifiedByType: 2 }),
  );
});

// Only 603006 has a message of its own here; the code 77 and an empty answer both end in the
// default one.
test.each([
  [refusing('redeem', 603006), 'Unauthorized: Cannot verify service card'],
  [refusing('redeem', 77), 'Service card verification failed. Please try again.'],
  [answering('redeem', null), 'Service card verification failed. Please try again.'],
])('a rejection shows the matching message (%#)', async (fault, message) => {
  const { camera, fail } = await afterFirstCard();
  fail(fault);
  camera.willScan(good);
  await press('Return');
  // OK is absent because the refusal page passes no button to the shared layout.
  expect([shows('Verification failed'), shows(message), shows('OK')]).toEqual([true, true, false]);
  await goBack();
  expect(openPages()).toEqual(['Navigation']);
});

test('a lost response closes the previous result and shows that the outcome is unknown', async () => {
  const { camera, fail } = await afterFirstCard();
  fail({ path: 'redeem', lose: 'reply' });
  camera.willScan(good);
  await press('Return');
  // The app went home before sending, so this prompt appears there and no result page opens.
  expect(shows(label('mayBeRedeemed'))).toBe(true);
  await press(t('common.ok'));
  expect(openPages()).toEqual(['Navigation']);
});
