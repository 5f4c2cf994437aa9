import { showFieldError, validateAndShowErrors } from '@/components/forms/rules';
import { type TruckTyreItem } from '@/contract/registration';
import { type Frame, StepPage } from '@/flow/StepPage';
import { useTexts } from '@/i18n/useTexts';
import { withLoading } from '@/services/loading';
import { showError } from '@/services/prompt';

import { type Purchase, purchaseErrors, PurchaseForm } from '../PurchaseForm';
import { validDays } from '../purchaseRules';
import { type RegistrationSettings } from '../useRegistrationSettings';
import { truckPurchaseRules } from './truckPurchase';
import { registrationItemsOf, type TruckTyres } from './truckTyres';
import { TruckTyresForm } from './TruckTyresForm';

// The two steps shared by the retailer and customer wizards for truck tyres.

interface Step<Value> {
  frame: Frame;
  value: Value;
  onChange: (changes: Partial<Value>) => void;
}

interface TyresProps extends Step<TruckTyres> {
  /** Called when the service has found every serial number. */
  onFound: (items: TruckTyreItem[]) => void;
}

export function TruckTyresStep({ frame, onFound, ...tyres }: TyresProps) {
  const find = async () => {
    try {
      const { items, error } = await withLoading(registrationItemsOf(tyres.value));
      if (error) showFieldError(error);
      else onFound(items);
    } catch (error) {
      showError(error);
    }
  };
  return (
    <StepPage frame={frame} onContinue={find}>
      <TruckTyresForm {...tyres} />
    </StepPage>
  );
}

interface PurchaseProps extends Step<Purchase> {
  settings: RegistrationSettings;
  onDone: () => unknown;
}

export function TruckPurchaseStep({ frame, settings, onDone, ...purchase }: PurchaseProps) {
  const { t } = useTexts();
  const rules = truckPurchaseRules(settings);
  const next = () =>
    validateAndShowErrors(purchaseErrors(purchase.value, rules.needed)) && onDone();
  return (
    <StepPage frame={frame} onContinue={next}>
      <PurchaseForm
        {...purchase}
        fields={[rules.proof]}
        invoiceLabel={t('register_tyre.step_four.invoice_number')}
        required={rules.starred}
        validDays={validDays(settings)}
      />
    </StepPage>
  );
}
