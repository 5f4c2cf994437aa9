import { t, type TextKey } from '@/i18n';
import { showPrompt } from '@/services/prompt';

import { showFieldErrors } from './fieldErrors';

/** What keeps a form from going on. */
export interface FieldError {
  /** The `name` of the field to blame, if one is. */
  field?: string;
  message: string;
  /** Nothing has been entered there. */
  missing?: boolean;
}

/** What a check finds: a fault, or nothing. So one that doesn't apply is `asked && filled(…)`. */
export type RuleResult = FieldError | undefined | null | false;

/** Something must be entered, chosen or ticked; blanks are nothing. */
export function filled(
  field: string,
  value: unknown,
  text: TextKey = 'required_items_tip',
): RuleResult {
  const given = typeof value === 'string' ? value.trim() : value;
  return !given && { field, message: t(text), missing: true };
}

/** What was entered must meet a condition. */
export const must = (field: string | undefined, condition: unknown, text: TextKey): RuleResult =>
  !condition && { field, message: t(text) };

/** A form's rules by name, so that a market can list those that it has, in its own order. */
export type Rules<Name extends string, Form> = Record<
  Name,
  (form: Form) => RuleResult | RuleResult[]
>;

/** What the rules of these names find, in that order. */
export const runRules = <Name extends string, Form>(
  rules: Rules<Name, Form>,
  order: readonly Name[],
  form: Form,
): RuleResult[] => order.flatMap((name) => rules[name](form));

const isError = (result: RuleResult): result is FieldError => Boolean(result);

export const firstError = (found: readonly RuleResult[]): FieldError | undefined =>
  found.find(isError);

/**
 * Whether nothing was found. Otherwise the first fault speaks: the prompt box says it, its field
 * comes into view and takes the cursor, and all fields of which the same would be said are marked.
 */
export function validateAndShowErrors(found: readonly RuleResult[]): boolean {
  const errors = found.filter(isError);
  const [first] = errors;
  if (first) showPrompt({ message: first.message });
  showFieldErrors(errors.filter(({ message }) => message === first.message));
  return !first;
}

/** The same for one fault that turned up later, such as a refusal of the service. */
export const showFieldError = (error: FieldError): void => void validateAndShowErrors([error]);
