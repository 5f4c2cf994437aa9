import { type LoginRecord } from '@/contract/session';
import { chosenLanguage } from '@/services/language';
import { forgetSession, login, secureOldToken, setLogin, storedLogin } from '@/services/session';
import { accessWasDenied, adoptStore } from '@/services/storage';

/**
 * Whether a stored login can open the app. A customer needs a complete profile, and a retailer must
 * be in the programme. An employee's login is always usable.
 */
export const isUsable = ({ role, customer, retailer }: LoginRecord): boolean => {
  if (role === 'CUSTOMER') return customer.isCompleteProfile === true;
  return role === 'SUBACCOUNT' || retailer.participateStatus === 3;
};

interface Restored {
  record?: LoginRecord;
  usable: boolean;
  /** The service rejected the session, and it has been cleared. */
  denied: boolean;
}

/** Restores the session of the last run, or one that another browser tab has started since. */
export async function restoreSession(): Promise<Restored> {
  const before = login();
  await adoptStore();
  if (await accessWasDenied()) {
    await forgetSession();
    return { usable: false, denied: true };
  }
  await secureOldToken();
  const stored = await storedLogin();
  // A sign-in that the user has gone back from may have finished meanwhile.
  const record = login() === before ? stored : login();
  setLogin(record);
  return { record, usable: record !== undefined && isUsable(record), denied: false };
}

/** Clears the session for a new sign-in, but keeps the user's chosen language. */
export async function startOver(): Promise<void> {
  const language = await chosenLanguage.read();
  await forgetSession();
  if (language) await chosenLanguage.write(language);
}
