/*
 * Renders two wizard pages for truck tyres, one for the serial numbers and one for the purchase,
 * and decides when each may be left. The first page waits for `registrationItemsOf` and hands the
 * resulting items to `onFound`; the second checks its fields locally and then calls `onDone`.
 * Neither page keeps the form's values: they come in as `value` and change through `onChange`.
 */
import { useEffect, useRef } from 'react';

import { showFieldError, validateAndShowErrors } from '@/components/forms/rules';
import { type TruckTyreItem } from '@/contract/registration';
import { type Frame, StepPage } from '@/flow/StepPage';
import { useTexts } from '@/i18n/useTexts';
import { withLoading } from '@/services/loading';
import { showError, showPrompt } from '@/services/prompt';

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
  /** Called with the tyres once every serial number has been looked up. */
  onFound: (items: TruckTyreItem[]) => void;
}

export function TruckTyresStep({ frame, onFound, ...tyres }: TyresProps) {
  const { t } = useTexts();
  // Holds the value of the latest render, which `find` compares by identity with the one it
  // captured on Continue. This relies on the parent passing a new object for an edit and the same
  // object otherwise.
  const latest = useRef(tyres.value);
  useEffect(() => void (latest.current = tyres.value), [tyres.value]);
  const find = async () => {
    try {
      const { items, allKnown, error } = await withLoading(registrationItemsOf(tyres.value));
      // In a browser the keyboard can still reach the fields, so a serial number may have changed.
      if (latest.current !== tyres.value) return;
      // Catches a missing or excessive tyre count and empty or repeated serial numbers. Past this
      // line `items` is defined.
      if (error) return showFieldError(error);
      // An unknown serial number only brings up a message. There is no return here, so the step
      // still goes on with the items.
      if (!allKnown) showPrompt({ message: t('common.tips.invalid_serial_number_tip') });
      onFound(items);
    } catch (error) {
      // A failed lookup request ends here, and the user stays on this step.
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
  // Checks `needed`, not `starred`. With `invoice_number_required` on and `check_invoice` off,
  // `needed` is only the invoice number, so an empty date passes although it has an asterisk.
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
