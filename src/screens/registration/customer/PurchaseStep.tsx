import { validateAndShowErrors } from '@/components/forms/rules';
import { useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';

import { type Purchase, purchaseErrors, PurchaseForm } from '../PurchaseForm';
import { purchaseAsked } from '../purchaseRules';
import { purchaseWith } from './purchaseRecord';
import { type StepProps } from './steps';

export const invitationPage = 'consumer_purchase_info_page';

export function PurchaseStep({ wizard, records, settings, frame, onDone }: StepProps) {
  const [purchase] = useRecord(records, 'purchase');
  const asked = purchaseAsked(wizard.purchase, settings);

  const change = (changes: Partial<Purchase>) =>
    records.change({ purchase: purchaseWith(records.read('purchase'), changes, asked.fields) });

  const next = () => {
    change({});
    if (validateAndShowErrors(purchaseErrors(purchase, asked.required))) onDone();
  };

  return (
    <StepPage frame={frame} onContinue={next}>
      <PurchaseForm {...asked} invitationPage={invitationPage} value={purchase} onChange={change} />
    </StepPage>
  );
}
