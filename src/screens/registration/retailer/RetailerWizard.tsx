import { type RouteProp, StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';

import { useTexts } from '@/i18n/useTexts';
import { joinCampaigns } from '@/services/campaigns';
import { withLoading } from '@/services/loading';
import { type Market } from '@/services/markets';
import { showFailure, showPrompt } from '@/services/prompt';
import { registerTyres } from '@/services/registerTyres';
import { clearRetailerWizard } from '@/services/registration';
import { deleteRegistrationDraft, saveRegistrationDraft } from '@/services/registrationDrafts';
import { type RouteParams } from '@/services/routes';

import { useOpenRecords, useRecords } from '../records';
import { useEnding } from '../useEnding';
import { useRegistrationSettings } from '../useRegistrationSettings';
import { useStepBack } from '../useStepBack';
import { type WizardFrame } from '../WizardPage';
import { CustomerStep, useCustomerCode } from './CustomerStep';
import { draftOf } from './draft';
import { retailerWizards } from './markets';
import { OpeningPage } from './OpeningPage';
import { PurchaseStep } from './PurchaseStep';
import { noCustomer, retailerRecords } from './records';
import { type Fault, refusalOf, registrationOf } from './submit';
import { TyresStep } from './TyresStep';
import { useOpening } from './useOpening';
import { VehicleStep } from './VehicleStep';

const steps = [VehicleStep, TyresStep, PurchaseStep];

/** A retailer registers a customer's new tyres: vehicle, tyres, purchase, customer. */
export default function RetailerWizard({ market }: { market: Market }) {
  const { t } = useTexts();
  const wizard = retailerWizards[market];
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<RouteParams, 'AuRegistrationTyre'>>();
  const [records] = useState(() => retailerRecords(wizard));
  useOpenRecords(records);
  const { customer = noCustomer, vehicle } = useRecords(records);
  const settings = useRegistrationSettings(wizard.defaults);
  const sms = useCustomerCode(wizard.customer, customer.phone);
  const endWith = useEnding();

  const opening = useOpening(records, params?.draft);
  const [chosenStep, setStep] = useState<number>();
  const step = chosenStep ?? opening.firstStep;

  const goHome = () => navigation.dispatch(StackActions.popTo('Navigation'));
  const back = () => (step ? setStep(step - 1) : goHome());
  useStepBack(Boolean(step), back);

  const saveDraft = async () => {
    const draft = draftOf(wizard, records.get(), step ?? 0, settings);
    const reply = await withLoading(saveRegistrationDraft(draft)).catch(() => undefined);
    if (!reply?.success) return showFailure(reply);
    records.change({ draftId: reply.data.id });
    const { vehicle: first, others } = wizard.draft.saved;
    showPrompt({ message: t(step ? others : first), confirm: { action: goHome } });
  };

  /** Says what is wrong, then opens the step that mends it. */
  const leadTo = ({ message, step: mending }: Fault) =>
    showPrompt({ message, onDelay: () => mending !== undefined && setStep(mending) });

  const register = async () => {
    const { body, fault } = registrationOf(wizard, records.get());
    if (fault) return leadTo(fault);
    const reply = await registerTyres(wizard.submit.path, body);
    if (!reply.success) {
      const refusal = refusalOf(wizard, reply);
      return refusal && leadTo(refusal);
    }
    const { draftId } = records.get();
    if (draftId !== undefined) deleteRegistrationDraft(draftId).catch(() => undefined);
    if (wizard.submit.joinsCampaigns) void joinCampaigns(reply.data);
    const { id: registrationId, acquireProgramType } = reply.data;
    const ended = endWith(wizard.submit.successRoute, {
      registrationId,
      ...(wizard.submit.passesProgramType && { acquireProgramType }),
    });
    if (ended) clearRetailerWizard();
  };

  const frame: WizardFrame = {
    steps: [
      t('register_tyre.header_step.vehicle'),
      t('register_tyre.header_step.add_tyres'),
      t('register_tyre.header_step.purchase_info'),
      t(wizard.customerStep),
    ],
    current: step ?? 0,
    onBack: back,
    onSaveDraft: saveDraft,
  };

  if (step === undefined) return <OpeningPage {...opening} onBack={goHome} />;
  const Step = steps[step];
  if (Step) {
    const onDone = () => setStep(step + 1);
    return <Step {...{ wizard, records, settings, frame, onDone }} />;
  }
  return (
    <CustomerStep
      market={market}
      step={wizard.customer}
      settings={settings}
      frame={frame}
      customer={customer}
      onChange={(changes) =>
        records.change({ customer: { ...(records.get().customer ?? noCustomer), ...changes } })
      }
      plateNumber={vehicle?.plateNumber}
      sms={sms}
      onDone={register}
    />
  );
}
