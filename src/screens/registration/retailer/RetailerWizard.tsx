/*
 * Leads a retailer through the four steps of a registration and submits the result. The records,
 * the settings and the SMS code state are created here and handed to the steps, so going back and
 * forth loses nothing. `useFlow` says which step is open; the first three move on with
 * `flow.next`, and the customer step ends in `register`. What differs between markets comes from
 * the `wizard` entry.
 */
import { useState } from 'react';

import { type RegisteredTyres } from '@/contract/registration';
import { OpeningPage } from '@/flow/OpeningPage';
import { useRecord } from '@/flow/records';
import { useFlow } from '@/flow/useFlow';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';
import { type Market } from '@/services/markets';
import { type RouteProps } from '@/services/routes';

import { submissionOf } from '../submission';
import { useRegistrationSettings } from '../useRegistrationSettings';
import { CustomerStep } from './CustomerStep';
import { retailerDrafts } from './draft';
import { retailerWizards } from './markets';
import { PurchaseStep } from './PurchaseStep';
import { retailerRecords } from './retailerRecords';
import { registrationOf } from './submit';
import { TyresStep } from './TyresStep';
import { useCustomerCode } from './useCustomerCode';
import { VehicleStep } from './VehicleStep';

/**
 * The customer step is left out because it takes other props, among them the code state and
 * `register`.
 */
const steps = { vehicle: VehicleStep, tyres: TyresStep, purchase: PurchaseStep };

/**
 * The wizard in which a retailer registers a customer's tyres: vehicle, tyres, purchase, customer.
 */
export default function RetailerWizard({
  route,
  market,
}: RouteProps<'AuRegistrationTyre'> & { market: Market }) {
  const { t } = useTexts();
  const wizard = retailerWizards[market];
  const { params } = route;
  // Created in the initialiser, so there is one store for each opened wizard and re-rendering
  // doesn't replace it.
  const [records] = useState(() => retailerRecords(wizard));
  const [customer] = useRecord(records, 'customer');
  const [{ plateNumber }] = useRecord(records, 'vehicle');
  const settings = useRegistrationSettings(wizard.defaults);
  const sms = useCustomerCode(wizard.customer, customer.phone);
  const submitOnce = useSubmitOnce<RegisteredTyres>('registration');
  const flow = useFlow({
    steps: {
      vehicle: t('register_tyre.header_step.vehicle'),
      tyres: t('register_tyre.header_step.add_tyres'),
      purchase: t('register_tyre.header_step.purchase_info'),
      customer: t(wizard.customerStepTitle),
    },
    records,
    drafts: { ...retailerDrafts(wizard, records, settings), opened: params?.draft },
  });

  // Reads the store when called, so it includes what the last step wrote just before. If the
  // records don't make a valid registration, the flow shows the error and nothing is submitted.
  // Otherwise the promise is returned to the customer step, which shows a failure.
  const register = async () => {
    const { body, error } = registrationOf(wizard, records.get());
    if (error) return flow.showStepError(error);
    await submitOnce(submissionOf(wizard.submit, body, settings, flow));
  };

  const { step, frame } = flow;
  // There is no step until the flow has opened, for example from a draft. The return has to stay
  // below the hooks, which must run in every render.
  if (!step) return <OpeningPage {...flow.opening} />;
  if (step !== 'customer') {
    const Step = steps[step];
    return <Step {...{ wizard, records, settings, frame }} onDone={flow.next} />;
  }
  return (
    <CustomerStep
      market={market}
      step={wizard.customer}
      settings={settings}
      frame={frame}
      records={records}
      plateNumber={plateNumber}
      sms={sms}
      onDone={register}
    />
  );
}
