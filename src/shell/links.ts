import { addTappedLinkListener, launchLink } from '@/platform/links';
import { rootNavigation } from '@/services/navigation';
import { login } from '@/services/session';

interface Link {
  screen: 'MailList';
  tab?: string;
}

let waiting: Link | undefined;

/** The messages are the one page that links and notifications lead to. */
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
 * Opens the page that a link asked for above the home screen. The app itself always starts at
 * `Splash`, which is where a stored session comes back: a link waits for it.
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
