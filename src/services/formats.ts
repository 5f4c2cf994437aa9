import { type Translate } from '@/i18n/useTexts';

import { country, type Market, market } from './markets';
import { emailFormat } from './marketTable';

/*
 * Input formatters, applied while the user types or pastes. Each takes the field's whole text and
 * removes the characters that aren't allowed.
 */

/** A plate, or one part of it where the market's plates have two (TW, TH). */
export function formatPlate(
  text: string,
  { letters, code = country() }: { letters?: 'upper' | 'lower'; code?: Market } = {},
): string {
  const plate = (plates[code] ?? withoutSpaces)(text);
  if (letters === 'upper') return plate.toUpperCase();
  return letters === 'lower' ? plate.toLowerCase() : plate;
}

const withoutSpaces = (text: string) => text.replace(/\s/g, '');

/** JP: converts full-width characters to ASCII, and removes dashes and spaces. */
export const formatPlateJP = (text: string): string =>
  withoutSpaces(toHalfWidth(text).replace(/[-\u30fc\u2212\u2014]/g, ''));

/** Converts the full-width Latin letters, digits and symbols of Asian keyboards to ASCII. */
const toHalfWidth = (text: string) =>
  text.replace(/[\uff01-\uff5e]/g, (wide) => String.fromCharCode(wide.charCodeAt(0) - 0xfee0));

const plates: Partial<Record<Market, (text: string) => string>> = {
  JP: formatPlateJP,
  TW: (text) => text.replace(/\W/g, '').slice(0, 4),
  TH: (text) => text.replace(/[^\u0e01-\u0e2e0-9]/g, ''),
};

/** Joins the two parts of a plate. */
export const joinPlate = (head: string, end: string): string =>
  head.trim().toUpperCase() + end.trim().toUpperCase();

export const formatSerialNumber = (text: string): string => toHalfWidth(text).slice(0, 10);

export const formatDot = (text: string): string => toHalfWidth(text).replace(/\W/g, '').slice(0, 9);

export const formatDotWeek = (text: string): string => digits(text, 4);

/** For mileages, phone numbers, postal codes and the like. */
export const digits = (text: string, max?: number): string =>
  toHalfWidth(text).replace(/\D/g, '').slice(0, max);

/**
 * Normalises a mobile number to the format that the service expects. The leading 0 or dialling code
 * is removed (in KR a 0 is added) only once the result is a complete, valid number.
 */
export function formatMobile(text: string, code?: Market): string {
  const { dialingCode } = market(code);
  const written = toHalfWidth(text).trim();
  const number = digits(
    written.startsWith(dialingCode) ? written.slice(dialingCode.length) : written,
  );
  const national = number.replace(new RegExp(`^(${dialingCode.slice(1)})?0?`), '');
  return [number, national, `0${national}`].find((form) => isMobile(form, code)) ?? number;
}

export const formatPostalCode = (text: string, code?: Market): string =>
  digits(text, market(code).postalCodeDigits[1]);

// Validators for complete entries. If a market has no format for an entry, nothing is valid.

export const isPlate = (text: string, code?: Market): boolean =>
  market(code).plateFormat?.test(text) ?? false;

/** Like `isPlate`, but for two-part plates. */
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

/** Accepts an empty string, or up to eight digits without a leading zero. */
export const isMileage = (text: string): boolean => /^([1-9]\d{0,7})?$/.test(text);

// Display formats

/** The postal code placeholder, with the translation's digit count replaced by the market's. */
export function postalCodeHint(t: Translate, code?: Market): string {
  const length = [...new Set(market(code).postalCodeDigits)].join('–');
  return t('common.placeholder.postalCode').replace(/\d/, length);
}

/** Replaces all but the first two and last two digits with asterisks. */
export function maskPhone(phone: string | null | undefined): string {
  const stars = (phone?.length ?? 0) - 4;
  return phone && stars > 0
    ? phone.slice(0, 2) + '*'.repeat(stars) + phone.slice(-2)
    : (phone ?? '');
}

/**
 * Like `maskPhone`, but in MY a Singapore number's "65" is left unmasked, or dropped without
 * `prefix`.
 */
export function maskMobile(
  phone: string | null | undefined,
  { prefix = true, code = country() }: { prefix?: boolean; code?: Market } = {},
): string {
  if (code !== 'MY' || !phone?.startsWith('65')) return maskPhone(phone);
  return (prefix ? '65' : '') + maskPhone(phone.slice(2));
}

/** Prefixes a number with the market's dialling code, or with +65 for a Singapore number in MY. */
export function fullMobile(phone: string | undefined, code: Market = country()): string {
  if (!phone) return '';
  const singapore = code === 'MY' && phone.startsWith('65');
  return singapore ? `+65 ${phone.slice(2)}` : `${market(code).dialingCode} ${phone}`;
}

/** Like `fullMobile`, but masked. */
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

/** Normalises a plate for comparison, since it may be written with spaces or hyphens. */
export const barePlate = (plate: string) => plate.replace(/[\s-]/g, '').toUpperCase();

/** Normalises a mobile number for comparison, since it may be written with a leading 0 or blanks. */
export const bareMobile = (phone: string, code?: Market) =>
  formatMobile(phone, code).replace(/^0/, '');
