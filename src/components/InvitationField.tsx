import { invitationError, type InvitationPage, queryInviteInputConfig } from '@/api/rewards';
import { t } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { scanCode } from '@/services/camera';
import { currentScreen } from '@/services/navigation';
import { promptIsShown, showError, showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';

import { FormText } from './forms/FormText';
import { useLeave } from './forms/leaveField';
import { images } from './images';
import { ScanButton } from './ScanButton';

interface Props {
  page: InvitationPage;
  code: string;
  onChange: (code: string) => void;
  /** Skips the check for scanned codes, leaving it to the request that submits the form. */
  scansUnchecked?: boolean;
}

/**
 * The field for an invitation code, shown only while the service enables it for the page. The code
 * is checked on blur or after a scan. An invalid code stays in the field, and the request that
 * submits the form decides whether to accept it.
 */
export function InvitationField({ page, code, onChange, scansUnchecked }: Props) {
  const { t } = useTexts();
  const shown = useQuery(queryInviteInputConfig(page)).data;

  const take = (next: string) => {
    onChange(next);
    if (next) void check(next);
  };
  const leaving = useLeave(code, onChange, () => take(code.replace(/\s/g, '').toUpperCase()));
  if (!shown) return null;

  const scan = async () => {
    const scanned = await scanCode();
    if (scanned) (scansUnchecked ? onChange : take)(scanned.data);
  };

  return (
    <FormText
      name="inviteCode"
      label={t('invitation.inviteCode.code')}
      icon={images.invitation.invitationIcon}
      placeholder={t('invitation.inviteCode.remind')}
      value={code}
      {...leaving}
      autoCapitalize="characters"
      suffix={<ScanButton onPress={scan} />}
    />
  );
}

async function check(code: string) {
  const screen = currentScreen();
  try {
    const error = await invitationError(code);
    // The press that blurred the field may have navigated away or shown a prompt of its own.
    if (currentScreen() !== screen || (!error && promptIsShown())) return;
    showPrompt(
      error
        ? {
            icon: images.invitation.failedIcon,
            title: t('invitation.verification.error.title'),
            message: t(error),
          }
        : {
            icon: images.invitation.successfulIcon,
            title: t('invitation.verification.success.title'),
            message: t('invitation.verification.success.desc'),
          },
    );
  } catch (error) {
    showError(error);
  }
}
