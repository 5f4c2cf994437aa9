import {
  type FormConfig,
  type FormField,
  type FormRule,
  type FormValue,
  type FormValues,
} from '@/contract/forms';

import { type RuleResult } from './rules';

/** Validates the values and returns one result per field. */
export const formErrors = (config: FormConfig, values: FormValues): RuleResult[] =>
  shownFields(config).map((field) => {
    const message = fieldError(field, values[field.key]);
    return message !== undefined && { field: field.key, message };
  });

export function fieldError(field: FormField, value?: FormValue): string | undefined {
  return (field.validations ?? []).find((rule) => breaks(rule, value))?.message;
}

export type ShownField = FormField & { key: string };

/**
 * Returns the fields that the app can render. Only these are validated, because the user could
 * never satisfy a rule on a hidden field.
 */
export const shownFields = (config: FormConfig): ShownField[] =>
  (config.fields ?? []).filter(isShown);

function isShown(field: FormField): field is ShownField {
  if (!field.key) return false;
  switch (field.component) {
    case 'input':
    case 'textarea':
    case 'select':
      return true;
    case 'radio':
      return field.buttonStyle === 'outline' && Boolean(field.optionType && field.options?.length);
    default:
      return false;
  }
}

/** Patterns aren't applied to a field that has no value. */
function breaks({ required, rule }: FormRule, value: FormValue = null): boolean {
  if (required && !value) return true;
  return Boolean(rule) && value !== null && !matches(String(rule), String(value));
}

/** If this device can't compile the service's regular expression, any text passes. */
function matches(rule: string, text: string): boolean {
  try {
    return new RegExp(rule).test(text);
  } catch {
    return true;
  }
}
