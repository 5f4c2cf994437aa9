import { addTappedLinkListener, launchLink } from '@/platform/links';
import { rootNavigation } from '@/services/navigation';
import { login } from '@/services/session';

interface Link {
  screen: 'MailList';
  tab?: string;
}

let waiting: Link | undefined;

/** Parses a link. The message list is the only page that links and notifications can open. */
function linkTo(url: string | null | undefined): Link | undefined {
  const [address = '', query = ''] = (url ?? '').split('?');
  if (!/(^|\/)MailList\/?$/.test(address)) return undefined;
  return { screen: 'MailList', tab: new URLSearchParams(query).get('tab') ?? undefined };
}

function follow(url: string | null | undefined) {
  waiting = linkTo(url) ?? waiting;
  const open = rootNavigation.isReady() ? rootNavigation.getRootState()?.routes : undefined;
  if (login() && open?.some(({ name }) => name === 'Navigation')) openWaitingLink();
}

/**
 * Opens the page of a pending link on top of the home screen. Links have to wait because the app
 * always starts at `Splash`, which restores the session.
 */
export function openWaitingLink() {
  const link = waiting;
  waiting = undefined;
  if (link) rootNavigation.navigate(link.screen, { tab: link.tab });
}

export function followLinks(): () => void {
  void launchLink().then(follow);
  return addTappedLinkListener(follow);
}
