import { formatDate } from '@/services/dates';

import { type Purchase } from '../PurchaseForm';

export interface PurchaseRecord extends Purchase {
  /** The day of purchase as DD/MM/YYYY. */
  date: string;
  /** The address of the proof's photo, under its two other names, and when it was taken. */
  purchaseUrl: string;
  localFile: string;
  uploadDate: string;
  /** JP: only drafts of earlier versions have these. */
  warrantyUrl?: string;
  purchasePrice?: string;
}

export const noPurchase: PurchaseRecord = {
  date: '',
  proof: '',
  purchaseUrl: '',
  localFile: '',
  uploadDate: '',
};

/**
 * The record after a change. Of what an old draft has brought, only that stays for which the form
 * has a field: nothing is sent that its sender couldn't see.
 */
export function purchaseWith(
  before: PurchaseRecord,
  changes: Partial<Purchase>,
  fields: readonly (keyof Purchase)[],
): PurchaseRecord {
  const { purchaseDate, proof, ...texts } = { ...before, ...changes };
  const shown = fields
    .filter((field) => field !== 'purchaseDate' && field !== 'proof')
    .map((field) => [field, texts[field] ?? '']);
  return {
    ...Object.fromEntries(shown),
    purchaseDate,
    date: formatDate(purchaseDate, 'day/mon/year'),
    proof,
    purchaseUrl: proof,
    localFile: proof,
    uploadDate: changes.proof ? new Date().toISOString() : before.uploadDate,
  };
}
