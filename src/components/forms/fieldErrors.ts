import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useState } from 'react';

/** What a check has held against a field. It stays until the field changes, or the next check. */
export interface ShownError {
  message: string;
  missing?: boolean;
  /** This is the field to go to; others may be marked beside it. */
  first: boolean;
}

interface Field {
  name: string;
  isFocused: () => boolean;
  setError: (fieldError?: ShownError) => void;
}

/** The named fields that are drawn at present. One in a sheet comes after those below the sheet. */
const fields = new Set<Field>();

/** Marks these fields of the screen in front, and no others. */
export function showFieldErrors(errors: { field?: string; message: string; missing?: boolean }[]) {
  const shown = [...fields].filter(({ isFocused }) => isFocused());
  const invalidFields = errors.map(({ field }) => shown.findLast(({ name }) => name === field));
  const first = invalidFields.find(Boolean);
  for (const field of shown) {
    const error = errors[invalidFields.indexOf(field)];
    field.setError(error && { ...error, first: field === first });
  }
}

/** The mark of the field of this name, and what takes it away. */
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
