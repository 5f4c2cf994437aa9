import { localeIsRegistered, setLocale } from '@/i18n';
import { type ChosenLanguage, chosenLanguage } from '@/services/language';
import { market } from '@/services/markets';
import { addAsyncStorageListener } from '@/services/storage';

/** Loads the language that the user chose earlier, or else the market's language. */
export async function startLanguage(): Promise<void> {
  const code = (await chosenLanguage.read())?.code;
  await setLocale(code && localeIsRegistered(code) ? code : market().locale);
}

/** Switches the app's language whenever the stored choice changes. */
export const followLanguage = () =>
  addAsyncStorageListener(chosenLanguage.key, (json) => {
    const { code } = JSON.parse(json) as ChosenLanguage;
    void setLocale(code);
  });
