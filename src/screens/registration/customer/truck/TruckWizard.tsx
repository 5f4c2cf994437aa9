/*
 * Leads a customer through tyres, purchase and dealer, and sends the result as one registration.
 * The steps share a set of records: the tyre step leaves its tyres there in request format, the
 * purchase and dealer steps leave their entries, and `register` joins them with the sender's
 * details. `useFlow` says which step to show, and a successful submission ends the flow on the
 * success screen.
 */
import { useState } from 'react';

import { registerTyres } from '@/api/registration';
import { filled, validateAndShowErrors } from '@/components/forms/rules';
import {
  type RegisteredTyres,
  type RegisterOwnTruckTyres,
  type TruckTyreItem,
} from '@/contract/registration';
import { customerRegistration } from '@/flow/onDevice';
import { OpeningPage } from '@/flow/OpeningPage';
import { createRecords, useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';
import { useFlow } from '@/flow/useFlow';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';

import { sameTyres } from '../../sameTyres';
import { truckDefaults } from '../../settingDefaults';
import { TruckPurchaseStep, TruckTyresStep } from '../../truck/TruckSteps';
import { noTruckTyres, type TruckTyres } from '../../truck/truckTyres';
import { useRegistrationSettings } from '../../useRegistrationSettings';
import { noPurchase, type PurchaseRecord, purchaseWith } from '../purchaseRecord';
import { sender, useLatestCustomer } from '../sender';
import { type DealerRecord, namedDealer } from './dealer';
import { DealerForm } from './DealerForm';

interface TruckRecords {
  tyres: TruckTyres;
  /** The tyres in request format. Set once every serial number has been found. */
  items: TruckTyreItem[];
  purchase: PurchaseRecord;
  retailer: DealerRecord;
}

/**
 * A factory rather than a shared constant, so that separately opened wizards don't share records.
 * The dealer starts as an empty object, which `namedDealer` treats as nothing selected.
 */
const truckRecords = () =>
  createRecords<TruckRecords>({
    empty: {
      tyres: noTruckTyres,
      items: [],
      purchase: { ...noPurchase, invoiceNumber: '' },
      retailer: {},
    },
    kept: customerRegistration,
  });

/** IN: the wizard in which a customer registers truck tyres. It has no vehicle and no drafts. */
export default function TruckWizard() {
  const { t } = useTexts();
  // React uses the factory for the initial state only, so the same records serve the wizard across
  // renders.
  const [records] = useState(truckRecords);
  const [tyres, changeTyres] = useRecord(records, 'tyres');
  const [purchase, changePurchase] = useRecord(records, 'purchase');
  const [dealer, changeDealer] = useRecord(records, 'retailer');
  const settings = useRegistrationSettings(truckDefaults);
  const submitOnce = useSubmitOnce<RegisteredTyres>('truck registration');
  const flow = useFlow({
    steps: {
      tyres: t('register_tyre.header_step.add_tyres'),
      purchase: t('register_tyre.header_step.purchase_info'),
      dealer: t('register_tyre.header_step.select_dealer'),
    },
    records,
  });
  useLatestCustomer();
  // Undefined until an option is picked, which keeps the last step unready. "Others" with a blank
  // name is enough, as the option's name is then used.
  const named = namedDealer(dealer);

  const register = async () => {
    // The second condition also narrows `named` for the spread below.
    if (!validateAndShowErrors([filled('dealer', named)]) || !named) return;
    const body: RegisterOwnTruckTyres = {
      ...sender(),
      ...named,
      registrationItems: records.read('items'),
      proofOfPurchase: purchase.proof,
      purchaseDate: purchase.purchaseDate,
      invoiceNumber: purchase.invoiceNumber,
    };
    await submitOnce({
      ...sameTyres(body, settings),
      send: () => registerTyres('customer/tt/register/tyre', body),
      onDone: (registered) =>
        flow.end('ConsumerRegisterSuccess', { registrationId: registered.id }),
    });
  };

  const { step, frame } = flow;
  if (!step) return <OpeningPage {...flow.opening} />;
  if (step === 'tyres') {
    const found = (items: TruckTyreItem[]) => {
      // Stored before moving on, since `register` reads `items` from the records and not from the
      // tyre step's value.
      records.change({ items });
      flow.next();
    };
    return <TruckTyresStep frame={frame} value={tyres} onChange={changeTyres} onFound={found} />;
  }
  // Changes are applied to the newest record, not the rendered one, so two that arrive before the
  // next render don't undo each other.
  if (step === 'purchase') {
    return (
      <TruckPurchaseStep
        frame={frame}
        settings={settings}
        value={purchase}
        onChange={(changes) =>
          changePurchase(purchaseWith(records.read('purchase'), changes, ['invoiceNumber']))
        }
        onDone={flow.next}
      />
    );
  }
  return (
    <StepPage frame={frame} continueTitle={t('confirm')} unready={!named} onContinue={register}>
      <DealerForm value={dealer} onChange={changeDealer} />
    </StepPage>
  );
}
