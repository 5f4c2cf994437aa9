import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useState } from 'react';

/** What a check has held against a field. It stays until the field changes, or the next check. */
export interface Mark {
  message: string;
  missing?: boolean;
  /** This is the field to go to; others may be marked beside it. */
  first: boolean;
}

interface Field {
  name: string;
  inFront: () => boolean;
  setMark: (mark?: Mark) => void;
}

/** The named fields that are drawn at present. One in a sheet comes after those below the sheet. */
const fields = new Set<Field>();

/** Marks these fields of the screen in front, and no others. */
export function markFields(faults: { field?: string; message: string; missing?: boolean }[]) {
  const shown = [...fields].filter(({ inFront }) => inFront());
  const blamed = faults.map(({ field }) => shown.findLast(({ name }) => name === field));
  const first = blamed.find(Boolean);
  for (const field of shown) {
    const fault = faults[blamed.indexOf(field)];
    field.setMark(fault && { ...fault, first: field === first });
  }
}

/** The mark of the field of this name, and what takes it away. */
export function useMark(name: string | undefined) {
  const navigation = use(NavigationContext);
  const [mark, setMark] = useState<Mark>();
  useEffect(() => {
    if (!name) return;
    const field = { name, inFront: () => navigation?.isFocused() ?? true, setMark };
    fields.add(field);
    return () => void fields.delete(field);
  }, [name, navigation]);
  return [mark, setMark] as const;
}
