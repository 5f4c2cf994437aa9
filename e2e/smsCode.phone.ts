import { setTimeout as wait } from 'node:timers/promises';

import { expect, test } from '@playwright/test';

import appConfig from '../app.config.js';
import { createService } from '../backend/app';
import { buildConfigFor } from '../build.config.js';
import { newPhone } from './people/counter';
import { startPhone } from './phone';
import { textsOf } from './texts';

test('after a wrong code at the sign-in the user can go on typing', async () => {
  const service = createService();
  const t = textsOf('KR');
  let signIns = 0;
  const phone = startPhone('android', {
    config: { ...appConfig, extra: buildConfigFor('KR', 'http://kr.localhost/api/') },
    photo: Buffer.of(),
    async network(address, request) {
      if (address.includes('/login')) signIns += 1;
      await wait(100);
      return service.request(address, request);
    },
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
