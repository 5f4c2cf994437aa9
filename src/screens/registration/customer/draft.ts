/*
 * Converts between the wizard's records and the draft that the service stores. Saving and finding
 * both build their draft with `draftOf`, while loading runs the stored items through `recordsOf`,
 * which leaves the tyres step to `firstRecords`. The market's wizard decides on both paths how the
 * mileage photo is handled.
 */
import { deleteListedDraft, getRegistrationDraft, saveRegistrationDraft } from '@/api/registration';
import { anyRecord, anyText, optional, orElse, record, text } from '@/contract/read';
import { type CustomerDraft, type DraftItem } from '@/contract/registration';
import { CustomerVehicle } from '@/contract/vehicles';
import { type DraftId, type Drafts, numberedSteps } from '@/flow/drafts';
import { ownAccountId } from '@/services/session';

import { findDraft } from '../findDraft';
import { acceptedPositions, wheelsOf } from '../tyres/wheels';
import {
  type CustomerRecords,
  type CustomerRecordStore,
  itemsOf,
  noTyres,
  plateText,
} from './customerRecords';
import { type CustomerWizard, type StepName, stepNames } from './markets/types';
import { noPurchase } from './purchaseRecord';
import { signedInCustomer } from './sender';

/**
 * Saving and loading must share this numbering, because a draft stores its open step as a number.
 */
const steps = numberedSteps(stepNames, 0);

/** Loads, saves and deletes a customer's registration drafts on the service. */
export const customerDrafts = (
  wizard: CustomerWizard,
  records: CustomerRecordStore,
): Drafts<StepName, CustomerRecords> => ({
  // A step passed by the caller wins over the one stored in the draft. `??` also lets a passed 0
  // win.
  async load({ id, currentStep }) {
    const data = await getRegistrationDraft(id);
    return {
      records: recordsOf(wizard, data.tyreRegistrationDraftItems),
      step: steps.stepAt(currentStep ?? data.currentStep),
    };
  },
  // `save` reads the store at the moment of the call, whereas `find` works from the records handed
  // to it.
  save: (step, id) => saveRegistrationDraft(draftOf(wizard, records.get(), step, id)),
  find: (step, sent) => findDraft(draftOf(wizard, sent, step)),
  plateOf: ({ tyres }) => tyres?.plateNumber,
  remove: deleteListedDraft,
  saved: () => 'my_registartions_draft.tip',
});

/** Builds the draft to save. `step` is the open step; later steps may already have data. */
export function draftOf(
  wizard: CustomerWizard,
  records: Partial<CustomerRecords>,
  step: StepName,
  draftId?: DraftId,
): CustomerDraft {
  const { id, name, phone } = signedInCustomer();
  // Defaults replace only `undefined`, so a step that was never opened still yields a complete
  // item, with null for the vehicle and the tyre list.
  const { tyres = noTyres(wizard), vehicle = null, items = null } = records;
  const { plateNumber, plateHead, plateEnd, selectedPlateNumber } = tyres;
  const itemData = {
    tyres: {
      ...tyres,
      ...(wizard.tyresCarryMileagePhoto && { mileageImage: tyres.localFile }),
      vehicleBasicInfo: vehicle,
      tyreData: items,
    },
    purchase: records.purchase ?? noPurchase,
    retailer: records.retailer ?? { retailerId: '' },
  };
  // Steps up to the open one are included even when empty, later ones only if they have a record.
  // With `purchase` open, the tyres and purchase items are saved, and the retailer item only if
  // `records.retailer` is set.
  return {
    id: draftId ?? null,
    customerId: id,
    customerName: name,
    operatorId: id,
    operatorType: 'Customer',
    currentStep: steps.numberOf(step),
    type: 'Customer',
    plateNumber,
    plateHead,
    plateEnd,
    ...(step === 'tyres' && { selectedPlateNumber }),
    phone,
    tyreRegistrationDraftItems: stepNames
      .filter((each) => steps.numberOf(each) <= steps.numberOf(step) || records[each])
      .map((each) => ({ accountId: ownAccountId(), ...steps.item(each, itemData[each]) })),
  };
}

const maybeText = optional(text);

/**
 * `draftOf` also writes `tyreData`, but it isn't read back: `firstRecords` rebuilds the items from
 * `allData`.
 */
const TyresItem = record({
  plateNumber: maybeText,
  plateHead: maybeText,
  plateEnd: maybeText,
  selectedPlateNumber: optional(anyRecord),
  milageNumber: maybeText,
  photo: maybeText,
  localFile: maybeText,
  mileageImage: maybeText,
  allData: optional(anyRecord),
  vehicleBasicInfo: optional(record({ data: CustomerVehicle })),
});

const PurchaseItem = record({
  purchaseDate: maybeText,
  date: orElse(text, ''),
  proof: maybeText,
  purchaseUrl: maybeText,
  uploadDate: orElse(text, ''),
  otherComment: orElse(anyText, ''),
  invoiceNumber: maybeText,
  inviteCode: maybeText,
  warranty: maybeText,
  localWarranty: maybeText,
  warrantyUrl: maybeText,
  purchasePrice: maybeText,
});

/** Restores the records from a draft's items. Damaged items are skipped. */
export function recordsOf(wizard: CustomerWizard, items: DraftItem[]): Partial<CustomerRecords> {
  const first = steps.recordOf(items, 'tyres', TyresItem);
  const purchase = steps.recordOf(items, 'purchase', PurchaseItem);
  // One photo address is chosen here and copied to all three fields, which must stay equal.
  const proof = purchase?.purchaseUrl ?? purchase?.proof ?? '';
  return {
    ...(first && firstRecords(wizard, first)),
    purchase: purchase && { ...purchase, proof, purchaseUrl: proof, localFile: proof },
    retailer: steps.recordOf(items, 'retailer', record({ retailerId: text })),
  };
}

function firstRecords(
  wizard: CustomerWizard,
  { vehicleBasicInfo, localFile, mileageImage, ...entered }: ReturnType<typeof TyresItem>,
): Partial<CustomerRecords> {
  // Ignore `photo`: it may be left over from another vehicle.
  const photo = localFile ?? mileageImage ?? '';
  // Later keys win: saved values replace the blank ones, then the photo, plate and wheels replace
  // their raw saved forms. If only `mileageImage` was saved, it fills both `photo` and
  // `localFile`.
  const tyres = {
    ...noTyres(wizard),
    ...entered,
    ...(wizard.tyres.mileagePhoto && { photo, localFile: photo }),
    plateNumber: plateText(wizard, entered.plateNumber),
    allData: wheelsOf(entered.allData),
  };
  // Without an accepted wheel position `items` stays undefined, which `draftOf` saves as null.
  const hasTyres = acceptedPositions(tyres.allData).length > 0;
  return {
    tyres,
    vehicle: vehicleBasicInfo,
    items: hasTyres ? { data: itemsOf(wizard, tyres) } : undefined,
  };
}
