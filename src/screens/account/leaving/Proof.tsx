/*
 * Asks for an SMS code for the account's number and, once that is proved, for a last confirmation
 * before deleteAccount is called. The same phone number goes to the SMS hook, the checks and the
 * menu row. Control passes from submit to askOnceMore, which stands outside the component and
 * needs nothing from it.
 */
import { deleteAccount, ownProfile, profileInLogin } from '@/api/account';
import { Button } from '@/components/Button';
import { filled, passes } from '@/components/forms/rules';
import { images } from '@/components/images';
import { Screen } from '@/components/Screen';
import { isProved } from '@/components/smsCode/proof';
import { sendLabels } from '@/components/smsCode/sendLabels';
import { SmsCodePanel } from '@/components/smsCode/SmsCodePanel';
import { useSmsCode } from '@/components/smsCode/useSmsCode';
import { t } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { fullMobile } from '@/services/formats';
import { withLoading } from '@/services/loading';
import { showPrompt, showSendFailure } from '@/services/prompt';
import { useQuery } from '@/services/queries';
import { useLogin } from '@/services/session';

import { Menu, MenuRow } from '../Menu';

/** Who deletes his account proves first that he holds its number. */
export default function Proof() {
  const { t } = useTexts();
  const login = useLogin();
  // The empty object keeps the destructuring from throwing when neither the query nor the login
  // gives a profile; phone is then an empty string.
  const { phone = '' } = useQuery(login && ownProfile()).data ?? profileInLogin(login) ?? {};
  const sms = useSmsCode({ labels: sendLabels.usual, countsFrom: 'reply' }, phone);

  async function submit() {
    if (!passes([filled('phone', phone), filled('code', sms.code)])) return;
    // A result of false ends the submit here without opening the prompt.
    if (await isProved(phone, sms.code)) askOnceMore();
  }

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
        onSend={() => passes([filled('phone', phone)]) && sms.send()}
        onSubmit={submit}
      />
    </Screen>
  );
}

/**
 * Uses the t imported from the i18n module, because a hook can't be called outside a component.
 * Inside Proof the same name means the hook's function.
 */
const askOnceMore = () =>
  showPrompt({
    message: t('accountCancellationDetails.desc'),
    confirm: {
      // Nobody awaits this promise, so the catch belongs here: without it a failed deletion would
      // become an unhandled rejection and the user would see no message.
      action: () =>
        void withLoading(deleteAccount, { lastSend: true }).catch((failure: unknown) =>
          showSendFailure(failure, t('delete_failed')),
        ),
    },
  });
