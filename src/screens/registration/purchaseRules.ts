import { type Purchase, type PurchaseFormSpec } from './PurchaseForm';
import { type RegistrationSettings } from './useRegistrationSettings';

/** What a market asks about the purchase of passenger tyres. */
export interface PurchaseStep {
  /** `purchase_proof_required` decides, or nothing does. */
  proof: 'bySetting' | 'required';
  /** The number of the invoice; `invoice_number_required` makes it necessary. */
  invoiceNumber?: true;
  inviteCode?: true;
}

export const validDays = (settings: RegistrationSettings) => settings.purchase_valid_period || 30;

export function purchaseFormSpec(
  step: PurchaseStep,
  settings: RegistrationSettings,
): PurchaseFormSpec {
  const required: (keyof Purchase)[] = ['purchaseDate'];
  if (step.proof === 'required' || settings.purchase_proof_required) required.push('proof');
  if (step.invoiceNumber && settings.invoice_number_required) required.push('invoiceNumber');
  const own = (['invoiceNumber', 'inviteCode'] as const).filter((field) => step[field]);
  return { fields: ['proof', ...own, 'otherComment'], required, validDays: validDays(settings) };
}
