import { ErrorCode, ErrorCodeReverseMap } from '@/contract/errorCodes';
import { t, tCode } from '@/i18n';

type Code = string | number | null | undefined;

/** A reply's `code` when the app knows it; else `fallback`, and the service's own message speaks. */
export function getSafeErrorCode(
  code: Code,
  fallback: string | number = ErrorCode.COMMON_DEFAULT_ERROR,
): string | number {
  return code != null && ErrorCodeReverseMap.has(code) ? code : fallback;
}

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

const groups = ['common', 'registration', 'case'] as const;
