import { useRef } from 'react';

import { invitationError, type InvitationPage, queryInviteInputConfig } from '@/api/rewards';
import { t, type TextKey } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { scanCode } from '@/services/camera';
import { currentScreen, untilFocused } from '@/services/navigation';
import { type Prompt, promptIsShown, showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';
import { getErrorMessage, toResult } from '@/services/requestError';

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

  const latest = useRef(code);
  const change = (next: string) => {
    latest.current = next;
    onChange(next);
  };

  // The tap that closes the check's message can blur the field again.
  const checked = useRef('');
  const check = async (next: string) => {
    change(next);
    checked.current = next;
    if (!next) return;
    const screen = currentScreen();
    const { data: invalid, error } = await toResult(invitationError(next));
    if (error && checked.current === next) checked.current = '';
    await untilFocused(screen);
    if (latest.current !== next || error?.sessionEnded) return;
    // The press that blurred the field may have shown a prompt, which matters more than "valid".
    if (!error && !invalid && promptIsShown()) return;
    const result = error ? { message: getErrorMessage(error) } : resultPrompt(invalid);
    showPrompt(result, { waits: true });
  };
  const leaving = useLeave(code, change, () => {
    const next = code.replace(/\s/g, '').toUpperCase();
    if (next === checked.current) change(next);
    else void check(next);
  });
  if (!shown) return null;

  const scan = async () => {
    const scanned = await scanCode();
    if (scanned) void (scansUnchecked ? change : check)(scanned.data);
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

/** The result of checking a code. `invalid` says what is wrong with it. */
export const resultPrompt = (invalid?: TextKey): Prompt => ({
  icon: images.invitation[invalid ? 'failedIcon' : 'successfulIcon'],
  title: t(`invitation.verification.${invalid ? 'error' : 'success'}.title`),
  message: t(invalid ?? 'invitation.verification.success.desc'),
});
