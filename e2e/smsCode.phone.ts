/*
 * Tests on an Android phone, without a device, how the keyboard and focus behave when a code is
 * refused. `start` joins the phone to a service in the same process: each request passes through
 * `network`, where a test can answer in the service's place or just watch. One test counts the
 * sign-ins that way, the other refuses a single DOT code. Both end by checking that the phone has
 * collected no errors.
 */
import { setTimeout as wait } from 'node:timers/promises';

import { expect, test } from '@playwright/test';

import appConfig from '../app.config.js';
import { createService } from '../backend/app';
import { phones } from '../backend/shared/users';
import { clientOf } from '../backend/testClient';
import { buildConfigFor } from '../build.config.js';
import { type Market } from '../src/services/marketTable';
import { newPhone } from './people/counter';
import { startPhone } from './phone';
import { textsOf } from './texts';

/** Starts the app with a service of its own. `answer` can respond in the service's place. */
function start(market: Market, answer: (address: string) => Response | undefined) {
  const service = createService();
  const apiUrl = `http://${market.toLowerCase()}.localhost/api/`;
  const phone = startPhone('android', {
    config: { ...appConfig, extra: buildConfigFor(market, apiUrl) },
    photo: Buffer.of(),
    // Gives each request a short delay, so the app goes through its loading states. An `undefined`
    // from `answer` passes the request on to the service.
    async network(address, request) {
      await wait(100);
      return answer(address) ?? service.request(address, request);
    },
  });
  return { phone, service, t: textsOf(market) };
}

test('after a wrong code at the sign-in the user can go on typing', async () => {
  let signIns = 0;
  const { phone, t } = start('KR', (address) => {
    // Only counts; the refusal of the code comes from the service itself.
    if (address.includes('/login')) signIns += 1;
    return undefined;
  });
  await phone.press(t('splash.consumer'));
  await phone.type(t('sign_in.enter_mobile'), newPhone('KR'));
  await phone.tickAll();
  await phone.press(/마케팅/, 0);
  await phone.type(t('verification_code_tip'), '0000');

  // The return key needs a field with the focus.
  for (const count of [1, 2]) {
    await phone.returnTwice();
    await expect.poll(() => signIns).toBe(count);
    await phone.shows(t('tip'));
  }
  expect([...phone.errors]).toEqual([]);
});

test('the code’s keyboard stays closed behind the dialog for a wrong DOT code', async () => {
  const refusal = { code: 1, success: false, message: 'Refused.' };
  // Only XX0X0001 is refused; XX0X0002, typed later, would go to the service.
  const { phone, service, t } = start('AU', (address) =>
    address.includes('dot=XX0X0001') ? Response.json(refusal) : undefined,
  );
  await phone.press(t('splash.retailer'));
  await phone.type(t('sign_in.retailer_enter_mobile'), phones.AU.retailer);
  await phone.tickAll();
  await phone.returnTwice();
  // Asks the service directly, past the delayed network, so it is polled until the phone's request
  // for a code has arrived.
  const code = () => clientOf(service, 'AU').lastCode(phones.AU.retailer);
  await expect.poll(code).toBeTruthy();
  await phone.type(t('verification_code_tip'), await code());
  await phone.returnTwice();
  await phone.press(new RegExp(t('homeindex.my_cases')));
  // The pattern fits a field of any name. The digits 1011 are part of the case number 91011002,
  // which the search then has to show.
  await phone.type(/./, '1011');
  await phone.returnTwice();
  await phone.shows('91011002');
  await phone.press(t('my_cases_retailer.deal_now'), 1);

  await phone.type(t('verification_code_tip'), '');
  await phone.press(t('sign_in.send'));
  await phone.press(t('dot_verification.edit_now'));
  await phone.type(t('my_registartions.dot'), 'XX0X0001');
  await phone.press(t('confirm'));
  await phone.shows(t('dot_verification.invalid_dot_message'));
  // Typing goes on in the same field after the refusal, which must raise no error.
  await phone.type(t('my_registartions.dot'), 'XX0X0002');
  expect([...phone.errors]).toEqual([]);
});
