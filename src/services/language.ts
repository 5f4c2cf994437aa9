import { anything, list } from '@/contract/read';
import { Language } from '@/contract/session';
import { setLocale } from '@/i18n';

import { get, inAccount, post } from './requests';
import { login, userId } from './session';
import { storedRecord } from './storage';

/** The language that the user has chosen: its id at the service, and its table of texts. */
export type ChosenLanguage = Pick<Language, 'id' | 'code'>;

export const chosenLanguage = storedRecord<ChosenLanguage>('local_language');

/** Shows the app in this language, now and at every later start. */
async function chooseLanguage({ id, code }: ChosenLanguage): Promise<void> {
  await setLocale(code);
  void chosenLanguage.write({ id, code });
}

export const getLanguages = () => get(inAccount`language/list`, list(Language));

/** Tells the service the user's language, for his next sign-in, and then shows the app in it. */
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

/** Switches to the language that the service knows the user by; an employee's own comes first. */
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
