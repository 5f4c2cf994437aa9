import { anything, flag, optional, text } from '@/contract/read';
import {
  type PhoneRequest,
  type SendCodeRequest,
  type ValidatePhoneRequest,
} from '@/contract/signin';
import { t, type TextKey } from '@/i18n';

import { withLoading } from './loading';
import { appCredentials } from './markets';
import { showError, showPrompt } from './prompt';
import { ifRefused, toRequestError } from './requestError';
import { get, path, post } from './requests';

/** For each kind of owner: the path that checks a number, and the result that allows a code. */
const owners = {
  /** A customer's number, or one that isn't registered yet. */
  customer: { address: 'account/credential/consumer/validate', accepted: false },
  retailer: { address: 'account/credential/retailer/validate', accepted: true },
  nobody: { address: 'account/credential/validate', accepted: false },
};

export interface CodeRequest {
  /** Who the number must belong to. Without it, the number isn't checked. */
  owner?: keyof typeof owners;
  /**
   * Accepts a number that fails that check. It may be the user's own by now, if it was saved but the
   * response was lost.
   */
  isOwn?: (phone: string) => Promise<boolean>;
  /** The message shown when the number fails that check. */
  rejectedText?: TextKey;
  smsType?: 2 | 3;
}

/**
 * Checks a phone number, then sends an SMS code to it. The result includes the code if `smsType` is
 * given. On error, shows a prompt and resolves to undefined.
 */
export async function checkThenSend(
  phone: string,
  { owner, isOwn, rejectedText, smsType }: CodeRequest,
  onAccepted?: () => void,
): Promise<{ code?: string } | undefined> {
  const number: PhoneRequest = { ...appCredentials(), phone };
  try {
    const sent = await withLoading(async () => {
      const accepted = !owner || (await isOwnedBy(owner, number, rejectedText));
      if (!accepted && !(await isOwn?.(phone))) return undefined;
      onAccepted?.();
      const request: SendCodeRequest = { ...number, smsType };
      return { code: await post('account/sms/send', request, optional(text)) };
    });
    if (!sent) showPrompt({ message: t(rejectedText ?? 'common.error_messages.default') });
    return sent;
  } catch (error) {
    const refused = toRequestError(error).kind === 'refused';
    showError(error, refused ? undefined : t('error_messages.common_error_tip'));
    return undefined;
  }
}

async function isOwnedBy(
  owner: keyof typeof owners,
  number: ValidatePhoneRequest,
  rejectedText?: TextKey,
): Promise<boolean> {
  const { address, accepted } = owners[owner];
  const check = post(address, number, flag);
  // Except for customers, a business error also means that the number failed the check.
  const result = rejectedText && owner !== 'customer' ? check.catch(ifRefused(null)) : check;
  return (await result) === accepted;
}

/** Throws the service's error unless this is the code that was sent to the number. */
export const proveSmsCode = (phone: string, code: string) =>
  get(path`account/sms/check/code?phone=${phone}&verificationCode=${code}`, anything);

/** Like `proveSmsCode`, but returns false for a wrong code. Server and network errors throw. */
export const checkSmsCode = (phone: string, code: string): Promise<boolean> =>
  proveSmsCode(phone, code).then(() => true, ifRefused(false));
