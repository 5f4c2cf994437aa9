/*
 * Leads the user through three gates before an account is deleted: phone and code must pass the
 * local checks, the code must be verified, and a prompt must be confirmed. One phone number feeds
 * the SMS hook, the checks and the menu row. The footer button and the code panel share a single
 * submit handler, but the deletion request starts only from the prompt's confirm action.
 */
import { deleteAccount, leaveIfOver, ownProfile, profileInLogin } from '@/api/account';
import { Button } from '@/components/Button';
import { filled, validateAndShowErrors } from '@/components/forms/rules';
import { images } from '@/components/images';
import { Screen } from '@/components/Screen';
import { sendLabels } from '@/components/smsCode/sendLabels';
import { SmsCodePanel } from '@/components/smsCode/SmsCodePanel';
import { useSmsCode } from '@/components/smsCode/useSmsCode';
import { verifySmsCode } from '@/components/smsCode/verifySmsCode';
import { useBusy } from '@/components/useBusy';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';
import { fullMobile } from '@/services/formats';
import { showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';
import { getErrorMessage } from '@/services/requestError';
import { useLogin } from '@/services/session';

import { Menu, MenuRow } from '../Menu';

/** Deletes the account after the user has verified their phone number by SMS code. */
export default function DeleteAccount() {
  const { label, t } = useTexts();
  const login = useLogin();
  // Until the query has data, the profile kept in the login stands in, so the number can still
  // change when the reply arrives.
  const profile = useQuery(login && ownProfile()).data ?? profileInLogin(login);
  // A retailer without a linked number verifies the store's number instead.
  const phone = profile?.linkedPhone ?? profile?.phone ?? '';
  const sms = useSmsCode({ labels: sendLabels.usual, countsFrom: 'reply' }, phone);

  const submitOnce = useSubmitOnce<{ confirmed: boolean }>('account deletion');

  // Runs from the prompt's confirm action. A result with confirmed set to false is no error: it
  // leads to the mayBeDeleted message, while a failure goes through errorPrompt.
  const remove = () =>
    void submitOnce({
      send: deleteAccount,
      lookUp: { find: leaveIfOver },
      // By now the session has ended, and this page is closed.
      onSuccess: ({ confirmed }) =>
        confirmed || showPrompt({ message: label('mayBeDeleted'), confirm: {}, cancel: false }),
      onDone: () => undefined,
      errorPrompt: (error) => ({ message: getErrorMessage(error, t('delete_failed')) }),
    });

  // The return key submits too, so `useBusy` keeps it from sending a second request.
  const [, submit] = useBusy(async () => {
    // The local checks come first, so that verification isn't called with values that fail them.
    if (!validateAndShowErrors([filled('phone', phone), filled('code', sms.code)])) return;
    if (!(await verifySmsCode(phone, sms.code))) return;
    // The prompt's answer isn't awaited, so this callback ends while the user is still deciding.
    // The deletion then runs under submitOnce and no longer under useBusy.
    showPrompt({ message: t('accountCancellationDetails.desc'), confirm: { action: remove } });
  });

  return (
    <Screen title={t('setting.validate')} footer={<Button title={t('submit')} onPress={submit} />}>
      <Menu>
        <MenuRow
          icon={images.shoujiIcon}
          title={t('my_profile.mobile')}
          value={fullMobile(phone)}
        />
      </Menu>
      <SmsCodePanel
        sms={sms}
        onSend={() => validateAndShowErrors([filled('phone', phone)]) && sms.send()}
        onSubmit={submit}
      />
    </Screen>
  );
}
