import { type DraftItem, type RegistrationDraft } from '@/contract/registration';
import { login, userId } from '@/services/session';

import { countAllowed } from '../tyres/stepRules';
import { registrationItems, wheelsOf } from '../tyres/wheels';
import { type RegistrationSettings } from '../useRegistrationSettings';
import { type RetailerWizard } from './markets/types';
import { type RetailerRecords, type TyresRecord } from './records';

/** Drafts number their steps from 1. */
const steps = ['vehicle', 'tyres', 'purchase', 'customer'] as const;

/** The registration so far, as the service keeps it for later. `step` is the one that is open. */
export function draftOf(
  { draft: form }: RetailerWizard,
  records: Partial<RetailerRecords>,
  step: number,
  settings: RegistrationSettings,
): RegistrationDraft {
  const { vehicle, customer, draftId } = records;
  const { role, retailer } = login() ?? {};
  if (!role || !retailer) throw new Error('Only retailers and their employees keep drafts.');
  const none = form.nullsSent ? null : undefined;
  return {
    id: draftId ?? none,
    customerName: customer?.name ?? none,
    phone: customer?.phone ?? none,
    currentStep: step + 1,
    retailerId: retailer.id,
    retailerName: retailer.name,
    type: 'RETAILER',
    operatorId: userId(),
    operatorType: role,
    plateNumber: vehicle?.plateNumber ?? '',
    ...(form.plateParts &&
      step > 0 && { plateHead: vehicle?.plateHead, plateEnd: vehicle?.plateEnd }),
    tyreRegistrationDraftItems: steps.flatMap((name, index): DraftItem[] => {
      const record = name === 'tyres' ? withItems(records.tyres, settings) : records[name];
      // A draft that exists may hold what has been removed here since.
      const due = index <= step || name === 'customer' || record || draftId;
      return due ? [{ step: index + 1, data: JSON.stringify(record ?? null) }] : [];
    }),
  };
}

/** With the tyres as a registration would send them, for those who read the draft elsewhere. */
const withItems = (record: TyresRecord | undefined, settings: RegistrationSettings) =>
  record && {
    ...record,
    allData: countAllowed(record.tyreData, settings)
      ? { data: registrationItems(record.tyreData, record.km) }
      : null,
  };

/** The records from which the draft was made. */
export function recordsOf({
  id,
  tyreRegistrationDraftItems: items,
}: Pick<RegistrationDraft, 'id' | 'tyreRegistrationDraftItems'>): Partial<RetailerRecords> {
  const read = <Name extends (typeof steps)[number]>(name: Name) => {
    const item = items.find(({ step }) => step === steps.indexOf(name) + 1);
    const record: RetailerRecords[Name] | null = item ? JSON.parse(item.data) : null;
    return record ?? undefined;
  };
  const vehicle = read('vehicle');
  const tyres = read('tyres');
  const customer = read('customer');
  return {
    draftId: id ?? undefined,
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

/** The step at which a draft was left, counted from 0. */
export const draftStep = ({ currentStep }: { currentStep?: number | null }): number =>
  Math.min(Math.max(currentStep ?? 1, 1), steps.length) - 1;
