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

/** How to ask whose a number is, and the answer that lets it have a code. */
const owners = {
  /** Nobody's yet, or a customer's. */
  customer: { address: 'account/credential/consumer/validate', accepted: false },
  retailer: { address: 'account/credential/retailer/validate', accepted: true },
  nobody: { address: 'account/credential/validate', accepted: false },
};

export interface CodeRequest {
  /** Whose the number has to be; not asked when absent. */
  owner?: keyof typeof owners;
  /** What is said of a number that is somebody else's. */
  rejectedText?: TextKey;
  smsType?: 2 | 3;
}

/**
 * Sends a code to a number, if that may have one. Resolves once the code is on its way (with the
 * code where `smsType` is given), and with nothing after a failure, of which the user has been told.
 */
export async function checkThenSend(
  phone: string,
  { owner, rejectedText, smsType }: CodeRequest,
  onAccepted?: () => void,
): Promise<{ code?: string } | undefined> {
  const number: PhoneRequest = { ...appCredentials(), phone };
  try {
    return await withLoading(async () => {
      if (owner && !(await isOwnedBy(owner, number, rejectedText))) return undefined;
      onAccepted?.();
      const request: SendCodeRequest = { ...number, smsType };
      return { code: await post('account/sms/send', request, optional(text)) };
    });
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
  const asked = post(address, number, flag);
  // About customers the service answers or fails; about the others its no is an answer too.
  const answer = await (rejectedText && owner !== 'customer'
    ? asked.catch(ifRefused(null))
    : asked);
  if (answer !== accepted)
    showPrompt({ message: t(rejectedText ?? 'common.error_messages.default') });
  return answer === accepted;
}

/** Throws the service's refusal unless this is the code that was sent to the number. */
export const proveSmsCode = (phone: string, code: string) =>
  get(path`account/sms/check/code?phone=${phone}&verificationCode=${code}`, anything);

/** The same as a yes or no. A service that broke down hasn't said no. */
export const checkSmsCode = (phone: string, code: string): Promise<boolean> =>
  proveSmsCode(phone, code).then(() => true, ifRefused(false));
