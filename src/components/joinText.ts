/** "Name: value"; no line without a value. */
export const labelled = (name: string, value?: string | number | null): string | undefined =>
  value ? `${name}: ${value}` : undefined;

/** Those parts that there are, with a blank between them. */
export const joinWithSpaces = (...parts: (string | false | undefined)[]): string =>
  parts.filter(Boolean).join(' ');
