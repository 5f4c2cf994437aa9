import { localeIsRegistered, setLocale } from '@/i18n';
import { market } from '@/services/markets';
import { addAsyncStorageListener, getStoreData } from '@/services/storage';

interface StoredLanguage {
  id: number;
  code: string;
}

const key = 'local_language';

/** The user's own choice from an earlier run, or the language of the market. */
export async function startLanguage(): Promise<void> {
  const chosen = await getStoreData<StoredLanguage>(key);
  const code = chosen?.code;
  await setLocale(code && localeIsRegistered(code) ? code : market().locale);
}

/** Keeps the app's language in step with the choice, wherever it is made. */
export const followLanguage = () =>
  addAsyncStorageListener(key, (json) => {
    const { code } = JSON.parse(json) as StoredLanguage;
    void setLocale(code);
  });
