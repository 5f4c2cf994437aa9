import { randomInt } from 'node:crypto';

import { canonical } from './people';
import { perMarket, type Programme } from './programme';
import { ApiError } from './replies';
import { newDealer } from './users';

const lifetimeMs = 5 * 60_000;
const triesAllowed = 5;

interface SmsCode {
  code: string;
  endsAt: number;
  wrongTries: number;
  /** The code was also returned to the caller, who may not own the number. */
  shown: boolean;
  /** The correct code has been entered. */
  checked?: boolean;
}

/**
 * Codes by phone number; a new code replaces the previous one. The first password of a dealer
 * account without a linked number is stored here too, so it has the same limit on wrong tries.
 */
const codes = perMarket(
  () =>
    new Map<string, SmsCode>([
      [
        newDealer.retailerId,
        { code: newDealer.password, endsAt: Infinity, wrongTries: 0, shown: false },
      ],
    ]),
);

export function sendCode(programme: Programme, phone: string, { shown = false } = {}): string {
  const code = String(randomInt(10_000)).padStart(4, '0');
  const endsAt = Date.now() + lifetimeMs;
  codes(programme).set(canonical(phone), { code, endsAt, wrongTries: 0, shown });
  programme.onSmsCode?.({ market: programme.market, phone, code });
  return code;
}

export const lastCode = (programme: Programme, phone: string) =>
  codes(programme).get(canonical(phone))?.code;

/** Throws on a wrong code. The correct code stays valid until it expires or is spent. */
export function checkCode(programme: Programme, phone: string, typed: string) {
  const sent = codes(programme).get(canonical(phone));
  if (!sent || sent.endsAt <= Date.now() || sent.wrongTries >= triesAllowed) throw noLongerValid;
  if (sent.code === typed) {
    sent.checked = true;
    return;
  }
  sent.wrongTries += 1;
  throw new ApiError(1013, {
    en: 'The code is incorrect.',
    ja: '認証コードが正しくありません。',
    ko: '인증번호가 올바르지 않습니다.',
    th: 'รหัสไม่ถูกต้อง',
    zh: '驗證碼不正確。',
  });
}

/** Checks a code and uses it up, as proof of owning the number (to sign in, or to link it). */
export function spendCode(programme: Programme, phone: string, typed: string) {
  if (codes(programme).get(canonical(phone))?.shown) throw noLongerValid;
  checkCode(programme, phone, typed);
  codes(programme).delete(canonical(phone));
}

/**
 * Like `spendCode`, but for a request without the code: `checkCode` must have accepted it earlier.
 */
export function requireProven(programme: Programme, phone: string) {
  const sent = codes(programme).get(canonical(phone));
  if (sent?.shown) throw noLongerValid;
  requireChecked(programme, phone);
  codes(programme).delete(canonical(phone));
}

/**
 * Like `requireProven`, but for a retailer who acts for a customer: a code that was shown to the
 * retailer is accepted, and it isn't used up.
 */
export function requireChecked(programme: Programme, phone: string) {
  const sent = codes(programme).get(canonical(phone));
  if (!sent?.checked || sent.endsAt <= Date.now()) throw noLongerValid;
}

const noLongerValid = new ApiError(1013, {
  en: 'This code is no longer valid. Please request a new one.',
  ja: '認証コードの有効期限が切れています。もう一度取得してください。',
  ko: '인증번호가 만료되었습니다. 다시 요청해 주세요.',
  th: 'รหัสนี้ใช้ไม่ได้แล้ว กรุณาขอรหัสใหม่',
  zh: '驗證碼已失效，請重新取得。',
});
