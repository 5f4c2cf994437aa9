/** Other kinds of address could run inside the app, with its rights. */
export const isWebAddress = (url?: string): url is string => /^https?:\/\//i.test(url ?? '');
