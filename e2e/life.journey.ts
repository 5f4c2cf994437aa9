/*
 * Plays the whole life of a tyre once per market, with a customer's page and a retailer's page
 * taking turns: profile, registration, coupon, case, validation, messages and sign-out. The table
 * of lives decides which branches a market takes. The steps depend on each other: they share the
 * two pages and the case number, and each one starts where the previous one left the pages. At the
 * end, other users sign in on the same pages, while an observer looks for data of the first two.
 */
import { campaignTexts } from '../backend/rewards/campaignTexts';
import { phones } from '../backend/shared/users';
import { marketTable } from '../src/services/marketTable';
import { codePicture } from './codePicture';
import { expect, type Market, markets, type Page, test } from './harness';
import { counter, newPhone, plates } from './people/counter';
import { filer } from './people/filer';
import { newcomer, type ProfileField, type VehicleList } from './people/newcomer';
import { owner } from './people/owner';
import { validator } from './people/validator';
import { visitor } from './people/visitor';
import { labelsOf, textsOf } from './texts';

/**
 * What differs between the markets. The steps below read these fields to choose their branch.
 */
interface Life {
  /** Profile fields besides name and e-mail. Without `vehicle`, the vehicle is added afterwards. */
  profile: ProfileField[];
  /**
   * The lists to choose from when the vehicle is entered, be it in the profile or afterwards.
   */
  vehicle: VehicleList[];
  registeredBy: 'retailer' | 'owner';
  /** How the tyre is picked for its case. */
  picked: 'onTheCar' | 'byItsButton' | 'ticked';
  /** If the owner chooses the programme when filing, the validation needs no SMS code. */
  programmeChosenBy?: 'owner';
  /** What the retailer has to enter besides the evidence. */
  validationAsks?: 'dot' | 'mileage';
}

/**
 * The `Record` type makes a market without an entry a compile error. In AU, for example, the empty
 * profile means that the vehicle is added later, the retailer registers the tyres, and the tyre is
 * picked on the car.
 */
const lives: Record<Market, Life> = {
  AU: { profile: [], vehicle: ['category'], registeredBy: 'retailer', picked: 'onTheCar' },
  IN: {
    profile: ['vehicle'],
    vehicle: ['category'],
    registeredBy: 'owner',
    picked: 'onTheCar',
    validationAsks: 'mileage',
  },
  MY: { profile: [], vehicle: ['make', 'model'], registeredBy: 'owner', picked: 'byItsButton' },
  JP: {
    profile: ['vehicle'],
    vehicle: ['make', 'model'],
    registeredBy: 'retailer',
    picked: 'onTheCar',
    programmeChosenBy: 'owner',
    validationAsks: 'dot',
  },
  TW: {
    profile: ['gender', 'birthYear', 'postalCode'],
    vehicle: ['make', 'model'],
    registeredBy: 'retailer',
    picked: 'byItsButton',
  },
  KR: {
    profile: ['vehicle', 'period'],
    vehicle: ['make', 'model'],
    registeredBy: 'owner',
    picked: 'byItsButton',
  },
  TH: {
    profile: ['gender', 'birthday', 'postalCode', 'vehicle'],
    vehicle: ['category', 'make', 'model'],
    registeredBy: 'retailer',
    picked: 'ticked',
  },
};

// Defines one test per market. The tag in the title for TH lets a run select that test by
// `--grep`.
for (const market of markets) {
  test(`a tyre’s life in ${market}${market === 'TH' ? ' @keys' : ''}`, async ({
    open,
    showToCamera,
    service,
  }) => {
    // Triples the time limit, since one test holds the whole story.
    test.slow();
    const life = lives[market];
    const t = textsOf(market);
    const label = labelsOf(market);
    // Taken off the client and handed to the helpers as a bare function, so it must work without
    // `this`.
    const { lastCode } = service.client(market);
    const number = newPhone(market);
    const plate = plates[market].join('');
    const gift = campaignTexts[market].welcome.title!;

    const phone = await open({
      market,
      geolocation: marketTable[market].mapCentre,
      permissions: ['geolocation'],
      camera: await codePicture('QRCode', '100100'),
    });
    // The till's camera starts with a code that stands for no case; the customer's QR code
    // replaces it once the case is filed.
    const till = await open({ market, camera: await codePicture('QRCode', 'nothing yet') });
    // If both helpers have a member of the same name, the one from `visitor` wins, since it is
    // spread last.
    const customer = { ...owner(phone, market), ...visitor(phone, market, lastCode) };
    const retailer = { ...counter(till, market), ...visitor(till, market, lastCode) };
    // A string matches any part of the accessible name, so a plate or case number is enough to
    // find a whole card.
    const named = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
    // Filled in when the case is filed. The later steps can't run without it.
    let caseNumber = '';

    await test.step('a new customer completes the profile and adds a vehicle', async () => {
      const self = newcomer(phone, market, lastCode);
      await self.signIn(number);
      await self.completeProfile(life.profile, life.vehicle);
      await customer.openTab('profile');
      await customer.press(t('my_profile.registered_vechile'));
      // True for AU, MY and TW. In the other markets the vehicle came with the profile, and either
      // way its plate must be listed next.
      if (!life.profile.includes('vehicle')) await self.addVehicle(life.vehicle);
      await customer.press(plate);
      await phone.goBack();
      await customer.openTab('home');
    });

    await test.step(`the ${life.registeredBy} registers the tyres`, async () => {
      // The retailer signs in even when the owner registers, because the later steps need the till
      // signed in.
      await retailer.signIn('retailer', phones[market].retailer);
      if (life.registeredBy === 'owner') {
        await customer.openWizard();
        await customer.enterTyres();
        await customer.next();
        await customer.enterPurchase();
        await customer.chooseRetailer('scan');
        await customer.confirm();
        await phone.goBack();
      } else {
        // The code is sent to the customer's number, not the retailer's. Passing a function lets
        // the helper read it after it has been requested.
        await retailer.registerForKnown('Ann Lee', () => lastCode(number));
        await till.goBack();
        // The registration was made on the till, so the customer's page leaves the home tab and
        // returns before the gift is expected there.
        await customer.openTab('profile');
        await customer.openTab('home');
      }
    });

    await test.step('the customer earns a coupon', async () => {
      const popup = phone.getByRole('dialog');
      await expect(popup).toContainText(gift);
      await expect(popup).toContainText('RAIN10');
      await customer.press(label('close'));
      await customer.openTab('profile');
      await customer.press(t('my_profile.coupon'));
      await named(phone, gift).click();
      await expect(phone.getByText('RAIN10')).toBeVisible();
      await phone.goBack();
      await customer.openTab('home');
    });

    await test.step('the customer finds the registration and files a case', async () => {
      const self = filer(phone, market);
      await self.openList();
      await self.press(plate);
      // With 'byItsButton' neither line applies, and the button below is pressed without picking a
      // tyre first.
      if (life.picked === 'onTheCar') await self.tickWheel();
      if (life.picked === 'ticked') await phone.getByRole('checkbox').first().click();
      await self.press(t('my_registartions.file_a_case'));
      if (life.programmeChosenBy === 'owner') await self.press(t('continue'));
      await expect(phone.getByText('Ann Lee', { exact: true }).last()).toBeVisible();
      await self.press(t('confirm'));
      // Takes the text that consists of nothing but eight digits starting with 2, such as
      // 20000017. The customer's page then stays here, because the retailer needs its QR code.
      caseNumber = await phone.getByText(/^2\d{7}$/).innerText();
    });

    await test.step('the retailer is notified, scans the QR code and validates the case', async () => {
      const self = validator(till, market);
      // Leaving the home tab and returning comes before the check for new messages.
      await retailer.openTab('profile');
      await retailer.openTab('home');
      await retailer.press(label('newMessages'));
      await named(till, caseNumber).click();
      await expect(till).toHaveURL(/MailDetails$/);
      // Two steps back: from the message to the list, and from the list to the home page.
      await till.goBack();
      await till.goBack();

      // Hands the QR code from the customer's screen to the till's camera. This has to happen
      // before the scan is started below.
      await showToCamera(
        till,
        await phone.getByRole('img', { name: t('camera.qrcode') }).screenshot(),
      );
      await named(till, t('homeindex.my_cases')).click();
      await expect(named(till, caseNumber)).toBeVisible();
      await self.press(label('scan'));
      await expect(till).toHaveURL(/ValidateNow/);
      // Only in JP has the owner already chosen the programme, so no code is sent there. Elsewhere
      // the code goes to the customer's number and proves that the owner agrees.
      if (life.programmeChosenBy === 'owner') {
        await self.press(t('continue'));
      } else {
        await self.sendCode();
        await self.proveOwner(lastCode, number);
      }
      if (life.validationAsks === 'dot') {
        await self.press(t('dot_verification.edit_now'));
        await self.correctDot('MV1T2055');
      }
      await self.gather();
      if (life.validationAsks === 'mileage')
        await till.getByRole('textbox', { name: t('validate.mileage') }).fill('15000');
      await self.send();
      await self.press(t('case_submit_successfully.go_home'));
    });

    await test.step('both see the case’s status', async () => {
      await named(till, t('homeindex.my_cases')).click();
      // The status is only a part of the button's name, so a pattern is used instead of the full
      // name.
      await expect(named(till, caseNumber)).toHaveAccessibleName(
        new RegExp(t('my_cases_retailer.select.in_progress')),
      );
      await named(till, caseNumber).click();
      await expect(till).toHaveURL(/CaseDetails$/);
      await expect(till.getByText('Ann Lee', { exact: true })).toBeVisible();
      // The owner chose a case for all tyres, and such a case is shown without photos.
      if (life.programmeChosenBy !== 'owner')
        await expect(till.locator('img[src*="/files/"]').first()).toBeAttached();
      await till.goBack();
      await till.goBack();

      // The customer's page still shows the filed case and has to be brought home first.
      await customer.press(t('case_submit_successfully.go_home'));
      await named(phone, t('homeindex.my_cases')).click();
      await customer.press(plate);
      // Owners see a case in progress as completed, since their part is done.
      await named(phone, t('my_cases.case_status.6')).click();
      await expect(phone).toHaveURL(/ConsumerCaseDetails$/);
      await expect(phone.getByText(caseNumber).last()).toBeVisible();
      await phone.goBack();
      await phone.goBack();
    });

    await test.step('the customer’s messages show the case and open the coupon', async () => {
      await customer.press(label('newMessages'));
      await named(phone, caseNumber).click();
      await expect(phone).toHaveURL(/MailDetails$/);
      await phone.goBack();
      await named(phone, gift).click();
      await expect(phone).toHaveURL(/CouponDetail$/);
      await expect(phone.getByText('RAIN10').last()).toBeVisible();
      await phone.goBack();
      await phone.goBack();
      // The button's label changes once no message is unread. `exact` keeps a longer label with
      // the same words from matching.
      await expect(
        phone.getByRole('button', { name: label('messages'), exact: true }),
      ).toBeVisible();
    });

    await test.step('both sign out, and the next user sees none of their data', async () => {
      const traces = ['Ann Lee', plate, caseNumber, gift, number];
      // `as const` keeps the sides and user names as literal types, which the calls below need.
      for (const [page, self, side, next] of [
        [phone, customer, 'consumer', 'secondCustomer'],
        [till, retailer, 'retailer', 'leftRetailer'],
      ] as const) {
        await self.signOut(side);
        // Signing out must leave no origin with entries in local storage.
        expect((await page.context().storageState()).origins).toEqual([]);
        // Starts after the sign-out and before the next sign-in, so whatever it finds was shown to
        // the wrong user.
        const seen = await watchFor(page, traces);
        await self.signIn(side, phones[market][next]);
        for (const way of [
          t('homeindex.my_registration'),
          t('homeindex.my_cases'),
          label('messages'),
        ]) {
          await named(page, way).click();
          // The next user may have entries of their own, so either the empty message or a button
          // with four digits in a row will do. Waiting for one of them makes sure the list has
          // loaded.
          await expect(
            page.getByText(t('no_data'), { exact: true }).or(named(page, /\d{4}/)).first(),
          ).toBeVisible();
          await page.goBack();
        }
        await self.openTab('profile');
        await expect(named(page, t('my_profile.settings'))).toBeVisible();
        expect(await seen()).toEqual([]);
      }
    });
  });
}

/**
 * Starts watching the page. The returned function lists the texts that have appeared, even briefly.
 */
async function watchFor(page: Page, texts: string[]) {
  // The handle keeps the set inside the page, where the observer goes on filling it. It lasts as
  // long as the document, so a full reload would end the watch.
  const seen = await page.evaluateHandle((all) => {
    const found = new Set<string>();
    // Each change searches the whole markup, attributes included. A text that is there from the
    // start is found at the next change.
    new MutationObserver(() => {
      for (const text of all) if (document.body.innerHTML.includes(text)) found.add(text);
    }).observe(document.body, { subtree: true, childList: true, characterData: true });
    return found;
  }, texts);
  return () => seen.evaluate((found) => [...found]);
}
