import { type RegistrationValidation } from '@/contract/settings';

import { type Purchase } from '../PurchaseForm';

interface PurchaseRules {
  /** The field that proves the purchase: the invoice number or a photo of the invoice. */
  proof: 'invoiceNumber' | 'proof';
  /** The required fields. */
  needed: (keyof Purchase)[];
  /** The fields marked with an asterisk. The date is marked even when it is optional. */
  starred: (keyof Purchase)[];
}

/** Derives the purchase form's rules for truck tyres from the service's settings. */
export function truckPurchaseRules(settings: RegistrationValidation): PurchaseRules {
  const byNumber = settings.invoice_number_required;
  const proof = byNumber ? 'invoiceNumber' : 'proof';
  const needed: (keyof Purchase)[] = settings.check_invoice
    ? ['purchaseDate', proof]
    : [byNumber ? proof : 'purchaseDate'];
  return { proof, needed, starred: ['purchaseDate', ...needed] };
}
