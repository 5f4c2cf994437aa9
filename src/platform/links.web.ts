/** The address with which the page was opened. Notifications don't reach the browser. */
export const launchLink = async (): Promise<string> => location.pathname + location.search;

export const addTappedLinkListener = () => () => undefined;
