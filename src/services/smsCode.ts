import { type Envelope } from '@/contract/envelope';
import {
  type PhoneRequest,
  type SendCodeRequest,
  type ValidatePhoneRequest,
} from '@/contract/signIn';
import { t, type TextKey } from '@/i18n';

import { withLoading } from './loading';
import { appCredentials } from './markets';
import { showFailure, showPrompt } from './prompt';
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
  refusal?: TextKey;
  smsType?: 2 | 3;
}

/**
 * Sends a code to a number, if that may have one. Resolves with the reply once the code is on its
 * way, and with nothing after a failure, of which the user has been told.
 */
export async function checkThenSend(
  phone: string,
  { owner, refusal, smsType }: CodeRequest,
  onAccepted?: () => void,
): Promise<Envelope<string | null> | undefined> {
  const number: PhoneRequest = { ...appCredentials(), phone };
  try {
    return await withLoading(async () => {
      if (owner && !(await isOwnedBy(owner, number, refusal))) return undefined;
      onAccepted?.();
      const request: SendCodeRequest = { ...number, smsType };
      const reply = await post<string | null>('account/sms/send', request);
      if (reply.success) return reply;
      showFailure(reply);
      return undefined;
    });
  } catch {
    showFailure({ message: t('error_messages.common_error_tip') });
    return undefined;
  }
}

async function isOwnedBy(
  owner: keyof typeof owners,
  number: ValidatePhoneRequest,
  refusal?: TextKey,
): Promise<boolean> {
  const { address, accepted } = owners[owner];
  const reply = await post<boolean>(address, number);
  if (reply.success && reply.data === accepted) return true;
  // About customers the service answers or fails; about the others a failure is an answer too.
  if (refusal && (reply.success || owner !== 'customer')) showPrompt({ message: t(refusal) });
  else showFailure(reply);
  return false;
}

/** Asks whether this is the code that was sent to the number. */
export const checkSmsCode = (phone: string, code: string) =>
  get<boolean>(path`account/sms/check/code?phone=${phone}&verificationCode=${code}`);
