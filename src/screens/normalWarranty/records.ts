import { type Plate } from '@/components/vehicle/plates';
import { type VehicleFacts } from '@/contract/vehicles';
import { createRecords, type Records } from '@/flow/records';
import { type Frame } from '@/flow/StepPage';
import { market } from '@/services/markets';

import { type CaseTyre } from './caseTyre';

export interface Customer {
  customerName?: string;
  /** 1 a man, 2 a woman. */
  gender?: number;
  phone?: string;
  email?: string;
  address?: string;
}

/** Whose tyres they are, and from which vehicle. */
export interface Owner extends Plate, Omit<VehicleFacts, 'companyCar'>, Customer {
  mileage?: string;
}

interface WarrantyState {
  owner: Owner;
  /** What the look-up of this plate has filled in. */
  found: { plate: string; facts: Partial<Owner> };
  /** The tyres were never driven. The tick counts from the moment the first step is left with it. */
  zeroMileage: { ticked: boolean; counts: boolean };
  tyres: readonly CaseTyre[];
}

export type WarrantyRecords = Records<WarrantyState>;

/** In memory only: the case lives as long as its wizard. */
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

/** Changes a tyre as it is by then; one that has been deleted stays so. */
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

/** Whether the market asks for this, besides plate and mobile number. */
export function asksFor(field: MarketField): boolean {
  const { vehicleFields = [], customerFields = [] } = market().normalWarranty ?? {};
  return [...vehicleFields, ...customerFields].includes(field);
}

type MarketField =
  'category' | 'manufacturer' | 'model' | 'mileage' | 'name' | 'gender' | 'email' | 'address';

/** The service knows a gender by Taiwan's words, wherever the case is filed. */
export const genderName = (gender = 0) => market('TW').genderNames?.[gender - 1];
