import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { useTexts } from '@/i18n/useTexts';
import { withLoading } from '@/services/loading';
import { showFailure, showPrompt } from '@/services/prompt';
import { registerTyres } from '@/services/registerTyres';
import { clearRetailerWizard } from '@/services/registration';

import { PurchaseForm, purchaseIncomplete } from '../../PurchaseForm';
import { useOpenRecords, useRecords } from '../../records';
import { truckPurchaseRules } from '../../truck/truckPurchase';
import { noTruckTyres, registrationItemsOf } from '../../truck/truckTyres';
import { TruckTyresForm } from '../../truck/TruckTyresForm';
import { useEnding } from '../../useEnding';
import { useRegistrationSettings } from '../../useRegistrationSettings';
import { useStepBack } from '../../useStepBack';
import { type WizardFrame, WizardPage } from '../../WizardPage';
import { CustomerStep, useCustomerCode } from '../CustomerStep';
import { truckCustomer, truckDefaults } from '../markets/in';
import { noCustomer, noPurchase, purchaseWith } from '../records';
import { partiesOf } from '../submit';
import { truckRecords } from './records';

/** IN: a retailer registers truck tyres. The customer comes first; there is no vehicle and no draft. */
export default function TruckWizard() {
  const { t } = useTexts();
  const navigation = useNavigation();
  const [records] = useState(truckRecords);
  useOpenRecords(records);
  const {
    customer = noCustomer,
    tyres = noTruckTyres,
    purchase = noPurchase,
  } = useRecords(records);
  const settings = useRegistrationSettings(truckDefaults);
  const rules = truckPurchaseRules(settings);
  const sms = useCustomerCode(truckCustomer, customer.phone);
  const endWith = useEnding();

  const [step, setStep] = useState(0);
  const back = () =>
    step ? setStep(step - 1) : navigation.dispatch(StackActions.popTo('Navigation'));
  useStepBack(step > 0, back);

  const findTyres = async () => {
    try {
      const { items, fault } = await withLoading(registrationItemsOf(tyres));
      if (fault) return showPrompt({ message: fault });
      records.change({ items });
      setStep(2);
    } catch {
      showFailure();
    }
  };

  const register = async () => {
    const { items } = records.get();
    if (!items || purchaseIncomplete(purchase, rules.needed)) {
      return showPrompt({ message: t('required_items_tip') });
    }
    const body = {
      ...partiesOf(customer),
      registrationItems: items,
      proofOfPurchase: purchase.uploadUrl,
      purchaseDate: purchase.uploadDate,
      invoiceNumber: purchase.invoiceNumber ?? '',
    };
    try {
      const reply = await withLoading(registerTyres('retailer/tt/register/tyre', body));
      if (!reply.success) return showFailure(reply);
      if (endWith('RegisterSuccess', { registrationId: reply.data.id })) clearRetailerWizard();
    } catch {
      showFailure();
    }
  };

  const frame: WizardFrame = {
    steps: [
      t('register_tyre.header_step.validate'),
      t('register_tyre.header_step.add_tyres'),
      t('register_tyre.header_step.purchase_info'),
    ],
    current: step,
    onBack: back,
  };

  if (step === 0) {
    return (
      <CustomerStep
        market="IN"
        step={truckCustomer}
        settings={settings}
        frame={frame}
        customer={customer}
        onChange={(changes) =>
          records.change({ customer: { ...(records.get().customer ?? noCustomer), ...changes } })
        }
        sms={sms}
        onDone={() => setStep(1)}
      />
    );
  }
  if (step === 1) {
    return (
      <WizardPage key="tyres" frame={frame} onContinue={findTyres}>
        <TruckTyresForm
          value={tyres}
          onChange={(changes) =>
            records.change({ tyres: { ...(records.get().tyres ?? noTruckTyres), ...changes } })
          }
        />
      </WizardPage>
    );
  }
  return (
    <WizardPage key="purchase" frame={frame} onContinue={register}>
      <PurchaseForm
        value={purchase}
        onChange={(changes) =>
          records.change({ purchase: purchaseWith(records.get().purchase, changes) })
        }
        fields={[rules.proof]}
        invoiceLabel={t('register_tyre.step_four.invoice_number')}
        required={rules.starred}
        validDays={settings.purchase_valid_period || 30}
      />
    </WizardPage>
  );
}
