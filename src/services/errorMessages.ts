import { ErrorCodeReverseMap } from '@/contract/errorCodes';
import { t, tCode } from '@/i18n';

import { type RequestError } from './requestError';

type Code = string | number | null | undefined;

/**
 * Returns the message for a response's error `code`. A known code without its own text gets a
 * "please retry" message that includes the code. An unknown code gets the default message.
 */
export function getSafeErrorMessage(
  code: Code,
  options: { defaultErrorMessage?: string; systemErrorMessage?: string } = {},
): string {
  const name = code != null && ErrorCodeReverseMap.get(code);
  if (!name) return options.defaultErrorMessage ?? t('common.error_messages.default');

  const group = groups.find((known) => name.startsWith(`${known.toUpperCase()}_`));
  const own = group && tCode(`${group}.error_messages`, code);
  return (
    own ??
    options.systemErrorMessage ??
    t('common.error_messages.system-error', { errorCode: code })
  );
}

/** The app's text for the error's code, else the service's message, else the default text. */
export const codeTextOrMessage = ({ code, message }: RequestError): string =>
  getSafeErrorMessage(code, { defaultErrorMessage: message, systemErrorMessage: message });

const groups = ['common', 'registration', 'case'] as const;
