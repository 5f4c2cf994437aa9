import { type Translate } from '@/i18n/useTexts';

import { country, type Market, market } from './markets';
import { emailFormat } from './marketTable';

/*
 * What entry fields keep of a text while it is typed or pasted. Each takes the whole text and leaves
 * out every character that doesn't belong there.
 */

/** A plate, or one part of it where the market's plates have two (TW, TH). */
export function formatPlate(
  text: string,
  { letters, code = country() }: { letters?: 'upper' | 'lower'; code?: Market } = {},
): string {
  const plate = (plates[code] ?? withoutBlanks)(text);
  if (letters === 'upper') return plate.toUpperCase();
  return letters === 'lower' ? plate.toLowerCase() : plate;
}

const withoutBlanks = (text: string) => text.replace(/\s/g, '');

/** JP: full-width letters, digits and signs become plain ones; dashes and blanks go. */
export const formatPlateJP = (text: string): string =>
  withoutBlanks(plain(text).replace(/[-\u30fc\u2212\u2014]/g, ''));

/** Asian keyboards also write Latin letters, digits and signs in full width. */
const plain = (text: string) =>
  text.replace(/[\uff01-\uff5e]/g, (wide) => String.fromCharCode(wide.charCodeAt(0) - 0xfee0));

const plates: Partial<Record<Market, (text: string) => string>> = {
  JP: formatPlateJP,
  TW: (text) => text.replace(/\W/g, '').slice(0, 4),
  TH: (text) => text.replace(/[^\u0e01-\u0e2e0-9]/g, ''),
};

/** The two parts of a plate as one. */
export const joinPlate = (head: string, end: string): string =>
  head.trim().toUpperCase() + end.trim().toUpperCase();

export const formatSerialNumber = (text: string): string => plain(text).slice(0, 10);

export const formatDot = (text: string): string => plain(text).replace(/\W/g, '').slice(0, 9);

export const formatDotWeek = (text: string): string => digits(text, 4);

/** For mileages, phone numbers, postal codes and the like. */
export const digits = (text: string, max?: number): string =>
  plain(text).replace(/\D/g, '').slice(0, max);

/**
 * A mobile number as the market's service takes it, however people write it. The leading 0 or the
 * dialling code goes (in KR a 0 comes) with the digit that makes the number a whole one.
 */
export function formatMobile(text: string, code?: Market): string {
  const { dialingCode } = market(code);
  const written = plain(text).trim();
  const number = digits(
    written.startsWith(dialingCode) ? written.slice(dialingCode.length) : written,
  );
  const national = number.replace(new RegExp(`^(${dialingCode.slice(1)})?0?`), '');
  return [number, national, `0${national}`].find((form) => isMobile(form, code)) ?? number;
}

/** Some markets take a number with and without its leading 0: this is the one form for both. */
export function withoutTrunkZero(phone: string, code?: Market): string {
  const bare = phone.replace(/^0/, '');
  return isMobile(bare, code) ? bare : phone;
}

export const formatPostalCode = (text: string, code?: Market): string =>
  digits(text, market(code).postalCodeDigits[1]);

// Whether a finished text will do. A market without a format accepts nothing.

export const isPlate = (text: string, code?: Market): boolean =>
  market(code).plateFormat?.test(text) ?? false;

/** The same for plates of two parts. */
export function isTwoPartPlate(head: string, end: string, code?: Market): boolean {
  const { plateHeadFormat, plateEndFormat } = market(code);
  return (plateHeadFormat?.test(head) && plateEndFormat?.test(end)) ?? false;
}

export const isMobile = (text: string, code?: Market): boolean =>
  market(code).mobileFormat.test(text);

export function isPostalCode(text: string, code?: Market): boolean {
  const [min, max] = market(code).postalCodeDigits;
  return new RegExp(`^\\d{${min},${max}}$`).test(text.replace('-', ''));
}

export const isEmail = (text: string): boolean => emailFormat.test(text);

/** Nothing at all, or up to eight digits without a leading zero. */
export const isMileage = (text: string): boolean => /^([1-9]\d{0,7})?$/.test(text);

// How things are shown.

/** Asks for a postal code. A language's text names one length; each market has its own. */
export function postalCodeHint(t: Translate, code?: Market): string {
  const length = [...new Set(market(code).postalCodeDigits)].join('–');
  return t('common.placeholder.postalCode').replace(/\d/, length);
}

/** The first and last two digits, and a star for each between them. */
export function maskPhone(phone: string | null | undefined): string {
  const stars = (phone?.length ?? 0) - 4;
  return phone && stars > 0
    ? phone.slice(0, 2) + '*'.repeat(stars) + phone.slice(-2)
    : (phone ?? '');
}

/** As `maskPhone`; but MY knows Singapore's numbers, whose "65" stays readable or is left out. */
export function maskMobile(
  phone: string | null | undefined,
  { prefix = true, code = country() }: { prefix?: boolean; code?: Market } = {},
): string {
  if (code !== 'MY' || !phone?.startsWith('65')) return maskPhone(phone);
  return (prefix ? '65' : '') + maskPhone(phone.slice(2));
}

/** A number behind its dialling code: the market's, or in MY also Singapore's. */
export function fullMobile(phone: string | undefined, code: Market = country()): string {
  if (!phone) return '';
  const singapore = code === 'MY' && phone.startsWith('65');
  return singapore ? `+65 ${phone.slice(2)}` : `${market(code).dialingCode} ${phone}`;
}

/** A masked number behind its dialling code: the market's, or in MY also Singapore's. */
export function maskedMobile(phone: string | undefined, code: Market = country()): string {
  if (!phone) return '';
  const masked = maskMobile(phone, { prefix: false, code });
  return `${masked.length < phone.length ? '+65' : market(code).dialingCode} ${masked}`;
}

export const shorten = (text: string | null | undefined, max = 10): string =>
  text && text.length > max ? `${text.slice(0, max)}...` : (text ?? '');

/** This year and those before it, newest first. */
export function recentYears(before = 130): number[] {
  const year = new Date().getFullYear();
  return Array.from({ length: Math.max(0, before + 1) }, (_, back) => year - back);
}

/** For comparing plates, which are written with or without blanks and hyphens. */
export const barePlate = (plate: string) => plate.replace(/[\s-]/g, '').toUpperCase();
