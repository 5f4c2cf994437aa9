/*
 * Checks how lookups fall through the layers that `setLocale` stacks up, and what comes back when
 * no layer has a text. The language is module state, so the tests share it.
 */
import { currentLocale, hasText, setLocale, t, tCode, tGroup, tList } from './index';

// Without this reset, a test would start in the language that the previous one chose.
beforeEach(() => setLocale('en'));

test('a text falls back from the language to English, then to lastResort', async () => {
  await setLocale('en_IN');
  expect(t('register_tyre.step_four.invoice_number')).toBe('GST Invoice Number');
  expect(t('register_tt.step_one.number_of_tyres')).toBe('Number of Tyres');
  // This key is only in `lastResort`, which is searched after the layers.
  expect(t('policy.terms_condition')).toBe('Marvek Terms & Conditions');
});

test('market tables build on each other', async () => {
  await setLocale('ms');
  expect([t('win'), t('normal_warranty.next_tyre')]).toEqual(['Winning', 'Next']);
  await setLocale('ms_MY');
  expect([t('win'), t('normal_warranty.next_tyre')]).toEqual(['Reward', 'Next']);
  await setLocale('en_TH');
  expect(t('policy.policy_two') + t('policy.terms_condition') + t('policy.and')).toBe(
    'Yes, I have read and accepted the Marvek Terms & Conditions and ',
  );
});

test('placeholder values are inserted literally', () => {
  expect(t('normal_warranty.and_more', { counts: 3 })).toBe('...and 3 more');
  // In a replacement string `$&` would insert the matched placeholder; a replacer function's
  // result is inserted as is and not searched again.
  expect(t('normal_warranty.and_more', { counts: '$& %{counts}' })).toBe(
    '...and $& %{counts} more',
  );
});

test('missing keys of a group are filled in from English', async () => {
  await setLocale('en_TH');
  expect(tGroup('my_registartions.list_details_status')).toEqual({
    1: 'Active',
    2: 'Case Filed',
    3: 'Expired',
    7: 'Invalid',
    999: 'Unknown',
  });
  expect(tList('register_tyre.step_two.months')).toHaveLength(12);
});

test('a missing text can be detected', async () => {
  expect(tCode('common.error_messages', 4010)).toMatch(/registered by retailer/);
  expect(tCode('common.error_messages', 9999)).toBeUndefined();
  // Every object inherits `constructor`, so this passes only because lookups accept own keys
  // alone.
  expect(tCode('common.error_messages', 'constructor')).toBeUndefined();
  expect(hasText('invitation.history.desc')).toBe(false);
  expect(t('invitation.history.desc')).toBe('[missing "en.invitation.history.desc" translation]');
});

test('the language chosen last wins, and one without a table falls back to English', async () => {
  // None of these loads a chunk, so each call completes before the next begins.
  await Promise.all([setLocale('en_AU'), setLocale('ms_MY'), setLocale('xx')]);
  expect(currentLocale()).toBe('xx');
  expect(t('win')).toBe('Winning');
});
