/** Only the browser needs this: see `pageLanguage.web.ts`. */
export const setPageLanguage = (_locale: string) => undefined;
