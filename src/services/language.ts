import { anything, list } from '@/contract/read';
import { Language } from '@/contract/session';
import { setLocale } from '@/i18n';

import { get, inAccount, post } from './requests';
import { login, userId } from './session';
import { storedRecord } from './storage';

/** The user's language: its id on the service and the code of its translation table. */
export type ChosenLanguage = Pick<Language, 'id' | 'code'>;

export const chosenLanguage = storedRecord<ChosenLanguage>('local_language');

/** Switches to this language and stores it for later starts. */
async function chooseLanguage({ id, code }: ChosenLanguage): Promise<void> {
  await setLocale(code);
  void chosenLanguage.write({ id, code });
}

export const getLanguages = () => get(inAccount`language/list`, list(Language));

/** Saves the user's language on the service for their next sign-in, then switches to it. */
export async function changeLanguage(language: ChosenLanguage): Promise<void> {
  const [id, user] = [language.id, userId()];
  const addresses = {
    CUSTOMER: inAccount`language/customer/save?languageId=${id}&customerId=${user}`,
    RETAILER: inAccount`language/retailer/save?languageId=${id}&retailerId=${user}`,
    SUBACCOUNT: inAccount`language/sub/retailer/save?languageId=${id}&subRetailerId=${user}`,
  };
  await post(addresses[login()?.role ?? 'CUSTOMER'], undefined, anything, {
    successField: 'success',
  });
  await chooseLanguage(language);
}

/** Switches to the language saved on the service. An employee's own overrides the retailer's. */
export async function followUserLanguage(): Promise<void> {
  const { customer, retailer, retailerSubAccount } = login() ?? {};
  const id =
    retailerSubAccount?.localLanguage?.id ??
    retailer?.localLanguage?.id ??
    customer?.localLanguage?.id;
  if (id === undefined) return;
  const language = (await getLanguages()).find((entry) => entry.id === id);
  if (language) await chooseLanguage(language);
}
