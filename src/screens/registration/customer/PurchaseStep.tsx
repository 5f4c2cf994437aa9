/*
 * Edits the shared `purchase` record in a form and lets the customer continue once it meets the
 * rules for the market and settings.
 */
import { validateAndShowErrors } from '@/components/forms/rules';
import { useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';

import { type Purchase, purchaseErrors, PurchaseForm } from '../PurchaseForm';
import { purchaseFormSpec } from '../purchaseRules';
import { purchaseWith } from './purchaseRecord';
import { type StepProps } from './steps';

export const invitationPage = 'consumer_purchase_info_page';

export function PurchaseStep({ wizard, records, settings, frame, onDone }: StepProps) {
  const [purchase] = useRecord(records, 'purchase');
  const spec = purchaseFormSpec(wizard.purchase, settings);

  // Builds on the store's current value, not the rendered `purchase`, so that two changes made
  // before the next render both survive.
  const change = (changes: Partial<Purchase>) =>
    records.change({ purchase: purchaseWith(records.read('purchase'), changes, spec.fields) });

  const next = () => {
    change({});
    if (validateAndShowErrors(purchaseErrors(purchase, spec.required))) onDone();
  };

  return (
    <StepPage frame={frame} onContinue={next}>
      <PurchaseForm {...spec} invitationPage={invitationPage} value={purchase} onChange={change} />
    </StepPage>
  );
}
