import { type Plate } from '@/components/vehicle/plates';
import { type VehicleFacts } from '@/contract/vehicles';
import { createRecords, type Records } from '@/flow/records';
import { type Frame } from '@/flow/StepPage';
import { market } from '@/services/markets';

import { type CaseTyre } from './caseTyre';

export interface Customer {
  customerName?: string;
  /** 1 is male, 2 is female. */
  gender?: number;
  phone?: string;
  email?: string;
  address?: string;
}

/** The customer and their vehicle. */
export interface Owner extends Plate, Omit<VehicleFacts, 'companyCar'>, Customer {
  mileage?: string;
}

interface WarrantyState {
  owner: Owner;
  /** The plate that was looked up, and the fields that the look-up filled in. */
  found: { plate: string; facts: Partial<Owner> };
  /** `ticked` is the checkbox. `counts` is its value when the owner step was last completed. */
  zeroMileage: { ticked: boolean; counts: boolean };
  tyres: readonly CaseTyre[];
}

export type WarrantyRecords = Records<WarrantyState>;

/** Creates the wizard's state. It is in memory only and is lost when the wizard closes. */
export const createWarrantyRecords = (): WarrantyRecords =>
  createRecords<WarrantyState>({
    empty: {
      owner: { plateNumber: '' },
      found: { plate: '', facts: {} },
      zeroMileage: { ticked: false, counts: false },
      tyres: [],
    },
  });

export interface StepProps {
  records: WarrantyRecords;
  frame: Frame;
  onDone: () => unknown;
}

/** Updates a tyre from its latest state. Does nothing if the tyre has been deleted. */
export const changeTyre = (
  records: WarrantyRecords,
  key: number,
  change: (tyre: CaseTyre) => Partial<CaseTyre>,
) =>
  records.change({
    tyres: records
      .read('tyres')
      .map((tyre) => (tyre.key === key ? { ...tyre, ...change(tyre) } : tyre)),
  });

/** Whether the market's form has this field. Plate and mobile number are always shown. */
export function asksFor(field: MarketField): boolean {
  const { vehicleFields = [], customerFields = [] } = market().normalWarranty ?? {};
  return [...vehicleFields, ...customerFields].includes(field);
}

type MarketField =
  'category' | 'manufacturer' | 'model' | 'mileage' | 'name' | 'gender' | 'email' | 'address';

/** The service expects Taiwan's gender names in every market. */
export const genderName = (gender = 0) => market('TW').genderNames?.[gender - 1];
