import { validateAndShowErrors } from '@/components/forms/rules';
import { useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';

import { purchaseErrors, PurchaseForm } from '../PurchaseForm';
import { purchaseAsked } from '../purchaseRules';
import { purchaseWith } from './retailerRecords';
import { type StepProps } from './steps';

export function PurchaseStep({ wizard, records, settings, frame, onDone }: StepProps) {
  const [purchase, patch] = useRecord(records, 'purchase');
  const asked = purchaseAsked(wizard.purchase, settings);

  const next = () => validateAndShowErrors(purchaseErrors(purchase, asked.required)) && onDone();

  return (
    <StepPage frame={frame} onContinue={next}>
      <PurchaseForm
        {...asked}
        value={purchase}
        onChange={(changes) => patch(purchaseWith(records.read('purchase'), changes))}
      />
    </StepPage>
  );
}
