const languages: Record<string, string | undefined> = {
  ja: 'ja',
  ko: 'ko',
  th: 'th',
  zh: 'zh-Hans',
  'zh-Hant': 'zh-Hant',
};

/** By this a browser picks the shapes of Chinese characters, and a screen reader its voice. */
export const setPageLanguage = (locale: string) => {
  document.documentElement.lang = languages[locale] ?? 'en';
};
