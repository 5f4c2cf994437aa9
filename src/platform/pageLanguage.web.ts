const languages: Record<string, string | undefined> = {
  ja: 'ja',
  ko: 'ko',
  th: 'th',
  zh: 'zh-Hans',
  'zh-Hant': 'zh-Hant',
};

/** Sets `lang`, which selects the shapes of Chinese characters and the screen reader's voice. */
export const setPageLanguage = (locale: string) => {
  document.documentElement.lang = languages[locale] ?? 'en';
};
