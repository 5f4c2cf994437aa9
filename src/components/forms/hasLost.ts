/**
 * Whether a value that stood in a form was replaced or cleared. Compare the form before and after
 * waiting for a look-up: if it has lost something, stay there, so that the user sees the change.
 */
export const hasLost = <Form extends object>(
  before: Form,
  now: Form,
  fields: readonly (keyof Form)[],
) => fields.some((field) => before[field] && inCapitals(before[field]) !== inCapitals(now[field]));

/** DOT codes may be typed in small letters. */
const inCapitals = (value: unknown) => String(value).toUpperCase();
