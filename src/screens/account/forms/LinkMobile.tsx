import { bindMobile, ownProfile } from '@/api/account';
import { enrolWithPhone, finishSignIn } from '@/api/signin';
import { newEntry } from '@/flow/lookUp';
import { useLastSend } from '@/flow/useLastSend';
import { resetTo } from '@/services/navigation';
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
      entries: { email, name, storeName },
      send: () => bindMobile({ email, phone, name, displayName: storeName, verifyCode: code }),
      lookUp: newEntry(
        async () => ((await ownProfile().load()).linkedPhone === phone ? [phone] : []),
        String,
        [],
      ),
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
  const sendOnce = useLastSend();
  const enrol = ({ name, email, phone, code }: Filled) =>
    sendOnce({
      send: async () =>
        finishSignIn(await enrolWithPhone(identity, consents, { name, email, phone, code })),
      onDone: () => resetTo('Navigation'),
    });
  return <PersonForm description={linkForm('customer')} start={start} onSave={enrol} />;
}
