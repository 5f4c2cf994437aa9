import {
  type FormConfig,
  type FormField,
  type FormRule,
  type FormValue,
  type FormValues,
} from '@/contract/forms';

import { type RuleResult } from './rules';

/** What is wrong with the answers, field by field. */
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
 * The fields that the app can draw and the user can fill in. No other is asked for: a rule for a
 * field that isn't there could never be met.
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

/** An answer never given has nothing that a pattern could be held against. */
function breaks({ required, rule }: FormRule, value: FormValue = null): boolean {
  if (required && !value) return true;
  return Boolean(rule) && value !== null && !matches(String(rule), String(value));
}

/** The service's expression may be one that this device doesn't understand: then anything goes. */
function matches(rule: string, text: string): boolean {
  try {
    return new RegExp(rule).test(text);
  } catch {
    return true;
  }
}
