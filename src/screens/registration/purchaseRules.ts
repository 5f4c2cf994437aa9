import { type Purchase, type PurchaseFormSpec } from './PurchaseForm';
import { type RegistrationSettings } from './useRegistrationSettings';

/** A market's configuration of the purchase step for passenger tyres. */
export interface PurchaseStep {
  /** Whether the proof is always required, or only if `purchase_proof_required` is on. */
  proof: 'bySetting' | 'required';
  /** Shows the invoice number field, which is required if `invoice_number_required` is on. */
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
