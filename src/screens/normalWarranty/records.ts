import { type Plate } from '@/components/vehicle/plates';
import { type VehicleFacts } from '@/contract/vehicles';
import { createRecords, type Records } from '@/flow/records';
import { type Frame } from '@/flow/StepPage';
import { bareMobile, isEmail } from '@/services/formats';
import { market } from '@/services/markets';
import { sameId } from '@/services/sameId';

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

/** The plate that was looked up, and what is on file for it. */
interface Found {
  plate: string;
  vehicle: Partial<Owner>;
  customer: Customer;
}

interface WarrantyState {
  /** What the retailer entered. The form shows `ownerOf`. */
  owner: Owner;
  found: Found;
  /** `ticked` is the checkbox. `counts` is its value when the owner step was last completed. */
  zeroMileage: { ticked: boolean; counts: boolean };
  /** Includes the registered tyres of earlier plates. The case has `tyresOf` its plate. */
  tyres: readonly CaseTyre[];
}

export type WarrantyRecords = Records<WarrantyState>;

/** Creates the wizard's state. It is in memory only and is lost when the wizard closes. */
export const createWarrantyRecords = (): WarrantyRecords =>
  createRecords<WarrantyState>({
    empty: {
      owner: { plateNumber: '' },
      found: { plate: '', vehicle: {}, customer: {} },
      zeroMileage: { ticked: false, counts: false },
      tyres: [],
    },
  });

export interface StepProps {
  records: WarrantyRecords;
  frame: Frame;
  onDone: () => unknown;
}

/**
 * The owner as the form shows it: what is on file for the plate, and what the retailer entered. The
 * entries are kept, so that they return if the plate turns out to be wrong.
 */
export function ownerOf(entered: Owner, found: Found): Owner {
  const onFile = factsOnFile(entered, found);
  const { manufacturerId, phone, email } = onFile;
  const otherMake = manufacturerId && !sameId(manufacturerId, entered.manufacturerId);
  return {
    ...entered,
    ...(otherMake && { modelId: undefined, modelName: undefined }),
    ...onFile,
    phone: entered.phone ?? phone,
    email: isOnFile(onFile, 'email') ? email : (entered.email ?? email),
  };
}

/** Whether it is the number of the owner on file. Any other one is another customer's. */
export const isForOwner = ({ phone }: Owner, { customer }: Found): boolean =>
  customer.phone !== undefined &&
  bareMobile(phone ?? customer.phone) === bareMobile(customer.phone);

export const factsOnFile = (entered: Owner, found: Found): Partial<Owner> =>
  isForOwner(entered, found) ? { ...found.vehicle, ...found.customer } : found.vehicle;

/** Whether the value is on file, which locks its field. An invalid e-mail address stays editable. */
export const isOnFile = (onFile: Partial<Owner>, fact: keyof Owner): boolean =>
  fact === 'email' ? isEmail(onFile.email ?? '') : fact !== 'phone' && fact in onFile;

/** Returns the typed tyres, and the registered ones if they are of this plate. */
export const tyresOf = (tyres: readonly CaseTyre[], plate?: string) =>
  tyres.filter((tyre) => tyre.plate === undefined || tyre.plate === plate);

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

/** The fields that a market's form can have, and the value that each shows. */
const marketFields = {
  category: 'categoryName',
  manufacturer: 'manufacturerName',
  model: 'modelName',
  mileage: 'mileage',
  name: 'customerName',
  gender: 'gender',
  email: 'email',
  address: 'address',
} as const;

type MarketField = keyof typeof marketFields;

/** Whether the market's form has this field. Plate and mobile number are always shown. */
export function asksFor(field: MarketField): boolean {
  const { vehicleFields = [], customerFields = [] } = market().normalWarranty ?? {};
  return [...vehicleFields, ...customerFields].includes(field);
}

/** What the market's form shows, besides the plate. */
export const shownFacts = () => [
  'phone' as const,
  ...(Object.keys(marketFields) as MarketField[])
    .filter(asksFor)
    .map((field) => marketFields[field]),
];

/** The service expects Taiwan's gender names in every market. */
export const genderName = (gender = 0) => market('TW').genderNames?.[gender - 1];
