/*
 * Collects a mobile number and its code in a person form and submits them through `useSubmitOnce`.
 * The route's `type` decides between enrolling a social identity and binding the number to an
 * account. Each path supplies a `find` that checks whether an earlier request already took effect,
 * and both end by resetting navigation to `Navigation`.
 */
import { bindMobile, isOwnMobile } from '@/api/account';
import { checkIdentity, enrolIdentity, enrolWithPhone, finishSignIn } from '@/api/signin';
import { type LoginRecord } from '@/contract/session';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { withLoading } from '@/services/loading';
import { resetTo } from '@/services/navigation';
import { type RouteParams, type RouteProps } from '@/services/routes';

import { useStoreNames } from '../useStoreNames';
import { linkForm } from './descriptions';
import { type Filled, PersonForm } from './PersonForm';

/** Links a mobile number to an account that signed in without one, then opens the home screen. */
export default function LinkMobile({ route: { params } }: RouteProps<'LinkMobile'>) {
  return params?.type === 'social_signin' ? <ToIdentity {...params} /> : <ToDealerAccount />;
}

function ToDealerAccount() {
  const submitOnce = useSubmitOnce('mobile number');
  // The lookup turns a false answer into undefined, which stands for nothing found. A missing
  // store name becomes an empty string.
  const link = ({ email, phone, name, storeName = '', code }: Filled) =>
    submitOnce({
      subject: phone,
      entries: { email, name, storeName },
      send: () => bindMobile({ email, phone, name, displayName: storeName, verifyCode: code }),
      lookUp: { find: async () => (await isOwnMobile(phone)) || undefined },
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
  // The identity's own values are split off here, so `start` prefills the form with just the
  // remaining user data.
  const { userInfoId, identityToken, avatar, ...start } = userInfo;
  const identity = {
    identityKey: identity_type,
    identityValue: userInfoId,
    identityToken,
    avatar: avatar || undefined,
  };
  const submitOnce = useSubmitOnce<LoginRecord>('sign-up');
  const enrol = ({ name, email, phone, code }: Filled) =>
    submitOnce({
      entries: { name, email, phone },
      send: () => enrolWithPhone(identity, consents, { name, email, phone, code }),
      lookUp: {
        // An identity that is already bound needs no second sign-up with the phone:
        // `enrolIdentity` supplies the record for `onDone` instead. Undefined means that the
        // sign-up didn't take effect.
        async find() {
          const { isIdentityBind } = await checkIdentity(identity, consents);
          return isIdentityBind ? enrolIdentity(identity, consents) : undefined;
        },
      },
      // The sign-in must finish before the home screen opens; if it rejects, the reset isn't
      // reached.
      async onDone(record) {
        await withLoading(finishSignIn(record), { blocking: true });
        resetTo('Navigation');
      },
    });
  return <PersonForm description={linkForm('customer')} start={start} onSave={enrol} />;
}
