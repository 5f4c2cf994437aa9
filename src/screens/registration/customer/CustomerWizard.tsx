/*
 * Takes a customer's registration from the first step to its submission. `useFlow` decides what is
 * shown: an opening page while there is no step, a component from `steps`, or the retailer page
 * rendered here. The steps share one record store and call `flow.next` when complete; `register`
 * then builds the request from the whole store. The hooks have to stay above the early returns,
 * because React needs them to run in the same order on each render.
 */
import { useEffect, useState } from 'react';

import { checkDisableTyreRegistration } from '@/api/registration';
import { queryInviteInputConfig } from '@/api/rewards';
import { customerVehicles } from '@/api/vehicles';
import { useOnReturn } from '@/components/useOnReturn';
import { type RetailerInfo } from '@/contract/locator';
import { type RegisteredTyres } from '@/contract/registration';
import { OpeningPage } from '@/flow/OpeningPage';
import { useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';
import { useFlow } from '@/flow/useFlow';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';
import { RetailerChoice } from '@/screens/locator/public';
import { type Market } from '@/services/markets';
import { showPrompt } from '@/services/prompt';
import { refresh, useQuery } from '@/services/queries';
import { type RouteProps } from '@/services/routes';

import { submissionOf } from '../submission';
import { useRegistrationSettings } from '../useRegistrationSettings';
import {
  customerRecords,
  type CustomerRecordStore,
  findChosen,
  takeVehicle,
} from './customerRecords';
import { customerDrafts } from './draft';
import { customerWizards } from './markets';
import { type CustomerWizard as Wizard } from './markets/types';
import { invitationPage, PurchaseStep } from './PurchaseStep';
import { useLatestCustomer } from './sender';
import { registrationOf, retailerName } from './submit';
import { TyresStep } from './TyresStep';

/**
 * The retailer step isn't listed, because the wizard renders it itself: it needs `retailer` and
 * `register`.
 */
const steps = { tyres: TyresStep, purchase: PurchaseStep };

/** The wizard in which a customer registers their own tyres: tyres, purchase, retailer. */
export default function CustomerWizard({
  route,
  market,
}: RouteProps<'AUConsumerRegisterTyres'> & { market: Market }) {
  const { t } = useTexts();
  const wizard = customerWizards[market];
  const { submit } = wizard;
  // Passing a function makes the store once per mount. A new store on a later render would lose
  // what was entered.
  const [records] = useState(() => customerRecords(wizard));
  // The record holds just the code. The full `retailer` below starts out undefined even if a draft
  // has a code, so the last page stays unready until `RetailerChoice` reports a shop.
  const [{ retailerId: dealerCode }, changeRetailer] = useRecord(records, 'retailer');
  const [retailer, setRetailer] = useState<RetailerInfo>();
  const settings = useRegistrationSettings(wizard.defaults);
  const invites = useQuery(
    wizard.purchase.inviteCode && queryInviteInputConfig(invitationPage),
  ).data;
  // An undefined result counts as not disabled.
  const disabled = useQuery(submit.mayBeDisabled && checkDisableTyreRegistration()).data;
  const submitOnce = useSubmitOnce<RegisteredTyres>('registration');
  const flow = useFlow({
    steps: {
      tyres: t('register_tyre.header_step.add_tyres'),
      purchase: t('register_tyre.header_step.purchase_info'),
      retailer: t(wizard.retailer.title),
    },
    records,
    drafts: { ...customerDrafts(wizard, records), opened: route.params?.draft },
  });
  useLatestCustomer();
  useVehicleAsOnFile(wizard, records);
  useOnReturn(() => refresh(customerVehicles, checkDisableTyreRegistration));

  const register = async () => {
    // Checked here as well as in `unready`, so that a press gets an explanation.
    if (disabled) return showPrompt({ message: t('homeindex.registration.operation.tip') });
    const { body, error } = registrationOf(wizard, records.get(), { retailer, invites });
    if (error) return flow.showStepError(error);
    await submitOnce(submissionOf(submit, body, settings, flow));
  };

  const { step, frame } = flow;
  if (!step) return <OpeningPage {...flow.opening} />;
  if (step !== 'retailer') {
    const Step = steps[step];
    return <Step {...{ wizard, records, settings, frame }} onDone={flow.next} />;
  }
  return (
    <StepPage
      frame={frame}
      continueTitle={t('confirm')}
      unready={!retailer || disabled}
      onContinue={register}
    >
      <RetailerChoice
        retailer={retailer}
        storedCode={dealerCode}
        nameOf={(shop) => retailerName(wizard, shop)}
        onChosen={(shop) => {
          // The state serves the request, and the record lets a resumed draft pass the code on as
          // `storedCode`.
          setRetailer(shop);
          changeRetailer({ retailerId: shop.retailerId });
        }}
      />
    </StepPage>
  );
}

/** Replaces the vehicle saved in a draft with its current data once that has loaded. */
function useVehicleAsOnFile(wizard: Wizard, records: CustomerRecordStore) {
  const [vehicle] = useRecord(records, 'vehicle');
  const [tyres] = useRecord(records, 'tyres');
  // Without loaded vehicles nothing is found, and the saved copy stays in use.
  const onFile = findChosen(wizard, { vehicle, tyres }, useQuery(customerVehicles()).data ?? []);
  // Storing `onFile` changes the records, but `findChosen` then returns the same list entry, so
  // the effect doesn't repeat.
  useEffect(() => onFile && takeVehicle(wizard, records, onFile), [wizard, records, onFile]);
}
