import {
  deleteRegistrationDraft,
  getRegistrationDraft,
  saveRegistrationDraft,
} from '@/api/registration';
import { type DraftItem, type RegistrationDraft } from '@/contract/registration';
import { type DraftId, type Drafts, numberedSteps } from '@/flow/drafts';
import { login, userId } from '@/services/session';

import { findDraft } from '../findDraft';
import { type TyreEntry } from '../tyres/types';
import { countAllowed } from '../tyres/stepRules';
import { registrationItems, wheelsOf } from '../tyres/wheels';
import { type RegistrationSettings } from '../useRegistrationSettings';
import { type RetailerWizard, type StepName, stepNames } from './markets/types';
import {
  type RetailerRecords,
  type RetailerRecordStore,
  type TyresRecord,
} from './retailerRecords';

const steps = numberedSteps(stepNames, 1);

/** How the service keeps a retailer's registration for later. */
export const retailerDrafts = (
  wizard: RetailerWizard,
  records: RetailerRecordStore,
  settings: RegistrationSettings,
): Drafts<StepName, RetailerRecords> => ({
  async load({ id, currentStep }) {
    const data = await getRegistrationDraft(id);
    return { records: recordsOf(data), step: steps.stepAt(currentStep ?? data.currentStep) };
  },
  save: (step, id) => saveRegistrationDraft(draftOf(wizard, records.get(), step, settings, id)),
  find: (step, sent) => findDraft(draftOf(wizard, sent, step, settings)),
  remove: deleteRegistrationDraft,
  saved: (step) => wizard.draft.saved[step === 'vehicle' ? 'vehicle' : 'others'],
});

/** The registration so far, as the service keeps it for later. `step` is the one that is open. */
export function draftOf(
  { draft: form, tyres: { entry } }: RetailerWizard,
  records: Partial<RetailerRecords>,
  step: StepName,
  settings: RegistrationSettings,
  draftId?: DraftId,
): RegistrationDraft {
  const { vehicle, customer } = records;
  const { role, retailer } = login() ?? {};
  if (!role || !retailer) throw new Error('Only retailers and their employees keep drafts.');
  const none = form.nullsSent ? null : undefined;
  return {
    id: draftId ?? none,
    customerName: customer?.name ?? none,
    phone: customer?.phone ?? none,
    currentStep: steps.numberOf(step),
    retailerId: retailer.id,
    retailerName: retailer.name,
    type: 'RETAILER',
    operatorId: userId(),
    operatorType: role,
    plateNumber: vehicle?.plateNumber ?? '',
    ...(form.plateParts &&
      step !== 'vehicle' && { plateHead: vehicle?.plateHead, plateEnd: vehicle?.plateEnd }),
    tyreRegistrationDraftItems: stepNames.flatMap((name): DraftItem[] => {
      const record = name === 'tyres' ? withItems(records.tyres, settings, entry) : records[name];
      // A draft that exists may hold what has been removed here since.
      const due =
        steps.numberOf(name) <= steps.numberOf(step) || name === 'customer' || record || draftId;
      return due ? [steps.item(name, record)] : [];
    }),
  };
}

/** With the tyres as a registration would send them, for those who read the draft elsewhere. */
const withItems = (
  record: TyresRecord | undefined,
  settings: RegistrationSettings,
  entry: TyreEntry,
) =>
  record && {
    ...record,
    allData: countAllowed(record.tyreData, settings)
      ? { data: registrationItems(record.tyreData, record.km, entry) }
      : null,
  };

/** The records from which the draft was made. */
export function recordsOf({
  tyreRegistrationDraftItems: items,
}: Pick<RegistrationDraft, 'tyreRegistrationDraftItems'>): Partial<RetailerRecords> {
  const read = <Name extends StepName>(name: Name) =>
    steps.recordOf<RetailerRecords[Name]>(items, name);
  const vehicle = read('vehicle');
  const tyres = read('tyres');
  const customer = read('customer');
  return {
    vehicle: vehicle && { ...vehicle, plateNumber: vehicle.plateNumber.replace(/\s/g, '') },
    tyres: tyres && {
      km: tyres.km ?? '',
      photo: tyres.photo || tyres.localFile || '',
      localFile: tyres.localFile || tyres.photo || '',
      tyreData: wheelsOf(tyres.tyreData),
    },
    purchase: read('purchase'),
    // Marketing is agreed to anew each time.
    customer: customer && {
      ...customer,
      consents: customer.consents?.filter((consent) => consent !== 'marketing'),
    },
  };
}
