import { type PageHandle, type PageMessage } from '@/platform/pageBridge';
import { openWebPage } from '@/services/externalLinks';
import { backTo } from '@/services/navigation';
import { login } from '@/services/session';
import { endSession } from '@/services/sessionEnd';

import { openByName } from './pages';

/** Does what the mall asks for. That it is the mall who speaks and hears, `WebPage` sees to. */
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

/** The text "true" is no flag of the mall's. */
const isSet = (flag: unknown) => flag === true || flag === 1 || flag === '1';
