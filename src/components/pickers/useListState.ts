import { useState } from 'react';

/**
 * The state of a picker's list, or undefined while it is closed. The list closes when the field is
 * disabled, so that it can't overwrite what a look-up has just filled in.
 */
export function useListState<T>(disabled = false) {
  const [state, setState] = useState<T>();
  if (disabled && state !== undefined) setState(undefined);
  return [state, setState] as const;
}
