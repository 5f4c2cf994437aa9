import { type Identity } from '@/contract/signIn';
import { t } from '@/i18n';
import { signInWithApple } from '@/platform/appleSignIn';
import { withLoading } from '@/services/loading';
import { resetTo, rootNavigation } from '@/services/navigation';
import { showFailure, showPrompt } from '@/services/prompt';
import { setLogin } from '@/services/session';
import { checkIdentity, type Consents, enrolIdentity, keepSession } from '@/services/signIn';

const failures = {
  refused: 'sign_in.third_party_login_fail',
  unavailable: 'error_messages.apple_signin_unavailable',
} as const;

/** Signs in with the device's Apple account; one that is new here links a mobile number first. */
export const enterByApple = (consents: Consents): Promise<void> =>
  withLoading(async () => {
    const user = await signInWithApple();
    if (typeof user === 'string') return showPrompt({ message: t(failures[user]) });

    const identity: Identity = {
      identityKey: 'Apple',
      identityValue: user.id,
      identityToken: user.token,
    };
    const { success, message, data } = await checkIdentity(identity, consents);
    if (!success) return showFailure({ message });
    setLogin(data);
    if (!data.isIdentityBind) {
      return rootNavigation.navigate('LinkMobile', {
        type: 'social_signin',
        identity_type: 'Apple',
        userInfo: {
          userInfoId: user.id,
          identityToken: user.token,
          email: user.email ?? '',
          name: user.name ?? '',
          avatar: '',
        },
      });
    }

    const enrolled = await enrolIdentity(identity, consents);
    if (!enrolled.success) return showFailure(enrolled);
    if (!enrolled.data) return showFailure();
    setLogin(enrolled.data);
    await keepSession();
    resetTo('Navigation');
  }).catch(() => showPrompt({ message: t('error_messages.common_error_tip') }));
