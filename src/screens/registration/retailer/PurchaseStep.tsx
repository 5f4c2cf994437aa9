/*
 * Shows the purchase form with the fields that the market and the settings call for, and moves on
 * once the required ones pass. One spec feeds both the form and the validation, so they can't
 * disagree.
 */
import { validateAndShowErrors } from '@/components/forms/rules';
import { useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';

import { purchaseErrors, PurchaseForm } from '../PurchaseForm';
import { purchaseFormSpec } from '../purchaseRules';
import { purchaseWith } from './retailerRecords';
import { type StepProps } from './steps';

export function PurchaseStep({ wizard, records, settings, frame, onDone }: StepProps) {
  const [purchase, patch] = useRecord(records, 'purchase');
  const spec = purchaseFormSpec(wizard.purchase, settings);

  const next = () => validateAndShowErrors(purchaseErrors(purchase, spec.required)) && onDone();

  // Changes are applied to the stored purchase, not the rendered one, so two in a row before the
  // next render don't undo each other.
  return (
    <StepPage frame={frame} onContinue={next}>
      <PurchaseForm
        {...spec}
        value={purchase}
        onChange={(changes) => patch(purchaseWith(records.read('purchase'), changes))}
      />
    </StepPage>
  );
}
