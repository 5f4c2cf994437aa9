import { type Id } from '@/contract/read';

/** The service and the device hold the same id now as a number, now as a text. */
export const sameId = (a?: Id | null, b?: Id | null): boolean =>
  a !== undefined && a !== null && String(a) === String(b);
