/*
 * Drives the person forms through real screens against a test service, then checks what is shown,
 * which requests were sent and which login is stored. `openOwnData` leads to the profile form, and
 * `prove` requests an SMS code for a number and enters it without submitting, so a test can still
 * change the input before it presses Done or confirm. Responses can be held, replaced, refused or
 * lost, which is how timeouts, repeated saves and late look-ups are produced.
 */
import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { marketRoute } from '@/services/navigation';
import { login, setLogin, storedLogin } from '@/services/session';
import {
  advanceTime,
  answering,
  enter,
  field,
  leave,
  openPages,
  openScreen,
  phones,
  press,
  pressTwice,
  refusing,
  screen,
  type Service,
  shows,
  type Start,
  startService,
  topRoute,
} from '@/testing';

import { seededUser, userByPhone } from '../../../../backend/shared/people';
import { app } from '../../../../backend/testClient';

// Jest moves this call above the imports, so the screens already load with the fake module. The
// code under test then gets `undefined` as its push token.
jest.mock('@/platform/pushToken', () => ({ getPushToken: async () => undefined }));

/**
 * Differs from the number saved for the users below, so entering it brings up the SMS code panel.
 */
const newPhone = '411222333';

/**
 * Opens the profile page and goes on to the form through Edit, so that a successful save has a
 * page to return to. `start` is spread last and replaces `settings` as a whole, not key by key: a
 * test with its own settings has to repeat `loyalty_setting`.
 */
async function openOwnData(start: Start) {
  const service = await startService({
    language: 'en',
    settings: { loyalty_setting: { points_mall: false } },
    ...start,
  });
  await openScreen('ConsumerMyProfile', {
    service,
    also: ['ChangeYourInfo', marketRoute('ConsumerChangeYourInfo')],
  });
  await press('Edit');
  return service;
}

/**
 * The number has to be entered first, because the code panel appears only for a number that
 * differs from the saved one.
 */
async function prove(service: Service, phone = newPhone) {
  enter(t('change_your_info.mobile'), phone);
  await press(t('sign_in.send'));
  enter(t('verification_code_tip'), service.lastCode(phone));
}

/**
 * Gives a code of the right length that can't be the right one: '0000' becomes '1111', and
 * anything else becomes '0000'.
 */
const another = (code: string) => (code === '0000' ? '1111' : '0000');
/**
 * A save counts as done once the form has closed and the profile page is on top again.
 */
const saved = () => topRoute()?.name === 'ConsumerMyProfile';

describe('own data', () => {
  test.each(['customer', 'retailer', 'employee'] as const)(
    'a %s can change to a new number only if it is unused and the SMS code is right',
    async (as) => {
      const service = await openOwnData({ as });
      // This number already belongs to another user, so even the right code must not be enough to
      // take it over. Employees get a different message from the other two.
      await prove(service, phones.AU.winner);
      await press('Done');
      expect(
        shows(
          as === 'employee' ? /belongs to another account/ : t('phone_number_already_exists_tip'),
        ),
      ).toBe(true);

      await prove(service);
      // Overwrites the right code that `prove` has just entered, so the number is fine and the
      // code alone is at fault.
      enter(t('verification_code_tip'), another(service.lastCode(newPhone)));
      await press('Done');
      expect(shows('The code is incorrect.')).toBe(true);

      enter(t('verification_code_tip'), service.lastCode(newPhone));
      // A double press must still end in a normal save and close the form.
      await pressTwice('Done');
      expect(saved()).toBe(true);
      expect(shows(`+61 ${newPhone}`)).toBe(true);
      // `toBe` compares identity: the new number must lead to the very user who was seeded, so the
      // account was changed and no second one was created.
      expect(userByPhone(service.programme, newPhone)).toBe(seededUser(service.programme, as));
      const { customer, retailer, retailerSubAccount } = (await storedLogin())!;
      // The login keeps the number in a different place for each kind of user. The employee's
      // entry is tried before the retailer's, so it wins if both are present.
      expect(customer?.phone ?? retailerSubAccount?.phone ?? retailer?.ralloMobile).toBe(newPhone);
    },
  );

  test.each(['customer', 'retailer'] as const)(
    'after a lost response, the new number of a %s is not reported as taken',
    async (as) => {
      // The update takes effect, but its response never arrives. The form therefore stays open
      // after the first Done. By the second Done the number is in use, though by this same
      // account, and that must not count as taken.
      const service = await openOwnData({ as, faults: [{ path: '/update', lose: 'reply' }] });
      await prove(service);
      await press('Done');
      expect(saved()).toBe(false);
      await press('Done');
      expect(saved()).toBe(true);
    },
  );

  test.each(['customer', 'retailer', 'employee'] as const)(
    'a %s gets the page back after half a minute, and can save again what has arrived',
    async (as) => {
      // Switched on before the screen opens, so that the timers it starts follow `advanceTime` and
      // the test needn't really wait 30 seconds.
      jest.useFakeTimers();
      const service = await openOwnData({ as });
      await prove(service);
      // Keeps the response back until `release` is called, so the first Done runs into the time
      // limit.
      const release = service.hold('/update');
      await press('Done');
      await advanceTime(30_000);
      expect(shows(t('timeout'))).toBe(true);
      // Repeats a change that has already reached the service. The form must accept the press
      // again and must not call the user's own new number taken.
      await press('Done');
      expect(shows(t('phone_number_already_exists_tip'))).toBe(false);
      await release();
      expect(saved()).toBe(true);
    },
  );

  test('the current number needs no SMS code, however it is formatted', async () => {
    const { sent } = await openOwnData({ as: 'customer' });
    enter('Mobile', newPhone);
    expect(shows(t('verification_code_tip'))).toBe(true);
    // The spaces don't make this a new number, because `hasNewPhone` compares digits. The panel
    // that the previous number brought up has to disappear again.
    enter('Mobile', '0400 000 003');
    expect(shows(t('verification_code_tip'))).toBe(false);
    enter('Name', ' Olivia Stone ');
    enter('Email', '');
    await press('Done');
    // A saved address can't be cleared: `newEmailFormat` fails, and no update may be sent.
    expect([shows(t('email_format')), sent('update/profile')]).toEqual([true, []]);
    enter('Email', 'stone@example.com');
    await press('Done');
    expect(sent('validate')).toEqual([]);
    // The AU form has no postal code field, so the saved one has to survive an update made without
    // it. The spaces around the name are gone.
    expect(login()?.customer).toMatchObject({
      name: 'Olivia Stone',
      email: 'stone@example.com',
      postalCode: '2604',
    });
  });

  test('IN: the field that still has the focus is trimmed too', async () => {
    const { sent } = await openOwnData({ market: 'IN', as: 'customer' });
    enter(t('register_tyre.step_two.city'), ' Pune ');
    enter(t('change_your_info.address'), ' 1 Main Road ');
    // Done is pressed without leaving the address field, so trimming can't depend on a blur event.
    // `PersonForm` trims when it saves.
    await press('Done');
    expect(sent('update/profile')[0].body).toMatchObject({ city: 'Pune', address: '1 Main Road' });
  });

  test.each([
    ['and shows it first if it replaces another', 'Thane ', true],
    ['and saves it at once if there was none', '', false],
  ])('IN: Done waits for the city of a new postal code, %s', async (_, city, staysOpen) => {
    const { sent, hold } = await openOwnData({ market: 'IN', as: 'customer' });
    // Holding this response keeps the city look-up pending at the moment Done is pressed.
    const release = hold('city/mapping');
    enter(t('register_tyre.step_two.city'), city);
    enter(/postal/i, '400001');
    await press('Done');
    await release();
    // Mumbai replaces the typed Thane, so the first Done only shows a message and a second one
    // saves. With an empty city nothing the user entered is lost, and the first Done goes through.
    if (staysOpen) {
      expect([shows(label('detailsChanged')), sent('update/profile')]).toEqual([true, []]);
      expect(field(t('register_tyre.step_two.city')).props.value).toBe('Mumbai');
      await press('Done');
    }
    expect(sent('update/profile')[0].body).toMatchObject({ postalCode: '400001', city: 'Mumbai' });
  });

  test('an invalid email address shows an error on blur', async () => {
    await openOwnData({ as: 'customer' });
    enter('Email', 'olivia@');
    // The half-typed address is already invalid here, but the error has to wait until the field is
    // left.
    expect(shows(t('email_format'))).toBe(false);
    await leave('Email');
    expect(shows(t('email_format'))).toBe(true);
  });

  test("a retailer's personal name is never saved as the store name", async () => {
    // In this record `name` is the store and `ralloName` the person. Saved without an edit, they
    // must go out as `displayName` and `name` respectively.
    const record = { retailerId: '100100', name: 'Woden Tyres', ralloName: 'Own Name' };
    const profile = answering('retailer/profile', { ...record, ralloMobile: phones.AU.retailer });
    const { sent } = await openOwnData({ as: 'retailer', faults: [profile] });
    await press('Done');
    expect(sent('retailer/update')[0].body).toMatchObject({
      name: 'Own Name',
      displayName: 'Woden Tyres',
    });
  });

  test('the store name is left unchanged when its field is hidden', async () => {
    const settings = {
      loyalty_setting: { points_mall: false },
      display_name_setting: { use_display_name: false },
    };
    // With `use_display_name` off, the field is gone but its value is still in the form's entries.
    // The update must return the saved store name, not an empty one. As the phone is unchanged, no
    // verification is asked for.
    const { sent } = await openOwnData({ as: 'retailer', settings });
    expect(shows(t('common.name.displayName'))).toBe(false);
    await press('Done');
    expect(sent('retailer/update')[0].body).toMatchObject({
      displayName: 'Kingston Tyre & Auto',
      retailerId: '100100',
      needVerify: false,
      verifyCode: '',
    });
  });

  test('KR: the chosen period is saved', async () => {
    const { programme } = await openOwnData({ market: 'KR', as: 'customer' });
    await press(new RegExp(t('common.name.piiValidPeriod')), 'combobox');
    // The option for three years is saved as '03'. The postal code, which this form doesn't show,
    // must stay as it was.
    await press('3년', 'radio');
    await press('Done');
    expect(seededUser(programme, 'customer').customer).toMatchObject({
      expirationType: '03',
      postalCode: '04524',
    });
  });
});

describe('linking a number', () => {
  test("a retailer's session continues with the token from the response", async () => {
    const service = await startService({ language: 'en' });
    // Takes the session from a login response of the test service, without passing through the
    // sign-in screen.
    setLogin(
      (
        await service.client.post<never>('account/credential/retailer/login', {
          ...app,
          phone: 'plr100200',
          code: '2468',
        })
      ).data,
    );
    await openScreen('LinkMobile', { service, below: ['Splash'] });
    enter('Name', 'Sam');
    enter('Email', 'sam@example.com');
    // A customer already has this number. A retailer's link form asks for a number with the owner
    // 'nobody', so the refusal shows before confirm is pressed.
    await prove(service, phones.AU.customer);
    expect(shows(t('link_mobile.number_bound'))).toBe(true);

    await prove(service);
    // Replaces the response with one that carries another token. The stored login must take over
    // that token and still hold the retailer, now with the new number.
    service.fail(answering('bind/mobile', { token: 'new' }));
    await press(t('confirm'));
    expect(openPages()).toEqual(['Navigation']);
    expect(await storedLogin()).toMatchObject({
      token: 'new',
      retailer: { ralloMobile: newPhone },
    });
  });

  test('a new identity is enrolled with the consents that were given', async () => {
    // The two consents have different values, so a request that sent the same answer for both
    // would fail the check.
    const consents = { readCommunication: false, readPrivacyPolicy: true };
    const userInfo = {
      userInfoId: 'a-1',
      identityToken: 'signed',
      name: 'Sam',
      email: 'sam@example.com',
      avatar: '',
    };
    const service = await openScreen('LinkMobile', {
      language: 'en',
      params: { type: 'social_signin', identity_type: 'Apple', userInfo, consents },
    });
    await prove(service);
    // The response to the enrolment is lost, yet a single press on confirm must still end with the
    // new customer logged in.
    service.fail({ path: 'enroll', lose: 'reply' });
    await press(t('confirm'));
    expect(service.sent('enroll')[0].body).toMatchObject({
      ...consents,
      identity: { identityValue: 'a-1', identityToken: 'signed', bind: true },
    });
    expect(openPages()).toEqual(['Navigation']);
    expect((await storedLogin())?.customer).toMatchObject({ name: 'Sam', phone: newPhone });
  });
});

describe('employees', () => {
  const openList = (start?: Start) =>
    openScreen('MyEmployee', {
      as: 'retailer',
      language: 'en',
      also: ['CreateSubAccount'],
      ...start,
    });

  test('an employee is added once when the response is lost, and a later correction is called unsaved', async () => {
    // The first SMS request is refused with this message, and the next one goes through, which is
    // why `prove` is called twice below.
    const service = await openList({ faults: [refusing('sms/send', 1, 'No SMS.', 1)] });
    await press(t('create_sub_account.title'));
    enter('Name', 'Sam');
    await prove(service);
    expect(shows('No SMS.')).toBe(true);
    await prove(service);
    enter(t('verification_code_tip'), another(service.lastCode(newPhone)));
    await press(t('confirm'));
    expect(shows('The code is incorrect.')).toBe(true);

    enter(t('verification_code_tip'), service.lastCode(newPhone));
    service.fail({ path: 'sub/add', lose: 'reply' });
    // The list stays out of date until the user has seen the no-response message.
    service.fail(answering('sub/list', []));
    await press(t('confirm'));
    expect(shows(label('noAnswerTryAgain'))).toBe(true);
    service.recover('sub/list');
    await press(t('common.ok'));
    // The employee was already added as Sam, although the form never got the answer. Confirming
    // the corrected name must neither add a second person nor pretend that the correction was
    // saved.
    enter('Name', 'Samuel');
    await press(t('confirm'));
    expect(shows(label('changesNotSent'))).toBe(true);
    await press(t('common.ok'));
    expect(openPages()).toEqual(['Navigation', 'MyEmployee']);
    // The pattern matches both Sam and Samuel, so a single match proves that there is no duplicate
    // under either name.
    expect(screen.getAllByText(/^Sam/)).toHaveLength(1);
    expect(service.sent('sub/add')).toHaveLength(2);
  });

  test('"Edit" right after a save opens what was saved, though the list is still loading', async () => {
    const service = await openList();
    await press('Edit, Liam Foster');
    enter('Name', 'Liam Stone');
    // With the reload held back, the row still carries the old name, and the second press on Edit
    // acts on that outdated row. The form must nevertheless open with the name just saved.
    const release = service.hold('sub/list');
    await press(t('confirm'));
    await press('Edit, Liam Foster');
    await release();
    expect(field('Name').props.value).toBe('Liam Stone');
  });

  test('an employee is renamed without an SMS code, and deleted after confirmation', async () => {
    const { sent } = await openList();
    const retailer = login();
    await press('Edit, Liam Foster');
    enter('Name', 'Liam Stone');
    await press(t('confirm'));
    // Editing an employee goes through the retailer's session, which must come out unchanged.
    expect(login()).toEqual(retailer);
    await press('Delete, Liam Stone');
    // The question ends with the name and the number of the employee, so the user can tell who is
    // about to be deleted.
    expect(shows(/account\? Liam Stone \d+$/)).toBe(true);
    await press(t('cancel'));
    expect(sent('sub/delete')).toEqual([]);
    await press('Delete, Liam Stone');
    await press(t('common.ok'));
    expect([shows('Liam Stone'), shows('Ethan Clarke')]).toEqual([false, true]);
    // The press on Delete is recorded, not the deletion itself. The cancelled attempt therefore
    // counts too, and the entry appears twice.
    expect(sent('activity/record').map(({ body }) => body)).toMatchObject([
      { detail: 'click edit employee button', relatedId: 21, sourcePage: 'my_employee' },
      { eventType: 'stay_time', relatedId: 21 },
      { detail: 'click delete employee button' },
      { detail: 'click delete employee button' },
    ]);
  });
});
