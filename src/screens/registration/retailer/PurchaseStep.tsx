import { useTexts } from '@/i18n/useTexts';
import { showPrompt } from '@/services/prompt';

import { type Purchase, PurchaseForm, purchaseIncomplete } from '../PurchaseForm';
import { useRecords } from '../records';
import { type RegistrationSettings } from '../useRegistrationSettings';
import { WizardPage } from '../WizardPage';
import { type PurchaseStep as Step } from './markets/types';
import { noPurchase, purchaseWith } from './records';
import { type StepProps } from './steps';

export function PurchaseStep({ wizard, records, settings, frame, onDone }: StepProps) {
  const { t } = useTexts();
  const step = wizard.purchase;
  const { purchase = noPurchase } = useRecords(records);
  const required = requiredFields(step, settings);

  const next = () => {
    if (!purchaseIncomplete(purchase, required)) return onDone();
    showPrompt({ message: t('required_items_tip') });
  };

  return (
    <WizardPage frame={frame} onContinue={next}>
      <PurchaseForm
        value={purchase}
        onChange={(changes) =>
          records.change({ purchase: purchaseWith(records.get().purchase, changes) })
        }
        fields={[
          'proof',
          ...(step.invoiceNumber ? (['invoiceNumber'] as const) : []),
          ...(step.inviteCode ? (['inviteCode'] as const) : []),
          'otherComment',
        ]}
        required={required}
        validDays={settings.purchase_valid_period || 30}
      />
    </WizardPage>
  );
}

function requiredFields(step: Step, settings: RegistrationSettings): (keyof Purchase)[] {
  const required: (keyof Purchase)[] = ['purchaseDate'];
  if (step.proof === 'required' || settings.purchase_proof_required) required.push('proof');
  if (step.invoiceNumber && settings.invoice_number_required) required.push('invoiceNumber');
  return required;
}
