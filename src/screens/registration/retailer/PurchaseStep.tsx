import { passes } from '@/components/forms/rules';
import { useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';

import { type Purchase, purchaseFaults, PurchaseForm } from '../PurchaseForm';
import { type RegistrationSettings } from '../useRegistrationSettings';
import { type PurchaseStep as Step } from './markets/types';
import { purchaseWith } from './retailerRecords';
import { type StepProps } from './steps';

export function PurchaseStep({ wizard, records, settings, frame, onDone }: StepProps) {
  const step = wizard.purchase;
  const [purchase, patch] = useRecord(records, 'purchase');
  const required = requiredFields(step, settings);

  const next = () => passes(purchaseFaults(purchase, required)) && onDone();

  return (
    <StepPage frame={frame} onContinue={next}>
      <PurchaseForm
        value={purchase}
        onChange={(changes) => patch(purchaseWith(records.read('purchase'), changes))}
        fields={[
          'proof',
          ...(step.invoiceNumber ? (['invoiceNumber'] as const) : []),
          ...(step.inviteCode ? (['inviteCode'] as const) : []),
          'otherComment',
        ]}
        required={required}
        validDays={settings.purchase_valid_period || 30}
      />
    </StepPage>
  );
}

function requiredFields(step: Step, settings: RegistrationSettings): (keyof Purchase)[] {
  const required: (keyof Purchase)[] = ['purchaseDate'];
  if (step.proof === 'required' || settings.purchase_proof_required) required.push('proof');
  if (step.invoiceNumber && settings.invoice_number_required) required.push('invoiceNumber');
  return required;
}
