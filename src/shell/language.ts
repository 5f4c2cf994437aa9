import { localeIsRegistered, setLocale } from '@/i18n';
import { market } from '@/services/markets';
import { type ChosenLanguage, chosenLanguage } from '@/services/language';
import { addAsyncStorageListener } from '@/services/storage';

/** The user's own choice from an earlier run, or the language of the market. */
export async function startLanguage(): Promise<void> {
  const code = (await chosenLanguage.read())?.code;
  await setLocale(code && localeIsRegistered(code) ? code : market().locale);
}

/** Keeps the app's language in step with the choice, wherever it is made. */
export const followLanguage = () =>
  addAsyncStorageListener(chosenLanguage.key, (json) => {
    const { code } = JSON.parse(json) as ChosenLanguage;
    void setLocale(code);
  });
