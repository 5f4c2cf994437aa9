/*
 * Exercises the language, account deletion, about, FAQ and avatar screens against a test backend.
 * Each test opens one screen directly, acts through visible labels, and then compares what the app
 * shows with the requests sent or the record kept by the backend. Faults are used to separate a
 * refusal, a lost request and an ended session, which must lead to different results for the user.
 * The push token and the recent photos are mocked, since both come from the device.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { fireEvent } from '@testing-library/react-native';

import { currentLocale, t } from '@/i18n';
import { label } from '@/i18n/labels';
import { recentPhotos } from '@/platform/recentPhotos';
import { login } from '@/services/session';
import {
  advanceTime,
  answering,
  enter,
  field,
  openPages,
  openScreen,
  phones,
  press,
  refusing,
  screen,
  settle,
  shows,
  topRoute,
} from '@/testing';

import { seededUser, userByPhone } from '../../../../backend/shared/people';

// Every test in the file therefore runs as on a device that has no push token.
jest.mock('@/platform/pushToken', () => ({ getPushToken: async () => undefined }));
// The bare mock returns undefined, so a test that opens the photo screen has to set a result
// first.
jest.mock('@/platform/recentPhotos', () => ({ recentPhotos: jest.fn() }));

const roles = ['customer', 'retailer', 'employee'] as const;

test.each(roles)("a %s's language changes only if the service accepts it", async (as) => {
  // JP starts in Japanese, so the switch to English is a visible change of locale.
  const { programme } = await openScreen('LanguageSetting', {
    market: 'JP',
    as,
    faults: [refusing('/save', 1, 'Not now.', 1)],
  });
  // The first press is refused and must leave the locale at 'ja'. The second is accepted, and only
  // then do the locale and the navigation change.
  await press('English', 'radio');
  expect([shows('Not now.'), currentLocale()]).toEqual([true, 'ja']);
  await press('English', 'radio');
  expect([openPages(), currentLocale()]).toEqual([['Navigation'], 'en']);
  const { customer, retailer, retailerSubAccount } = seededUser(programme, as);
  // The choice must also reach the record for the role, where the language is kept as its id
  // alone.
  expect((retailerSubAccount ?? retailer ?? customer)?.localLanguage).toEqual({ id: 2 });
});

describe('deleting the account', () => {
  test('enables Continue after three seconds', async () => {
    // Must come before the screen opens, so that the countdown starts on the fake clock.
    jest.useFakeTimers();
    await openScreen('AccountCancellation', { as: 'customer' });
    expect(shows(/^1\. /)).toBe(false);
    // Expects the button to read '(3', '(2' and '(1' in turn, disabled each time, with one second
    // passing after each check. After three seconds in total the press on Continue must work.
    for (const seconds of [3, 2, 1]) {
      expect(screen.getByRole('button', { name: new RegExp(`\\(${seconds}`) })).toBeDisabled();
      await advanceTime(1000);
    }
    await press(t('accountCancellationDetails.continue'));
    expect(topRoute()?.name).toBe('CancellationValidate');
  });

  test('sends one request when the return key is pressed twice', async () => {
    const { sent } = await openScreen('CancellationValidate', { as: 'customer' });
    enter(t('verification_code_tip'), '1234');
    // Fires both events without waiting in between, so the second arrives before the first request
    // has been answered. Settling after each one would not test the repeated press.
    [1, 2].forEach(() => fireEvent(field(t('verification_code_tip')), 'submitEditing'));
    await settle();
    expect(sent('check/code')).toHaveLength(1);
  });

  test.each(roles)("needs a %s's SMS code and confirmation, then removes all data", async (as) => {
    const { programme, lastCode, fail } = await openScreen('CancellationValidate', { as });
    const phone = phones.AU[as];
    await press(t('sign_in.send'));
    // Picks a code that is certain to be wrong: '0000' normally, or '1111' if '0000' happens to be
    // the code that was sent.
    enter(t('verification_code_tip'), lastCode(phone) === '0000' ? '1111' : '0000');
    await press(t('submit'));
    expect(shows(t('sms.invalid_code'))).toBe(true);

    enter(t('verification_code_tip'), lastCode(phone));
    // The deletion is refused once. The loop first cancels the confirmation and then accepts it,
    // so it is the accepted attempt that must meet the refusal and show the error.
    fail(refusing('delete', 1, '', 1));
    for (const answer of [t('cancel'), t('common.ok')]) {
      await press(t('submit'));
      await press(answer);
    }
    expect(shows(t('delete_failed'))).toBe(true);
    // Checks both at once: neither the backend's user nor the login may be undefined after a
    // failed deletion.
    expect([userByPhone(programme, phone), login()]).not.toContain(undefined);

    await press(t('submit'));
    await press(t('common.ok'));
    // After the accepted deletion the app is back at the splash screen, signed out and with
    // nothing left in AsyncStorage.
    expect([openPages(), login(), await AsyncStorage.getAllKeys()]).toEqual([
      ['Splash'],
      undefined,
      [],
    ]);
    expect(userByPhone(programme, phone)).toBeUndefined();
  });

  test('a session that ends after a lost request is not reported as a deleted account', async () => {
    const { lastCode, fail } = await openScreen('CancellationValidate', { as: 'customer' });
    await press(t('sign_in.send'));
    enter(t('verification_code_tip'), lastCode(phones.AU.customer));
    // Confirms a deletion whose request never reaches the service. From the app's side the outcome
    // is unknown, so it must not claim success.
    const remove = async () => {
      fail({ path: 'delete', lose: 'request' });
      await press(t('submit'));
      await press(t('common.ok'));
    };
    await remove();
    expect(shows(label('noAnswerTryAgain'))).toBe(true);
    await press(t('common.ok'));
    // After the second lost request the service answers the language list with 401, which ends the
    // session. The user lands on the splash screen, as after a real deletion, so the message has
    // to say that the deletion was not confirmed.
    fail({ path: 'language/list', reply: { status: 401 } });
    await remove();
    expect([openPages(), shows(/not confirmed/)]).toEqual([['Splash'], true]);
  });

  test("sends an employee's SMS code to their own number, not the retailer's", async () => {
    // The employee's profile carries two numbers, and the code must go to phone rather than to
    // ralloMobile.
    const own = { id: 31, phone: phones.AU.employee, ralloMobile: phones.AU.retailer };
    const { sent } = await openScreen('CancellationValidate', {
      as: 'employee',
      faults: [answering('sub/profile', own)],
    });
    await press(t('sign_in.send'));
    expect(sent('sms/send')[0].body.phone).toBe(own.phone);
  });
});

describe('about', () => {
  test('KR in English: hides the FAQ, shows the website, and disables Update when up to date', async () => {
    await openScreen('ConsumerAboutMarvekRallo', { market: 'KR', language: 'en', as: 'employee' });
    expect([shows('FAQ'), shows('Website: www.marvek.example')]).toEqual([false, true]);
    expect(screen.getByRole('button', { name: 'Update' })).toBeDisabled();
  });

  test('shows a message until dismissed if the newer version has no valid link', async () => {
    // The version is far enough ahead to offer an update, but the link is not a URL. Update must
    // therefore show instructions instead of trying to open it.
    await openScreen('ConsumerAboutMarvekRallo', {
      as: 'customer',
      faults: [answering('version/latest', { version: '9.0', downloadUrl: 'nonsense' })],
    });
    await press('Update');
    expect(shows(/^Please install the latest version/)).toBe(true);
    await press('OK');
  });
});

test('one FAQ answer is expanded at a time', async () => {
  await openScreen('ConsumerFAQ', { as: 'employee' });
  // Reads both answers together, so each check also proves that the other answer is closed.
  const open = () => [shows(/^The plate number/), shows(/^Find the tyre/)];
  await press(/register my tyres/);
  expect(open()).toEqual([true, false]);
  await press(/is damaged/);
  expect(open()).toEqual([false, true]);
  // Pressing the expanded question again collapses it and leaves none open.
  await press(/is damaged/);
  expect(open()).toEqual([false, false]);
});

describe('a picture from the recent photos', () => {
  test('becomes the avatar', async () => {
    jest.mocked(recentPhotos).mockResolvedValue([{ uri: 'file:///me.jpg', filename: 'Me.jpg' }]);
    const { programme, sent } = await openScreen('ConsumerSwitchAvatar', { as: 'customer' });
    await press('Me.jpg');
    expect(sent('groupType=avatar')).toHaveLength(1);
    expect(seededUser(programme, 'customer').customer?.avatar).toContain('/files/');
    expect(openPages()).toEqual(['Navigation']);
  });

  test('can be replaced by a camera shot if access to the photos is denied', async () => {
    // Denied access is reported as the value 'refused', not as a rejected promise. The screen has
    // to stay usable after the message, since the camera button is pressed next.
    jest.mocked(recentPhotos).mockResolvedValue('refused');
    const { programme } = await openScreen('SwitchAvatar', { as: 'employee' });
    expect(shows(t('common.error_messages.no_media_permission'))).toBe(true);
    await press(t('confirm'));
    await press(label('takePhoto'));
    expect(seededUser(programme, 'employee').retailerSubAccount?.avatar).toContain('/files/');
    expect(openPages()).toEqual(['Navigation']);
  });
});
