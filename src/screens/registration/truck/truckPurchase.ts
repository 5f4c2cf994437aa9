import { type RegistrationValidation } from '@/contract/settings';

import { type Purchase } from '../PurchaseForm';

interface PurchaseRules {
  /** The service asks for the invoice's number or for its photo. */
  proof: 'invoiceNumber' | 'proof';
  /** Without these the purchase isn't complete. */
  needed: (keyof Purchase)[];
  /** These have a star. The date has one also where it may be left out. */
  starred: (keyof Purchase)[];
}

/** What the service's settings ask about the purchase of truck tyres. */
export function truckPurchaseRules(settings: RegistrationValidation): PurchaseRules {
  const byNumber = settings.invoice_number_required;
  const proof = byNumber ? 'invoiceNumber' : 'proof';
  const needed: (keyof Purchase)[] = settings.check_invoice
    ? ['purchaseDate', proof]
    : [byNumber ? proof : 'purchaseDate'];
  return { proof, needed, starred: ['purchaseDate', ...needed] };
}
