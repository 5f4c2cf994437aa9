import { formatDate } from '@/services/dates';

import { type Purchase } from '../PurchaseForm';

export interface PurchaseRecord extends Purchase {
  /** The day of purchase as DD/MM/YYYY. */
  date: string;
  /** `purchaseUrl` and `localFile` repeat `proof`. `uploadDate` is when that photo was taken. */
  purchaseUrl: string;
  localFile: string;
  uploadDate: string;
  /** JP: only drafts saved by earlier app versions have these fields. */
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
 * Returns the record with the changes applied. Values from an old draft are dropped if the form has
 * no field for them, so nothing is sent that the user couldn't see.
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
