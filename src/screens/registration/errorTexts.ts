import { invitationErrorTexts } from '@/api/rewards';
import { ErrorCode } from '@/contract/errorCodes';
import { type StepError } from '@/flow/useFlow';
import { t, type TextKey } from '@/i18n';

/** An error's text and, optionally, the step to open after it has been shown. */
export interface ErrorText<Step = never> {
  text: TextKey;
  title?: TextKey;
  step?: Step;
}

/** Error texts by response code. Other codes show the service's own message. */
export type ErrorTexts<Step = never> = Record<number, ErrorText<Step>>;

export const lateDate: ErrorTexts = {
  5025: { text: 'my_registartions.unavailable_purchase_date' },
};

export const sizesAndInvitation: ErrorTexts = {
  40000: { text: 'my_registartions.validate_tyres_size' },
  ...Object.fromEntries(
    Object.entries(invitationErrorTexts).map(([code, text]) => [code, { text }]),
  ),
};

export const errorOf = <Step>({ text, title, step }: ErrorText<Step>): StepError<Step> => ({
  message: t(text),
  ...(title && { title: t(title) }),
  step,
});

/** Returns the error to show for a rejected registration, or undefined to show none. */
export function stepErrorOf<Step>(
  { submit }: { submit: { errorTexts: ErrorTexts<Step> } },
  { code, message }: { code?: number; message?: string | null },
): StepError<Step> | undefined {
  // The service is already processing the same registration and will respond to that request.
  if (code === ErrorCode.CASE_VALIDATE_CONCURRENT_ACCESS) return undefined;
  const errorText = code !== undefined && submit.errorTexts[code];
  return errorText
    ? errorOf(errorText)
    : { message: message || t('common.error_messages.default') };
}
