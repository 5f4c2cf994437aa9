import { type PageHandle, type PageMessage } from '@/platform/pageBridge';
import { openWebPage } from '@/services/externalLinks';
import { backTo } from '@/services/navigation';
import { login } from '@/services/session';
import { endSession } from '@/services/sessionEnd';

import { openByName } from './pages';

/** Handles a message from the mall page. `WebPage` checks the origin in both directions. */
export function handleMallMessage(message: PageMessage, page: PageHandle | null) {
  const { getToken, loginInvalid, goBack, toPage, openBannerUrl, linkage } = message;
  if (isSet(getToken)) {
    const { token, account } = login() ?? {};
    const session = { type: 'getTokenCallBack', token, account: account?.id };
    page?.send({ call: 'h5HandleWebViewMsg', with: [session] });
  } else if (isSet(loginInvalid)) {
    void endSession();
  } else {
    if (isSet(goBack)) leaveMall();
    else if (typeof toPage === 'string') openByName(toPage);
    if (isSet(openBannerUrl) && typeof linkage === 'string') void openWebPage(linkage);
  }
}

export const leaveMall = () => backTo('Navigation', { bottomTab: 'profile' });

/** The mall sends flags as true, 1 or '1'. The string 'true' doesn't count. */
const isSet = (flag: unknown) => flag === true || flag === 1 || flag === '1';
