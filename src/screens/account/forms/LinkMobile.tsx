import { bindMobile, ownProfile } from '@/api/account';
import { enrolWithPhone, finishSignIn } from '@/api/signin';
import { useLastSend } from '@/flow/useLastSend';
import { withLoading } from '@/services/loading';
import { resetTo } from '@/services/navigation';
import { showFailure } from '@/services/prompt';
import { ask } from '@/services/queries';
import { type RouteParams, type RouteProps } from '@/services/routes';

import { useStoreNames } from '../useStoreNames';
import { linkForm } from './descriptions';
import { type Filled, PersonForm } from './PersonForm';

/** Who has signed in without a mobile number links one, and then comes to the home. */
export default function LinkMobile({ route: { params } }: RouteProps<'LinkMobile'>) {
  return params?.type === 'social_signin' ? <ToIdentity {...params} /> : <ToDealerAccount />;
}

function ToDealerAccount() {
  const sendOnce = useLastSend();
  const link = ({ email, phone, name, storeName = '', code }: Filled) =>
    sendOnce({
      subject: phone,
      send: () => bindMobile({ email, phone, name, displayName: storeName, verifyCode: code }),
      lookUp: async () => (await ask(ownProfile())).linkedPhone === phone || undefined,
      onDone: () => resetTo('Navigation'),
    });
  return (
    <PersonForm
      description={linkForm('retailer')}
      showsStoreName={useStoreNames(true)}
      onSave={link}
    />
  );
}

function ToIdentity({ identity_type, userInfo, consents }: NonNullable<RouteParams['LinkMobile']>) {
  const { userInfoId, identityToken, avatar, ...start } = userInfo;
  const identity = {
    identityKey: identity_type,
    identityValue: userInfoId,
    identityToken,
    avatar: avatar || undefined,
  };
  async function enrol({ name, email, phone, code }: Filled) {
    await finishSignIn(await enrolWithPhone(identity, consents, { name, email, phone, code }));
    resetTo('Navigation');
  }
  return (
    <PersonForm
      description={linkForm('customer')}
      start={start}
      onSave={(filled) => withLoading(enrol(filled), { lastSend: true }).catch(showFailure)}
    />
  );
}
