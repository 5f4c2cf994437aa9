import { useState } from 'react';

import { registerTyres } from '@/api/registration';
import { joinCampaigns } from '@/api/rewards';
import { OpeningPage } from '@/flow/OpeningPage';
import { useRecord } from '@/flow/records';
import { useFlow } from '@/flow/useFlow';
import { useTexts } from '@/i18n/useTexts';
import { type Market } from '@/services/markets';
import { showSendFailure } from '@/services/prompt';
import { outcomeOf } from '@/services/refusal';
import { type RouteProps } from '@/services/routes';

import { useRegistrationSettings } from '../useRegistrationSettings';
import { CustomerStep, useCustomerCode } from './CustomerStep';
import { retailerDrafts } from './draft';
import { retailerWizards } from './markets';
import { PurchaseStep } from './PurchaseStep';
import { retailerRecords } from './retailerRecords';
import { refusalOf, registrationOf } from './submit';
import { TyresStep } from './TyresStep';
import { VehicleStep } from './VehicleStep';

const steps = { vehicle: VehicleStep, tyres: TyresStep, purchase: PurchaseStep };

/** A retailer registers a customer's new tyres: vehicle, tyres, purchase, customer. */
export default function RetailerWizard({
  route,
  market,
}: RouteProps<'AuRegistrationTyre'> & { market: Market }) {
  const { t } = useTexts();
  const wizard = retailerWizards[market];
  const { params } = route;
  const [records] = useState(() => retailerRecords(wizard));
  const [customer, changeCustomer] = useRecord(records, 'customer');
  const [{ plateNumber }] = useRecord(records, 'vehicle');
  const settings = useRegistrationSettings(wizard.defaults);
  const sms = useCustomerCode(wizard.customer, customer.phone);
  const flow = useFlow({
    steps: {
      vehicle: t('register_tyre.header_step.vehicle'),
      tyres: t('register_tyre.header_step.add_tyres'),
      purchase: t('register_tyre.header_step.purchase_info'),
      customer: t(wizard.customerStep),
    },
    records,
    drafts: { ...retailerDrafts(wizard, records, settings), opened: params?.draft },
  });

  const register = async () => {
    const { body, fault } = registrationOf(wizard, records.get());
    if (fault) return flow.leadTo(fault);
    const { data, refusal } = await outcomeOf(registerTyres(wizard.submit.path, body));
    if (refusal) {
      if (refusal.mayHaveArrived || refusal.sessionEnded) return showSendFailure(refusal);
      const said = refusalOf(wizard, refusal);
      return said && flow.leadTo(said);
    }
    if (wizard.submit.joinsCampaigns) void joinCampaigns(data);
    const { id: registrationId, acquireProgramType } = data;
    flow.end(wizard.submit.successRoute, {
      registrationId,
      ...(wizard.submit.passesProgramType && { acquireProgramType }),
    });
  };

  const { step, frame } = flow;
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
      customer={customer}
      onChange={changeCustomer}
      plateNumber={plateNumber}
      sms={sms}
      onDone={register}
    />
  );
}
