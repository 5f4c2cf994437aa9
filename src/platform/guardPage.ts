/** Only the browser needs a Content Security Policy: see `guardPage.web.ts`. */
export const guardPage = () => undefined;
