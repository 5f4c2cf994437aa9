/*
 * Plays a shorter life of a tyre on phones started by `startPhone`, once for each pair of platform
 * and market. The phones have no server to reach: their requests are recorded, delayed and handed
 * to a service created within the test. The camera, the scanner and the map are replaced by events
 * that the test emits itself. The helpers empty and count the one shared list of requests, so the
 * phones have to act one after another. Errors of the phones are checked when the test is over.
 */
import { readFileSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';

import { expect, test as base } from '@playwright/test';

import appConfig from '../app.config.js';
import { createService } from '../backend/app';
import { phones } from '../backend/shared/users';
import { clientOf } from '../backend/testClient';
import { buildConfigFor } from '../build.config.js';
import { type TextKey } from '../src/i18n/types';
import { type Market, marketTable } from '../src/services/marketTable';
import { newPhone, plates } from './people/counter';
import { type Phone, platforms, startPhone } from './phone';
import { labelsOf, textsOf } from './texts';

/**
 * What differs between the two lives, and what the steps type and choose.
 */
interface Life {
  market: Market;
  /** The customer's name: the field's value after each key press. */
  name: string[];
  /** The name of the first retailer's store, which is near the centre of the map. */
  store: string;
  /**
   * An owner who registers has already entered the vehicle and an invitation code in the profile.
   */
  registeredBy: 'retailer' | 'owner';
  /** Tyres are entered and picked on the picture of a car, not in a list. */
  onTheCar?: true;
  /** The input that each rule of "30 Day Satisfaction" needs. */
  evidence: { photo?: true; entries?: string[] }[];
}

/**
 * AU lets the retailer register on the picture of a car, KR lets the owner register from a list.
 * The Korean name shows why whole values are given: each key press changes the same syllable
 * instead of adding a letter.
 */
const lives: Life[] = [
  {
    market: 'AU',
    name: ['K', 'Ki', 'Kim'],
    store: 'Kingston Tyre & Auto',
    registeredBy: 'retailer',
    onTheCar: true,
    evidence: [{ photo: true }, { photo: true, entries: ['5.5'] }],
  },
  {
    market: 'KR',
    name: ['ㄱ', '기', '김'],
    store: '을지로 타이어',
    registeredBy: 'owner',
    evidence: [{ photo: true }, { entries: ['5.5', '5.4', '5.6'] }, { entries: ['15000'] }],
  },
];

/** Collects a test's phones, so their errors are reported even if the test fails early. */
const test = base.extend<{ started: Phone[] }>({
  // What follows `provide` runs after the test, whether it passed or not. A single error on any
  // phone in the list then fails it.
  started: async ({}, provide) => {
    const started: Phone[] = [];
    await provide(started);
    expect(started.flatMap(({ errors }) => [...errors])).toEqual([]);
  },
});

// Pairs each platform with each life, so two platforms would give four tests.
for (const { platform, ...life } of platforms.flatMap((platform) =>
  lives.map((life) => ({ platform, ...life })),
)) {
  test(`a tyre’s life in ${life.market} on ${platform}`, async ({ started }) => {
    test.slow();
    const { market } = life;
    const t = textsOf(market);
    const label = labelsOf(market);
    const service = createService();
    // The address needs no listening server, since `network` below passes each request straight to
    // the service.
    const extra = buildConfigFor(market, `http://${market.toLowerCase()}.localhost/api/`);
    const number = newPhone(market);
    const plate = plates[market].join('');
    const serialNumber = '1000000001';
    const byOwner = life.registeredBy === 'owner';

    // Holds the requests of all phones in order. The helpers empty it in place, because `sent` and
    // `network` refer to this same array.
    const requests: { address: string; body: string }[] = [];
    // The bodies of the recorded requests whose address contains `path`.
    const sent = (path: string) =>
      requests.filter(({ address }) => address.includes(path)).map(({ body }) => body);

    function start() {
      const phone = startPhone(platform, {
        config: { ...appConfig, extra },
        photo: readFileSync('assets/images/consumer/registration/mileage_example.jpg'),
        async network(address, request) {
          // Recorded before the delay, so a duplicate request is counted even while the first is
          // unanswered.
          requests.push({ address, body: String(request.body) });
          // Long enough for a second key press to arrive before the response.
          await wait(100);
          return service.request(address, request);
        },
      });
      // Without this, errors of the phone would go unnoticed.
      started.push(phone);
      return phone;
    }

    const codeField = t('verification_code_tip');
    const next = t('register_tyre.continue');

    /** Calls `send`, types the SMS code, and checks that only one code was requested. */
    async function enterCode(phone: Phone, to: string, send: () => Promise<void>) {
      // Forgets earlier requests, so that the count below covers this call of `send` alone.
      requests.length = 0;
      await send();
      await expect.poll(() => sent('sms/send')).not.toEqual([]);
      await phone.waitForButton(label('back'));
      await phone.type(codeField, await clientOf(service, market).lastCode(to));
      // Checked after the typing, which gives a second request time to show up. Being soft, the
      // check fails the test but lets the life go on.
      expect.soft(sent('sms/send')).toHaveLength(1);
    }

    async function signIn(phone: Phone, side: 'consumer' | 'retailer', as: string) {
      // The customer's field is found by the market's example number, or by a general hint where
      // the market has none. The retailer's field has its own hint.
      const example = marketTable[market].mobileExample ?? t('sign_in.enter_mobile');
      await phone.press(t(`splash.${side}`));
      await phone.type(side === 'consumer' ? example : t('sign_in.retailer_enter_mobile'), as);
      await phone.tickAll();
      // Accounts starting with 'plr' use a password, typed into the same field as a code, and
      // request no SMS. For the others, `returnTwice` is what sends the code.
      if (as.startsWith('plr')) await phone.type(codeField, '2468');
      else await enterCode(phone, as, phone.returnTwice);
      // Forgets the requests for the code, so that two quick presses of Return can be checked to
      // cause one login.
      requests.length = 0;
      await phone.returnTwice();
      await expect.poll(() => sent('/login')).not.toEqual([]);
      expect.soft(sent('/login')).toHaveLength(1);
    }

    // The search field goes by the same label as the list. Without a search, the first entry of
    // the full list is taken.
    async function choose(phone: Phone, list: TextKey, search?: string) {
      await phone.press(t(list));
      if (search) await phone.type(t(list), search);
      await phone.chooseFirst();
    }

    async function photograph(phone: Phone, field: string | RegExp) {
      await phone.press(field);
      await phone.press(t('MyCameraButtons.MyCamera.name'));
      // No real camera runs here, so the test itself has to report it as ready before a photo can
      // be taken.
      await phone.emit('onCameraReady');
      await phone.press(label('takePhoto'));
      await phone.press(t('camera.done'));
    }
    // Finds a photo field by the end of its label, a colon followed by the field's name.
    const photoOf = (key: TextKey) => containing(`: ${t(key)}`);

    async function scan(phone: Phone, button: string, type: string, data: string) {
      await phone.press(button);
      await phone.emit('onCameraReady');
      // Delivers the code as the scanner would, so the type and the data are what the app gets to
      // see.
      await phone.emit('onBarcodeScanned', { type, data });
    }

    // Used by both the owner and the retailer. It stops before leaving the purchase step, because
    // the owner still enters an invitation code there.
    async function enterTyresAndPurchase(phone: Phone) {
      await phone.type(t('register_tyre.step_three.mileage'), '13910');
      await photograph(phone, photoOf('register_tyre.step_three.mileage_photo'));
      await phone.press(label('showPhoto'));
      await phone.press(label('back'));
      const openTyre = () =>
        phone.press(
          t(
            life.onTheCar
              ? 'register_tyre.step_three.cartyre.FL'
              : 'register_tyre.add_tyre.add_more',
          ),
        );
      await openTyre();
      if (platform === 'android') {
        // Back closes the list, then the sheet, and doesn't leave the step.
        await phone.press(t('register_tyre.step_three.cartyre.pattern'));
        await phone.back();
        await phone.waitForButton(t('register_tyre.step_three.cartyre.done'));
        await phone.back();
        // The second press of back closed the sheet, so it is opened again for the steps below.
        await openTyre();
      }
      // The short number is typed first and the scan then brings the full one, after which the
      // tyre's name must appear.
      await phone.type(t('register_tyre.step_three.cartyre.serial_number'), '100');
      await scan(phone, label('scan'), 'code128', serialNumber);
      await phone.shows('TOURO GT');
      await phone.press(t('register_tyre.step_three.cartyre.done'));
      await phone.press(next);

      await phone.press(t('register_tyre.step_four.purchase_date'));
      // Finds today in the calendar. On the 5th it matches "5일" or "May 5 ", but not "15일",
      // because no digit may come before the day.
      await phone.press(new RegExp(`(^|\\D)${new Date().getDate()}( |일)`));
      await photograph(phone, photoOf('register_tyre.step_four.purchase_proof'));
    }

    const customer = start();
    const retailer = start();

    await test.step('a retailer without a number signs in with a password', async () => {
      // A phone of its own, because this sign-in ends at linking a number, while `retailer` has to
      // start signed out.
      const newcomer = start();
      await signIn(newcomer, 'retailer', 'plr100200');
      await newcomer.shows(t('link_mobile.title'));
    });

    await test.step('a retailer signs in and looks at the map', async () => {
      await signIn(retailer, 'retailer', phones[market].retailer);
      await retailer.press(t('homeindex.bottom_bar.location'));
      const url = extra.mapUrl;
      // Stands in for the map's page: first it has loaded, then it reports the market's centre,
      // and the store near that point must be listed.
      await retailer.emit('onLoadingFinish', { url });
      await retailer.emit('onMessage', {
        url,
        data: JSON.stringify(marketTable[market].mapCentre),
      });
      await retailer.shows(life.store);
      await retailer.press(t('homeindex.bottom_bar.home'));
    });

    await test.step('a new customer completes the profile', async () => {
      await signIn(customer, 'consumer', number);
      await customer.type(t('common.name.name'), life.name);
      await customer.type(t('common.name.email'), 'kim@example.com');
      if (byOwner) {
        await customer.type(t('common.name.vehicleInfo.vehiclePlateNumber'), plate);
        await choose(customer, 'common.name.vehicleInfo.vehicleManufacturer', 'Kas');
        await choose(customer, 'common.name.vehicleInfo.vehicleModel');
        await choose(customer, 'common.name.piiValidPeriod');
        // The first press only brings up a tip. The invitation code is typed after that, and the
        // second press below completes the profile.
        await customer.press(t('submit'));
        await customer.shows(t('complete_profile_tip'));
        await customer.type(t('invitation.inviteCode.code'), 'rallo51 ');
      }
      await customer.press(t('submit'));
      await customer.waitForButton(t('homeindex.tyre_registration'));
      // At this point the invitation code must not have been sent yet.
      if (byOwner) expect.soft(sent('').join()).not.toContain('rallo51');
    });

    await test.step(`the ${life.registeredBy} registers a tyre`, async () => {
      const phone = byOwner ? customer : retailer;
      await phone.press(t('homeindex.tyre_registration'));
      if (byOwner) {
        await phone.press(t('consumer_register_tyre.select_add_vehicle'));
        await phone.chooseFirst();
        await enterTyresAndPurchase(phone);
        // The code is typed with a space at its end and must be accepted all the same.
        await phone.type(t('invitation.inviteCode.code'), 'friend88 ');
        await phone.press(next);
        await phone.shows(t('invitation.verification.success.desc'));
        await scan(phone, t('select_retailer.scan'), 'qr', '100100');
        await phone.shows(life.store);
        await phone.press(t('confirm'));
      } else {
        await phone.type(t('register_tyre.step_one.vehicle_plate_number'), plate);
        await choose(phone, 'register_tyre.step_one.vehicle_category');
        await phone.press(next);
        await enterTyresAndPurchase(phone);
        await phone.press(next);
        await phone.type(t('register_tyre.step_two.name'), life.name);
        await phone.type(t('register_tyre.step_two.mobile'), number);
        await phone.tickAll();
        // The code goes to the customer's number although it is typed on the retailer's phone.
        await enterCode(phone, number, () => phone.press(t('register_tyre.step_two.send')));
        await phone.press(next);
      }
      await phone.shows(t('register_tyre.registration_success.valid'));
      await phone.press(t('homeindex.bottom_bar.home'));
    });

    await test.step('the customer closes the welcome gift and files a case', async () => {
      // When the retailer registers, the customer's phone knows nothing of it yet, so it leaves
      // the home tab and returns before the gift is expected.
      if (!byOwner) {
        await customer.press(t('homeindex.bottom_bar.profile'));
        await customer.press(t('homeindex.bottom_bar.home'));
      }
      await customer.shows('RAIN10');
      await customer.press(label('close'));
      await customer.press(containing(t('homeindex.my_registration')));
      await customer.press(plate);
      if (life.onTheCar) await customer.press(containing(t('register_tyre.step_three.cartyre.FL')));
      await customer.press(t('my_registartions.file_a_case'));
      await customer.press(t('confirm'));
      // `text` gives what is on the screen at that moment, so it is read again until the case
      // number appears.
      await expect.poll(() => customer.text()).toMatch(caseNumber);
    });

    await test.step('the retailer validates it', async () => {
      await retailer.press(containing(t('homeindex.my_cases')));
      // The pattern fits any label that isn't empty, so the field needs no name here.
      await retailer.type(/./, plate);
      await retailer.returnTwice();
      // Reads the number from the customer's phone, which has stayed on the filed case since the
      // last step.
      await retailer.shows(caseNumber.exec(customer.text())![0]);
      await retailer.press(t('my_cases_retailer.deal_now'));
      await enterCode(retailer, number, () => retailer.press(t('sign_in.send')));
      await retailer.press(t('continue'));
      await retailer.press(/30 Day/);
      await retailer.press(t('continue'));
      for (const [place, { photo, entries = [] }] of life.evidence.entries()) {
        // `place` counts from 0 among the buttons marked as required, so a rule that is done has
        // to stay in that count for the next one to be found.
        await retailer.press(containing(`, ${label('required')}`), place);
        if (photo) await photograph(retailer, label('takePhoto'));
        // The fields have no names here and are told apart by position: in KR, 5.5, 5.4 and 5.6 go
        // into fields 0, 1 and 2.
        for (const [field, entry] of entries.entries()) await retailer.type(/./, entry, field);
        await retailer.press(t('tread_depth.done'));
      }
      await retailer.press(t('continue'));
      await retailer.shows(t('case_submit_successfully.info'));
    });
  });
}

/**
 * Finds the number inside a longer text, but not inside a longer number: "No. 20000017" matches,
 * "120000017" doesn't. Without the `g` flag, each search starts at the beginning. This constant
 * and the next are defined after the tests, which is fine as long as they are used only while a
 * test runs.
 */
const caseNumber = /\b2\d{7}\b/;

/**
 * Turns each character that is neither a letter nor a digit into a dot, so brackets and question
 * marks lose their special meaning and any kind of space fits: "Tyre (FL)" becomes `Tyre..FL.`.
 * The pattern isn't anchored, so it also matches within a longer label.
 */
const containing = (text: string) => new RegExp(text.replace(/[^\p{L}\d]/gu, '.'));
