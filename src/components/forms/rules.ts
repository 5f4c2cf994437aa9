import { t, type TextKey } from '@/i18n';
import { showPrompt } from '@/services/prompt';

import { showFieldErrors } from './fieldErrors';

/** A validation error that blocks a form. */
export interface FieldError {
  /** The `name` of the invalid field, if the error belongs to one. */
  field?: string;
  message: string;
  /** True if the field is required and empty. */
  missing?: boolean;
}

/** An error, or a falsy value if the rule passes. This allows `condition && filled(…)`. */
export type RuleResult = FieldError | undefined | null | false;

/** Requires a value. A string of only whitespace counts as empty. */
export function filled(
  field: string,
  value: unknown,
  text: TextKey = 'required_items_tip',
): RuleResult {
  const given = typeof value === 'string' ? value.trim() : value;
  return !given && { field, message: t(text), missing: true };
}

/** Returns an error with the given message unless the condition is met. */
export const must = (field: string | undefined, condition: unknown, text: TextKey): RuleResult =>
  !condition && { field, message: t(text) };

/** A form's rules by name, so that each market can choose its rules and their order. */
export type Rules<Name extends string, Form> = Record<
  Name,
  (form: Form) => RuleResult | RuleResult[]
>;

/** Runs the named rules in the given order. */
export const runRules = <Name extends string, Form>(
  rules: Rules<Name, Form>,
  order: readonly Name[],
  form: Form,
): RuleResult[] => order.flatMap((name) => rules[name](form));

const isError = (result: RuleResult): result is FieldError => Boolean(result);

export const firstError = (found: readonly RuleResult[]): FieldError | undefined =>
  found.find(isError);

/**
 * Returns true if there are no errors. Otherwise shows the first error in the prompt box, focuses
 * its field and scrolls to it, and highlights every field that has the same message.
 */
export function validateAndShowErrors(found: readonly RuleResult[]): boolean {
  const errors = found.filter(isError);
  const [first] = errors;
  if (first) showPrompt({ message: first.message });
  showFieldErrors(errors.filter(({ message }) => message === first.message));
  return !first;
}

/** Shows one error the same way, for example when the service rejects a value. */
export const showFieldError = (error: FieldError): void => void validateAndShowErrors([error]);
