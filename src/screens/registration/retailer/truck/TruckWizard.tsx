import { useState } from 'react';

import { registerTyres } from '@/api/registration';
import { OpeningPage } from '@/flow/OpeningPage';
import { passes, showFault } from '@/components/forms/rules';
import { useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';
import { useFlow } from '@/flow/useFlow';
import { useLastSend } from '@/flow/useLastSend';
import { useTexts } from '@/i18n/useTexts';
import { withLoading } from '@/services/loading';
import { showFailure } from '@/services/prompt';

import { purchaseFaults, PurchaseForm } from '../../PurchaseForm';
import { sameTyres } from '../../sameTyres';
import { truckPurchaseRules } from '../../truck/truckPurchase';
import { registrationItemsOf } from '../../truck/truckTyres';
import { TruckTyresForm } from '../../truck/TruckTyresForm';
import { useRegistrationSettings } from '../../useRegistrationSettings';
import { CustomerStep, useCustomerCode } from '../CustomerStep';
import { truckCustomer, truckDefaults } from '../markets/in';
import { purchaseWith } from '../retailerRecords';
import { partiesOf } from '../submit';
import { truckRecords } from './truckRecords';

/** IN: a retailer registers truck tyres. The customer comes first; there is no vehicle and no draft. */
export default function TruckWizard() {
  const { t } = useTexts();
  const [records] = useState(truckRecords);
  const [customer, changeCustomer] = useRecord(records, 'customer');
  const [tyres, changeTyres] = useRecord(records, 'tyres');
  const [purchase, changePurchase] = useRecord(records, 'purchase');
  const settings = useRegistrationSettings(truckDefaults);
  const rules = truckPurchaseRules(settings);
  const sms = useCustomerCode(truckCustomer, customer.phone);
  const sendOnce = useLastSend();
  const flow = useFlow({
    steps: {
      customer: t('register_tyre.header_step.validate'),
      tyres: t('register_tyre.header_step.add_tyres'),
      purchase: t('register_tyre.header_step.purchase_info'),
    },
    records,
  });

  const findTyres = async () => {
    try {
      const { items, fault } = await withLoading(registrationItemsOf(tyres));
      if (fault) return showFault(fault);
      records.change({ items });
      flow.next();
    } catch (failure) {
      showFailure(failure);
    }
  };

  const register = async () => {
    const { items } = records.get();
    if (!passes(purchaseFaults(purchase, rules.needed)) || !items) return;
    const body = {
      ...partiesOf(customer),
      registrationItems: items,
      proofOfPurchase: purchase.uploadUrl,
      purchaseDate: purchase.uploadDate,
      invoiceNumber: purchase.invoiceNumber ?? '',
    };
    await sendOnce({
      ...sameTyres(body, settings),
      send: () => registerTyres('retailer/tt/register/tyre', body),
      onDone: (registered) => flow.end('RegisterSuccess', { registrationId: registered?.id }),
    });
  };

  const { step, frame } = flow;
  if (!step) return <OpeningPage {...flow.opening} />;
  if (step === 'customer') {
    return (
      <CustomerStep
        market="IN"
        step={truckCustomer}
        settings={settings}
        frame={frame}
        customer={customer}
        onChange={changeCustomer}
        sms={sms}
        onDone={flow.next}
      />
    );
  }
  if (step === 'tyres') {
    return (
      <StepPage frame={frame} onContinue={findTyres}>
        <TruckTyresForm value={tyres} onChange={changeTyres} />
      </StepPage>
    );
  }
  return (
    <StepPage frame={frame} onContinue={register}>
      <PurchaseForm
        value={purchase}
        onChange={(changes) => changePurchase(purchaseWith(records.read('purchase'), changes))}
        fields={[rules.proof]}
        invoiceLabel={t('register_tyre.step_four.invoice_number')}
        required={rules.starred}
        validDays={settings.purchase_valid_period || 30}
      />
    </StepPage>
  );
}
