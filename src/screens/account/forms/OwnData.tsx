/*
 * Edits the signed-in user's profile in one form and saves it with the request that fits the role.
 * `save` first settles whether the phone number is really new, since that decides the check for a
 * taken number and, for customers and retailers, the SMS verification. Then it sends the update
 * and leaves the screen. Errors thrown on the way reach `showError`, and the form stays open.
 */
import { useNavigation } from '@react-navigation/native';

import {
  isOwnMobile,
  isPhoneTaken,
  ownProfile,
  updateCustomer,
  updateEmployee,
  updateRetailer,
} from '@/api/account';
import { showFieldError } from '@/components/forms/rules';
import { type Profile } from '@/contract/account';
import { useTexts } from '@/i18n/useTexts';
import { withLoading } from '@/services/loading';
import { type Market } from '@/services/markets';
import { showError } from '@/services/prompt';
import { useQuery } from '@/services/queries';
import { type RouteProps } from '@/services/routes';
import { useLogin, userId } from '@/services/session';
import { proveSmsCode } from '@/services/smsCode';
import { withTimeout } from '@/services/timeout';

import { useStoreNames } from '../useStoreNames';
import { customerForms, type Description, retailerForm } from './descriptions';
import { type Filled, PersonForm } from './PersonForm';

/** Edits the signed-in user's own profile. Customers have a different form in each market. */
export default function OwnData({
  route,
  market,
}: RouteProps<'ChangeYourInfo'> & { market?: Market }) {
  const { t } = useTexts();
  const navigation = useNavigation();
  const { userInfo } = route.params;
  const role = useLogin()?.role;
  // Without a market the retailer form is used, whatever the role.
  const description = market ? customerForms[market] : retailerForm;
  const showsStoreName = useStoreNames(role === 'RETAILER');
  // Uses the latest profile: if a save succeeded but its response was lost, the new number is
  // already the user's own and must not be reported as taken.
  const onFile = useQuery(role && ownProfile()).data ?? userInfo;

  async function save(filled: Filled) {
    const { name, email, phone, code } = filled;
    // A save that got no response may have arrived all the same.
    const newPhone = filled.newPhone && !(await withTimeout(isOwnMobile(phone)));
    // Runs only for a number that isn't the user's own yet, and not for employees. The early
    // return skips the update and keeps the form open with the error at its field.
    if (newPhone && role !== 'SUBACCOUNT' && (await withTimeout(isPhoneTaken(phone)))) {
      return showFieldError({ field: 'phone', message: t('phone_number_already_exists_tip') });
    }
    const { avatar, retailerId = '' } = onFile;
    // When the store name isn't shown, the stored one is sent back, so the update doesn't depend
    // on a field the user couldn't see.
    const displayName = showsStoreName ? filled.storeName : onFile.displayName;
    const person = { email, phone, name, displayName, avatar };
    if (role === 'CUSTOMER') {
      // The customer update carries no code, so a new number is proved first, and a failure here
      // stops the update. The other roles send the code along with their changes.
      if (newPhone) await withTimeout(proveSmsCode(phone, code));
      await withTimeout(updateCustomer(customerOf(filled, onFile, description)));
    } else if (role === 'SUBACCOUNT') {
      await withTimeout(updateEmployee({ ...person, subAccountId: userId(), code }));
    } else {
      // After a save whose response was lost, the number is already the user's own, so a second
      // try sends `needVerify` as false.
      const changes = { ...person, retailerId, verifyCode: code, needVerify: newPhone };
      await withTimeout(updateRetailer(changes));
    }
    // The user may have left during the requests, and going back then would close a different
    // screen.
    if (navigation.isFocused()) navigation.goBack();
  }

  return (
    <PersonForm
      description={description}
      start={userInfo}
      onFile={onFile}
      market={market}
      showsStoreName={showsStoreName}
      onSave={(filled) => withLoading(save(filled), { blocking: true }).catch(showError)}
    />
  );
}

/**
 * Includes the period, gender and birth year only if the market's form has those fields, so a form
 * without them doesn't send values nobody entered. The form holds gender and birth year as text:
 * '1990' is sent as 1990.
 */
function customerOf(filled: Filled, { avatar }: Profile, { fields }: Description) {
  const { name, email, phone, postalCode, city, address } = filled;
  const hasField = (field: string) => fields.some(({ is }) => is === field);
  return {
    avatar,
    email,
    name,
    phone,
    postalCode,
    city,
    address,
    ...(hasField('period') && { expirationType: filled.expirationType }),
    ...(hasField('gender') && {
      gender: Number(filled.gender),
      birthYear: Number(filled.birthYear),
    }),
  };
}
