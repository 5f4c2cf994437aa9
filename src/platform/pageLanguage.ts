/** Phones know the language of each text's letters by themselves. */
export const setPageLanguage = (_locale: string) => undefined;
