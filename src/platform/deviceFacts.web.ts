/** The browser says in one text which it is and on what it runs. */
export const deviceFacts = () => ({
  os: 'web',
  osVersion: '',
  detail: globalThis.navigator?.userAgent ?? '',
});
