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
import { showError, showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';
import { toRequestError } from '@/services/requestError';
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
  const { label, t } = useTexts();
  const navigation = useNavigation();
  const { userInfo } = route.params;
  const role = useLogin()?.role;
  const description = market ? customerForms[market] : retailerForm;
  const showsStoreName = useStoreNames(role === 'RETAILER');
  // Uses the latest profile: if a save succeeded but its response was lost, the new number is
  // already the user's own and must not be reported as taken.
  const onFile = useQuery(role && ownProfile()).data ?? userInfo;

  async function save(filled: Filled) {
    const { phone, code } = filled;
    // An earlier save may have arrived since the user got the page back.
    const newPhone = filled.newPhone && !(await withTimeout(isOwnMobile(phone)));
    if (newPhone && role !== 'SUBACCOUNT' && (await withTimeout(isPhoneTaken(phone)))) {
      return showFieldError({ field: 'phone', message: t('phone_number_already_exists_tip') });
    }
    if (newPhone && role === 'CUSTOMER') await withTimeout(proveSmsCode(phone, code));
    await withTimeout(update({ ...filled, newPhone }));
    if (navigation.isFocused()) navigation.goBack();
  }

  function update(filled: Filled): Promise<void> {
    const { name, email, phone, code, newPhone } = filled;
    const { avatar, retailerId = '' } = onFile;
    const displayName = showsStoreName ? filled.storeName : onFile.displayName;
    const person = { email, phone, name, displayName, avatar };
    switch (role) {
      case 'CUSTOMER':
        return updateCustomer(customerFacts(filled, onFile, description));
      case 'SUBACCOUNT':
        return updateEmployee({ ...person, subAccountId: userId(), code });
      default:
        return updateRetailer({ ...person, retailerId, verifyCode: code, needVerify: newPhone });
    }
  }

  function showSaveError(error: unknown) {
    if (!toRequestError(error).timedOut) return showError(error);
    showPrompt({ message: label('noAnswerTryAgain'), confirm: {}, cancel: false });
  }

  return (
    <PersonForm
      description={description}
      start={userInfo}
      onFile={onFile}
      market={market}
      showsStoreName={showsStoreName}
      onSave={(filled) => withLoading(save(filled), { blocking: true }).catch(showSaveError)}
    />
  );
}

function customerFacts(filled: Filled, { avatar }: Profile, { fields }: Description) {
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
