/** `/#/MailList` works on any server; `/MailList` gets here where the server answers it with the app. */
const currentLink = () =>
  location.hash.startsWith('#/') ? location.hash.slice(1) : location.pathname + location.search;

/** The address with which the page was opened. Notifications don't reach the browser. */
export const launchLink = async (): Promise<string> => currentLink();

/** A link that is opened in the running app's tab changes only the fragment, and loads nothing. */
export function addTappedLinkListener(callback: (url: string) => void): () => void {
  // The app's own history entries all have a state. history.web.ts must count the new entry before
  // the link opens a page, hence the timeout.
  const onPopState = ({ state }: PopStateEvent) => {
    if (state === null) setTimeout(callback, 0, currentLink());
  };
  addEventListener('popstate', onPopState);
  return () => removeEventListener('popstate', onPopState);
}
