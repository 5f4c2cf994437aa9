import { list } from '@/contract/read';
import { Language } from '@/contract/session';
import { setLocale } from '@/i18n';

import { get, inAccount } from './requests';
import { login } from './session';
import { storedRecord } from './storage';

/** The language that the user has chosen: its id at the service, and its table of texts. */
export type ChosenLanguage = Pick<Language, 'id' | 'code'>;

export const chosenLanguage = storedRecord<ChosenLanguage>('local_language');

/** Shows the app in this language, now and at every later start. */
export async function chooseLanguage({ id, code }: ChosenLanguage): Promise<void> {
  await setLocale(code);
  void chosenLanguage.write({ id, code });
}

export const getLanguages = () => get(inAccount`language/list`, list(Language));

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
