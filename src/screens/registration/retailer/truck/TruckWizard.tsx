/*
 * Leads a retailer through three steps, customer, tyres and purchase, and then registers the truck
 * tyres in one request. The steps share one record store: they write their entries to it, and
 * `register` assembles the body from it. The flow decides which step is shown, and after a
 * successful registration it ends on the success page.
 */
import { useState } from 'react';

import { registerTyres } from '@/api/registration';
import { type RegisteredTyres, type TruckTyreItem } from '@/contract/registration';
import { OpeningPage } from '@/flow/OpeningPage';
import { useRecord } from '@/flow/records';
import { useFlow } from '@/flow/useFlow';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';

import { sameTyres } from '../../sameTyres';
import { truckDefaults } from '../../settingDefaults';
import { TruckPurchaseStep, TruckTyresStep } from '../../truck/TruckSteps';
import { useRegistrationSettings } from '../../useRegistrationSettings';
import { CustomerStep } from '../CustomerStep';
import { truckCustomer } from '../markets/in';
import { purchaseWith } from '../retailerRecords';
import { partiesOf } from '../submit';
import { useCustomerCode } from '../useCustomerCode';
import { truckRecords } from './truckRecords';

/** IN: the wizard in which a retailer registers truck tyres. It has no vehicle and no drafts. */
export default function TruckWizard() {
  const { t } = useTexts();
  // The function itself is passed, not its result, so React creates the store on the first render
  // and keeps it. A new store on a later render would lose the entries.
  const [records] = useState(truckRecords);
  const [customer] = useRecord(records, 'customer');
  const [tyres, changeTyres] = useRecord(records, 'tyres');
  const [purchase, changePurchase] = useRecord(records, 'purchase');
  const settings = useRegistrationSettings(truckDefaults);
  const sms = useCustomerCode(truckCustomer, customer.phone);
  const submitOnce = useSubmitOnce<RegisteredTyres>('truck registration');
  const flow = useFlow({
    steps: {
      customer: t('register_tyre.header_step.validate'),
      tyres: t('register_tyre.header_step.add_tyres'),
      purchase: t('register_tyre.header_step.purchase_info'),
    },
    records,
  });

  const register = async () => {
    // The items are read from the store at the moment of sending, as there is no `useRecord` for
    // them here. A missing invoice number is sent as an empty string.
    const body = {
      ...partiesOf(customer),
      registrationItems: records.read('items'),
      proofOfPurchase: purchase.uploadUrl,
      purchaseDate: purchase.uploadDate,
      invoiceNumber: purchase.invoiceNumber ?? '',
    };
    // `sameTyres` contributes a look-up that can tell, after a registration got no response,
    // whether these tyres have arrived anyway.
    await submitOnce({
      ...sameTyres(body, settings),
      send: () => registerTyres('retailer/tt/register/tyre', body),
      onDone: (registered) => flow.end('RegisterSuccess', { registrationId: registered.id }),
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
        records={records}
        sms={sms}
        onDone={flow.next}
      />
    );
  }
  if (step === 'tyres') {
    const found = (items: TruckTyreItem[]) => {
      // `register` sends what is stored here, so passing this step again replaces the items of the
      // previous pass.
      records.change({ items });
      flow.next();
    };
    return <TruckTyresStep frame={frame} value={tyres} onChange={changeTyres} onFound={found} />;
  }
  // `onChange` starts from the purchase now in the store, not the rendered one, so a second change
  // before the next render doesn't undo the first.
  return (
    <TruckPurchaseStep
      frame={frame}
      settings={settings}
      value={purchase}
      onChange={(changes) => changePurchase(purchaseWith(records.read('purchase'), changes))}
      onDone={register}
    />
  );
}
