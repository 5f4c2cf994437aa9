/** `/#/MailList` works on any server. `/MailList` works if the server falls back to the app. */
const currentLink = () =>
  location.hash.startsWith('#/') ? location.hash.slice(1) : location.pathname + location.search;

/** The URL with which the page was opened. The browser build gets no push notifications. */
export const launchLink = async (): Promise<string> => currentLink();

/** Listens for links opened in the app's own tab, which change the fragment without a reload. */
export function addTappedLinkListener(callback: (url: string) => void): () => void {
  // The app's own history entries all have a state. history.web.ts must count the new entry before
  // the link opens a page, hence the timeout.
  const onPopState = ({ state }: PopStateEvent) => {
    if (state === null) setTimeout(callback, 0, currentLink());
  };
  addEventListener('popstate', onPopState);
  return () => removeEventListener('popstate', onPopState);
}
