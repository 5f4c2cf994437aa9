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
  /** Told to the sender as well, who may not be the owner of the number. */
  shown: boolean;
  /** The right code has come back. */
  checked?: boolean;
}

/**
 * By phone number: a new code replaces the one before. A dealer account that has linked no number
 * yet has its first password here, which is guarded in the same way.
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

/** Refuses a wrong code. The right one stays good until it ends or `spendCode` takes it. */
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

/** Takes a code that proves who owns the number: to sign in, to link the number to an account. */
export function spendCode(programme: Programme, phone: string, typed: string) {
  if (codes(programme).get(canonical(phone))?.shown) throw noLongerValid;
  checkCode(programme, phone, typed);
  codes(programme).delete(canonical(phone));
}

/** For requests that name a number whose code was checked before. */
export function requireProven(programme: Programme, phone: string) {
  const sent = codes(programme).get(canonical(phone));
  if (sent?.shown) throw noLongerValid;
  requireChecked(programme, phone);
  codes(programme).delete(canonical(phone));
}

/** The same where a retailer vouches for a customer: he may have seen the code, and it stays good. */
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
