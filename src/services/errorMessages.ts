import { ErrorCodeReverseMap } from '@/contract/errorCodes';
import { t, tCode } from '@/i18n';

import { type RequestError } from './requestError';

type Code = string | number | null | undefined;

/**
 * What to tell the user about a reply's `code`: its own text, or a request to retry that names the
 * code when nobody worded it, or the general text for a code that the app doesn't know.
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

/** The app's text for the error's code if it has one, else the service's message or the default text. */
export const codeTextOrMessage = ({ code, message }: RequestError): string =>
  getSafeErrorMessage(code, { defaultErrorMessage: message, systemErrorMessage: message });

const groups = ['common', 'registration', 'case'] as const;
