import { type LoginRecord } from '@/contract/session';
import { chosenLanguage } from '@/services/language';
import { forgetSession, setLogin, storedLogin } from '@/services/session';
import { accessWasDenied, adoptStore } from '@/services/storage';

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

/** Takes up the session of the last run, or the one that another tab has begun since. */
export async function restoreSession(): Promise<Restored> {
  await adoptStore();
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
