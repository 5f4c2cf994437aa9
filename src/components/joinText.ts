/** Returns "Name: value", or undefined if there is no value. */
export const labelled = (name: string, value?: string | number | null): string | undefined =>
  value ? `${name}: ${value}` : undefined;

/** Joins the non-empty parts with spaces. */
export const joinWithSpaces = (...parts: (string | false | undefined)[]): string =>
  parts.filter(Boolean).join(' ');
