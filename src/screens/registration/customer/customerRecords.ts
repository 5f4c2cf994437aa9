import { type Plate } from '@/components/vehicle/plates';
import { type OwnItem } from '@/contract/registration';
import { type CustomerVehicle } from '@/contract/vehicles';
import { customerRegistration } from '@/flow/onDevice';
import { createRecords } from '@/flow/records';
import { sameId } from '@/services/sameId';

import { type WheelMap } from '../tyres/types';
import { emptyWheels, registrationItems } from '../tyres/wheels';
import { type CustomerWizard } from './markets/types';
import { noPurchase, type PurchaseRecord } from './purchaseRecord';

/** The values of the tyres step. Which fields are present depends on the market. */
export interface TyresRecord extends Plate {
  selectedPlateNumber?: object;
  milageNumber?: string;
  /** URL of the mileage photo. `localFile` has the same value. */
  photo?: string;
  localFile?: string;
  allData: WheelMap;
}

export interface CustomerRecords {
  vehicle: { data?: CustomerVehicle };
  tyres: TyresRecord;
  /**
   * The tyres in request format, set when the step is completed. Saved in drafts for other clients.
   */
  items: { data: OwnItem[] };
  purchase: PurchaseRecord;
  /** The dealer code. */
  retailer: { retailerId: string };
}

export const customerRecords = (wizard: CustomerWizard) =>
  createRecords<CustomerRecords>({
    empty: {
      vehicle: {},
      tyres: noTyres(wizard),
      items: { data: [] },
      purchase: noPurchase,
      retailer: { retailerId: '' },
    },
    kept: customerRegistration,
  });

export type CustomerRecordStore = ReturnType<typeof customerRecords>;

export const noTyres = ({ tyres }: CustomerWizard): TyresRecord => ({
  plateNumber: '',
  ...(tyres.mileage !== 'none' && { milageNumber: '' }),
  ...(tyres.mileagePhoto && { photo: '', localFile: '' }),
  allData: emptyWheels(),
});

export const plateText = ({ vehicle }: CustomerWizard, plateNumber = '') =>
  vehicle.keepsBlanks ? plateNumber : plateNumber.replace(/\s/g, '');

/**
 * Finds the chosen vehicle among the customer's own, by its plate: since the draft was saved, it may
 * have been deleted and added again. If its plate was changed instead, it is found by id.
 */
export function findChosen(
  wizard: CustomerWizard,
  { vehicle, tyres }: Pick<CustomerRecords, 'vehicle' | 'tyres'>,
  own: readonly CustomerVehicle[],
): CustomerVehicle | undefined {
  const isChosen = ({ id }: CustomerVehicle) => sameId(vehicle.data?.id, id);
  const withPlate = own.filter(
    ({ plateNumber }) => plateNumber && plateText(wizard, plateNumber) === tyres.plateNumber,
  );
  return withPlate.find(isChosen) ?? withPlate.at(0) ?? own.find(isChosen);
}

/** Stores the selected vehicle. Clears the tyres if they were entered for a different one. */
export function takeVehicle(
  wizard: CustomerWizard,
  records: CustomerRecordStore,
  vehicle: CustomerVehicle,
) {
  const { plateParts, searchable, keepsMileage } = wizard.vehicle;
  const { id, plateNumber, plateHead, plateEnd } = vehicle;
  const before = records.read('tyres');
  const chosen = { vehicle: records.read('vehicle'), tyres: before };
  const same = findChosen(wizard, chosen, [vehicle]) !== undefined;
  const fresh = { ...noTyres(wizard), ...(keepsMileage && { milageNumber: before.milageNumber }) };
  records.change({
    vehicle: { data: vehicle },
    tyres: {
      ...(same ? before : fresh),
      plateNumber: plateText(wizard, plateNumber),
      ...(plateParts && { plateHead, plateEnd }),
      ...(searchable && { selectedPlateNumber: { key: id, value: plateNumber, ...vehicle } }),
    },
    ...(!same && { items: undefined }),
  });
}

/** The accepted tyres in the market's request format. */
export const itemsOf = (
  { tyres: step, tyresCarryMileagePhoto }: CustomerWizard,
  { allData, milageNumber, localFile }: TyresRecord,
): OwnItem[] =>
  registrationItems(allData, milageNumber).map(
    ({ initalMileage, productId, productDot, internalProductId, ...tyre }) => ({
      ...tyre,
      ...(step.mileage !== 'none' && { initalMileage }),
      ...(step.entry.serial !== 'none' && { productId, productDot, internalProductId }),
      ...(tyresCarryMileagePhoto && { mileageImage: localFile }),
    }),
  );
