/** The user agent identifies both the browser and the operating system. */
export const deviceFacts = () => ({
  os: 'web',
  osVersion: '',
  detail: globalThis.navigator?.userAgent ?? '',
});
