import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useState } from 'react';

/** A validation error shown on a field until its value changes or the form is validated again. */
export interface ShownError {
  message: string;
  missing?: boolean;
  /** Whether this field gets the focus. Other fields may show the same error. */
  first: boolean;
}

interface Field {
  name: string;
  isFocused: () => boolean;
  setError: (fieldError?: ShownError) => void;
}

/** The mounted fields that have a name, in mount order: a sheet's come after its page's. */
const fields = new Set<Field>();

/** Shows these errors on the focused screen's fields, and clears its other fields' errors. */
export function showFieldErrors(errors: { field?: string; message: string; missing?: boolean }[]) {
  const shown = [...fields].filter(({ isFocused }) => isFocused());
  const invalidFields = errors.map(({ field }) => shown.findLast(({ name }) => name === field));
  const first = invalidFields.find(Boolean);
  for (const field of shown) {
    const error = errors[invalidFields.indexOf(field)];
    field.setError(error && { ...error, first: field === first });
  }
}

/** Registers a field by name, and returns its validation error and a setter for it. */
export function useFieldError(name: string | undefined) {
  const navigation = use(NavigationContext);
  const [fieldError, setError] = useState<ShownError>();
  useEffect(() => {
    if (!name) return;
    const field = { name, isFocused: () => navigation?.isFocused() ?? true, setError };
    fields.add(field);
    return () => void fields.delete(field);
  }, [name, navigation]);
  return [fieldError, setError] as const;
}
