/*
 * Converts between the wizard's records and the drafts that the service stores. On saving,
 * `draftOf` combines the session's retailer, a few summary fields and one item per step, whose
 * number comes from `steps`. On loading, `recordsOf` passes each item through a tolerant reader
 * that replaces null or unusable values by empty ones. `retailerDrafts` ties both to the requests.
 * A field added to a record should also be considered in its reader here, or it comes back
 * unchecked or not at all.
 */
import {
  deleteRegistrationDraft,
  getRegistrationDraft,
  saveRegistrationDraft,
} from '@/api/registration';
import {
  anyRecord,
  anyText,
  flag,
  id,
  list,
  oneOf,
  optional,
  orElse,
  record,
  transform,
  withTheRest,
} from '@/contract/read';
import { type DraftItem, type RegistrationDraft } from '@/contract/registration';
import { type DraftId, type Drafts, numberedSteps } from '@/flow/drafts';
import { login, userId } from '@/services/session';

import { findDraft } from '../findDraft';
import { countAllowed } from '../tyres/stepRules';
import { type TyreEntry } from '../tyres/types';
import { registrationItems, wheelsOf } from '../tyres/wheels';
import { type RegistrationSettings } from '../useRegistrationSettings';
import { type RetailerWizard, type StepName, stepNames } from './markets/types';
import {
  customerFacts,
  type CustomerRecord,
  type PurchaseRecord,
  type RetailerRecords,
  type RetailerRecordStore,
  type TyresRecord,
  vehicleFacts,
  type VehicleRecord,
} from './retailerRecords';

/**
 * Numbering starts at 1. These numbers are stored in drafts, so reordering `stepNames` would make
 * saved items load as other steps.
 */
const steps = numberedSteps(stepNames, 1);

/** Loads, saves and deletes a retailer's registration drafts on the service. */
export const retailerDrafts = (
  wizard: RetailerWizard,
  records: RetailerRecordStore,
  settings: RegistrationSettings,
): Drafts<StepName, RetailerRecords> => ({
  // A step given by the caller wins over the one stored in the draft; the records come from the
  // service in both cases.
  async load({ id, currentStep }) {
    const data = await getRegistrationDraft(id);
    return { records: recordsOf(data), step: steps.stepAt(currentStep ?? data.currentStep) };
  },
  save: (step, id) => saveRegistrationDraft(draftOf(wizard, records.get(), step, settings, id)),
  // Uses the records that were sent, not the store's current ones as `save` does. Without an id,
  // the draft is built as for a first save.
  find: (step, sent) => findDraft(draftOf(wizard, sent, step, settings)),
  plateOf: ({ vehicle }) => vehicle?.plateNumber,
  remove: deleteRegistrationDraft,
  saved: (step) => wizard.draft.saved[step === 'vehicle' ? 'vehicle' : 'others'],
});

/** Builds the draft to save. `step` is the open step. */
export function draftOf(
  { draft: form, tyres: { entry } }: RetailerWizard,
  records: Partial<RetailerRecords>,
  step: StepName,
  settings: RegistrationSettings,
  draftId?: DraftId,
): RegistrationDraft {
  // Records may be missing for steps that weren't reached, hence the optional access below.
  const { vehicle, customer } = records;
  const { role, retailer } = login() ?? {};
  if (!role || !retailer) throw new Error('Only retailers and their employees keep drafts.');
  // JSON keeps null but drops undefined, so with `nullsSent` the request names the empty fields,
  // and otherwise it leaves them out.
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
      // Only the tyres get an addition: `allData`, which is null while the number of tyres isn't
      // allowed by the settings.
      const record = name === 'tyres' ? withItems(records.tyres, settings, entry) : records[name];
      // For an existing draft, send every step, to overwrite those that were cleared since.
      const isReached = steps.numberOf(name) <= steps.numberOf(step);
      // The customer's item goes out even before that step is reached, unless the market sets
      // `vehicleAlone` and the vehicle step is open. A first save on the vehicle step thus sends
      // items 1 and 4, or just 1 with `vehicleAlone`.
      const isSentEarly = name === 'customer' && !(form.vehicleAlone && step === 'vehicle');
      return isReached || isSentEarly || record || draftId ? [steps.item(name, record)] : [];
    }),
  };
}

/** Adds the tyres in request format, for other clients that read the draft. */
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

// A draft may contain null for anything that wasn't entered. Fields that aren't listed here are
// preserved for other clients that read the draft.

const textOrEmpty = orElse(anyText, '');
/**
 * Unlike `textOrEmpty`, keeps "not entered" apart from an empty text.
 */
const maybeText = optional(anyText);
const maybeId = optional(id);

/**
 * Spaces are removed from the plate, so a stored 'AB 1234' becomes 'AB1234'. A missing plate
 * becomes '', the value by which the vehicle step recognises a fresh vehicle.
 */
const VehicleItem = record<VehicleRecord>({
  hasData: orElse(flag, false),
  locked: optional(list(oneOf(...vehicleFacts))),
  plateNumber: transform(textOrEmpty, (plate) => plate.replace(/\s/g, '')),
  plateHead: maybeText,
  plateEnd: maybeText,
  categoryId: maybeId,
  category: maybeText,
  brandId: maybeId,
  brand: maybeText,
  modelId: maybeId,
  model: maybeText,
  companyCar: optional(flag),
});

/**
 * Read without `withTheRest`, because `recordsOf` picks these four fields itself. `allData`
 * needn't be restored, as `withItems` builds it anew from `tyreData` on each save.
 */
const TyresItem = record({
  km: textOrEmpty,
  photo: textOrEmpty,
  localFile: textOrEmpty,
  tyreData: optional(anyRecord),
});

/**
 * Texts that the record always holds fall back to '', while the optional ones stay undefined.
 */
const PurchaseItem = record<PurchaseRecord>({
  purchaseDate: maybeText,
  date: textOrEmpty,
  uploadDate: textOrEmpty,
  proof: textOrEmpty,
  uploadUrl: textOrEmpty,
  otherComment: textOrEmpty,
  inviteCode: maybeText,
  invoiceNumber: maybeText,
  warranty: maybeText,
  warrantyUrl: maybeText,
  purchasePrice: maybeText,
});

/**
 * Shared by the customer and the one kept in `other`, so the limit on consents holds for both.
 */
const customerFields = {
  name: textOrEmpty,
  phone: textOrEmpty,
  postalCode: textOrEmpty,
  city: textOrEmpty,
  address: textOrEmpty,
  // The marketing consent is not restored: the customer has to give it again.
  consents: optional(list(oneOf('communication', 'terms'))),
  checkStatus: optional(flag),
  hasData: orElse(flag, false),
  locked: optional(list(oneOf(...customerFacts))),
  customerId: maybeId,
  customerVehiclesId: maybeId,
  email: maybeText,
};

const CustomerItem = record<CustomerRecord>({
  ...customerFields,
  other: optional(withTheRest(record(customerFields))),
});

/** Restores the records from a draft's items. Damaged items are skipped. */
export function recordsOf({
  tyreRegistrationDraftItems: items,
}: Pick<RegistrationDraft, 'tyreRegistrationDraftItems'>): Partial<RetailerRecords> {
  // The photo and the local file stand in for each other: with photo 'a' and an empty `localFile`,
  // both become 'a'. This relies on `||`, since the reader yields '' rather than undefined for a
  // missing text.
  const tyres = steps.recordOf(items, 'tyres', TyresItem);
  return {
    vehicle: steps.recordOf(items, 'vehicle', withTheRest(VehicleItem)),
    tyres: tyres && {
      km: tyres.km,
      photo: tyres.photo || tyres.localFile,
      localFile: tyres.localFile || tyres.photo,
      tyreData: wheelsOf(tyres.tyreData),
    },
    purchase: steps.recordOf(items, 'purchase', withTheRest(PurchaseItem)),
    customer: steps.recordOf(items, 'customer', withTheRest(CustomerItem)),
  };
}
