/*
 * Takes the user from Apple's dialog to the opened app, under one loading overlay. The service
 * checks the Apple identity first: an unlinked one goes on to `LinkMobile`, and a linked one is
 * enrolled and kept as the login. An error thrown at any step ends in `showSignInError`.
 */
import { checkIdentity, enrolIdentity, keepSession } from '@/api/signin';
import { type Consents, type Identity } from '@/contract/signin';
import { t } from '@/i18n';
import { signInWithApple } from '@/platform/appleSignIn';
import { withLoading } from '@/services/loading';
import { resetTo, rootNavigation } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';
import { setLogin, setPendingCredentials } from '@/services/session';

import { beginSignIn } from './latestSignIn';
import { showSignInError } from './signInError';

const errorTexts = {
  refused: 'sign_in.third_party_login_fail',
  unavailable: 'error_messages.apple_signin_unavailable',
} as const;

/** Signs in with the device's Apple account. A new user has to link a mobile number first. */
export const enterByApple = (consents: Consents): Promise<void> =>
  withLoading(async () => {
    const user = await signInWithApple();
    // A string is the reason why there is no user, and serves as the key into `errorTexts`.
    if (typeof user === 'string') return showPrompt({ message: t(errorTexts[user]) });

    // Begins after Apple's dialog, so a refused dialog doesn't displace a sign-in that is under
    // way.
    const isLatest = beginSignIn();
    const identity: Identity = {
      identityKey: 'Apple',
      identityValue: user.id,
      identityToken: user.token,
    };
    // A token from an earlier attempt may have expired, and the service would reject the check.
    setPendingCredentials(undefined);
    const { isIdentityBind, account, token } = await checkIdentity(identity, consents);
    // Checked after both service calls, so that an overtaken attempt doesn't store its result or
    // navigate.
    if (!isLatest()) return;
    setPendingCredentials({ account, token });
    if (!isIdentityBind) {
      return rootNavigation.navigate('LinkMobile', {
        type: 'social_signin',
        identity_type: 'Apple',
        consents,
        userInfo: {
          userInfoId: user.id,
          identityToken: user.token,
          email: user.email ?? '',
          name: user.name ?? '',
          avatar: '',
        },
      });
    }

    const record = await enrolIdentity(identity, consents);
    if (!isLatest()) return;
    setLogin(record);
    await keepSession();
    resetTo('Navigation');
  }).catch(showSignInError);
