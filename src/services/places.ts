import { type PostalCodeCity } from '@/contract/account';

import { get, path } from './requests';
import { accountId } from './session';

let lastAsked = 0;

/**
 * The city of a postal code, or an empty text where none is known. Nothing when the field should
 * keep what it holds: the look-up failed, or another has been started since.
 */
export async function cityOf(postalCode: string): Promise<string | undefined> {
  const question = ++lastAsked;
  try {
    const reply = await get<PostalCodeCity[] | null>(
      path`account/${accountId()}/account/postal-code/city/mapping?postalCode=${postalCode}`,
    );
    if (question !== lastAsked) return undefined;
    return (reply.code === 0 && reply.data?.[0]?.city) || '';
  } catch {
    return undefined;
  }
}
