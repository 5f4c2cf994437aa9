/*
 * Checks the input formatters, the validators and the masking against sample entries from each
 * market. Most calls name their market. Only the plate test relies on the build's country, which
 * it sets itself and doesn't restore.
 */
import {
  digits,
  formatDot,
  formatMobile,
  formatPlate,
  formatPostalCode,
  isEmail,
  isMileage,
  isMobile,
  isPlate,
  isPostalCode,
  isTwoPartPlate,
  maskMobile,
  maskPhone,
  shorten,
} from './formats';
import { type Market, setBuild } from './markets';

// In TW the hyphens and the dot go first and the cut to four characters comes last, so "a-b-c.123"
// becomes "abc123" and then "abc1". In TH only consonants and ASCII digits stay, so the tone mark
// is dropped along with the "x".
test.each<[Market, string, string]>([
  ['AU', ' ab 12\u3000c ', 'ab12c'],
  ['KR', '12 가 3456', '12가3456'],
  ['JP', '品川　５００－あ 12−34', '品川500あ1234'],
  ['JP', 'ＡＢーＣ—d', 'ABCd'],
  ['TW', 'a-b-c.123', 'abc1'],
  ['TH', '1ก-ขx้9', '1กข9'],
])('%s: the plate %p is formatted as %p, also when it is pasted whole', (code, typed, kept) => {
  expect(formatPlate(typed, { code })).toBe(kept);
  setBuild({ country: code });
  expect(formatPlate(typed, { letters: 'upper' })).toBe(kept.toUpperCase());
});

test('invalid characters are removed from numbers and DOT codes', () => {
  expect(digits('1a2b 3-4')).toBe('1234');
  expect(digits('０９０-１２３４')).toBe('0901234');
  expect(digits('12a34', 3)).toBe('123');
  // The underscore stays because `\W` doesn't match it, and it counts towards the nine characters.
  expect(formatDot('A B-C 1.2_3456789')).toBe('ABC12_345');
});

test.each<[Market, string[], string[]]>([
  ['AU', ['400000001'], ['300000001', '4000', '400000001234']],
  ['IN', ['9000000001'], ['5000000001', '90000000011']],
  ['MY', ['120000001', '6581234567'], ['150000001', '658123456']],
  ['JP', ['09012345678', '9012345678'], ['0612345678']],
  ['TW', ['0912345678', '912345678'], ['812345678']],
  ['KR', ['01012345678', '0112345678'], ['0212345678']],
  ['TH', ['0812345678', '812345678'], ['012345678']],
])('%s: mobile numbers', (code, good, bad) => {
  // Comparing the filtered list with an empty one makes a failure show the offending numbers.
  expect(good.filter((number) => !isMobile(number, code))).toEqual([]);
  expect(bad.filter((number) => isMobile(number, code))).toEqual([]);
});

// "9100000081" is already valid in IN, so its leading 91 isn't taken for the dialling code.
test.each<[Market, string, string]>([
  ['AU', '0400 000 081', '400000081'],
  ['AU', '+61 400 000 081', '400000081'],
  ['IN', '09100-000081', '9100000081'],
  ['IN', '9100000081', '9100000081'],
  ['MY', '012-345 67890', '1234567890'],
  ['MY', '6581234567', '6581234567'],
  ['JP', '090-1234-5678', '09012345678'],
  ['KR', '+82 10-1234-5678', '01012345678'],
  ['TH', '+66 81 234 5678', '812345678'],
])('%s normalises the number %s, pasted or typed', (code, written, number) => {
  expect(formatMobile(written, code)).toBe(number);
  // Feeds each result back in with the next character, as a field does. The "+" is lost at the
  // first key, so the dialling code must then be recognised from its digits alone.
  expect([...written].reduce((value, key) => formatMobile(value + key, code), '')).toBe(number);
});

test.each<[Market, string, string]>([
  ['AU', '2604', '260'],
  ['IN', '110001', '11000'],
  ['MY', '59100', '5910'],
  ['JP', '105-0011', '105-001'],
  ['TW', '110', '11'],
  ['TW', '110204', '1'],
  ['KR', '04524', '0452'],
  ['TH', '10160', '1016'],
])('%s accepts the postal code %s and rejects %s', (code, good, short) => {
  expect(formatPostalCode(good, code)).toBe(good.replace('-', ''));
  expect(isPostalCode(formatPostalCode(good, code), code)).toBe(true);
  expect(isPostalCode(formatPostalCode(short, code), code)).toBe(false);
});

test('entries are validated by the market’s formats', () => {
  expect(isPlate('12가3456', 'KR')).toBe(true);
  expect(isPlate('12가3456', 'IN')).toBe(false);
  // TH has no `plateFormat`, so `isPlate` rejects any text there.
  expect(isPlate('กข1234', 'TH')).toBe(false);
  expect(isTwoPartPlate('1กข', '1234', 'TH')).toBe(true);
  expect(isTwoPartPlate('1กข', 'x', 'TH')).toBe(false);
  expect(['', '1', '99999999'].every(isMileage)).toBe(true);
  expect(['0', '01', '123456789', '12a'].some(isMileage)).toBe(false);
  expect(isEmail('a b@c.d')).toBe(false);
});

test('the middle of a phone number is masked', () => {
  expect(maskPhone('0123456789')).toBe('01******89');
  expect(maskPhone(undefined)).toBe('');
  // The "65" is set aside first, so the mask covers four of the remaining eight digits. In KR the
  // same number is masked as a whole, with six asterisks.
  expect(maskMobile('6581234567', { code: 'MY' })).toBe('6581****67');
  expect(maskMobile('6581234567', { code: 'MY', prefix: false })).toBe('81****67');
  expect(maskMobile('6581234567', { code: 'KR' })).toBe('65******67');
});

test('a string is shortened only when it is too long', () => {
  expect(shorten('0123456789')).toBe('0123456789');
  // The limit of ten doesn't include the dots, so the result has 13 characters.
  expect(shorten('01234567890')).toBe('0123456789...');
});
