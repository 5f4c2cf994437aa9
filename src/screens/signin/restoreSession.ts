import { type LoginRecord } from '@/contract/session';
import { chosenLanguage } from '@/services/language';
import { type Market } from '@/services/markets';
import { forgetSession, setLogin, storedLogin } from '@/services/session';
import { accessWasDenied } from '@/services/storage';

import { type Role } from './roles';

/** The markets whose sign-in goes by a name of its own, and the one that serves all others. */
const routes = {
  customer: {
    TW: 'TWConsumerLogin',
    KR: 'KRConsumerLogin',
    TH: 'THConsumerLogin',
    usual: 'ConsumerLogin',
  },
  retailer: {
    TW: 'TWRetailerLogin',
    KR: 'KRRetailerLogin',
    TH: 'THRetailerLogin',
    usual: 'RetailerLogin',
  },
} as const;

export const signInRoute = (side: Role, market: Market) =>
  market === 'TW' || market === 'KR' || market === 'TH' ? routes[side][market] : routes[side].usual;

/**
 * A customer has to complete the profile and a retailer to take part in the programme, before a
 * stored sign-in opens the app. Employees come in in any case.
 */
export const isUsable = ({ role, customer, retailer }: LoginRecord): boolean => {
  if (role === 'CUSTOMER') return customer.isCompleteProfile === true;
  return role === 'SUBACCOUNT' || retailer.participateStatus === 3;
};

interface Restored {
  record?: LoginRecord;
  usable: boolean;
  /** The service has turned this session away; nothing is left of it. */
  denied: boolean;
}

/** Takes up the session of the last run. */
export async function restoreSession(): Promise<Restored> {
  if (await accessWasDenied()) {
    await forgetSession();
    return { usable: false, denied: true };
  }
  const record = await storedLogin();
  setLogin(record);
  return { record, usable: record !== undefined && isUsable(record), denied: false };
}

/** Clears the way for another sign-in, which starts in the language that the user has chosen. */
export async function startOver(): Promise<void> {
  const language = await chosenLanguage.read();
  await forgetSession();
  if (language) await chosenLanguage.write(language);
}
