import { type Id } from '@/contract/read';

/** Compares two ids, either of which may be a number or a string. */
export const sameId = (a?: Id | null, b?: Id | null): boolean =>
  a !== undefined && a !== null && String(a) === String(b);
