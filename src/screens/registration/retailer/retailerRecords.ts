import { type Plate } from '@/components/vehicle/plates';
import { retailerRegistration } from '@/flow/onDevice';
import { createRecords } from '@/flow/records';
import { formatDate } from '@/services/dates';
import { bareMobile } from '@/services/formats';
import { type Market } from '@/services/markets';

import { type Purchase } from '../PurchaseForm';
import { type WheelMap } from '../tyres/types';
import { emptyWheels } from '../tyres/wheels';
import { type Consent, type RetailerWizard } from './markets/types';

type Id = string | number;

export interface VehicleRecord extends Plate {
  /** Whether the vehicle is on file. */
  hasData: boolean;
  /** The facts that are on file, which the retailer can't change. */
  locked?: VehicleFact[];
  categoryId?: Id | null;
  category?: string | null;
  /** The manufacturer. */
  brandId?: Id | null;
  brand?: string | null;
  modelId?: Id | null;
  model?: string | null;
  companyCar?: boolean;
}

export const vehicleFacts = ['categoryId', 'brandId', 'modelId'] as const;
type VehicleFact = (typeof vehicleFacts)[number];

/** Drafts saved by earlier app versions have no list of what is on file. */
export const vehicleFactsOnFile = (vehicle: VehicleRecord): readonly VehicleFact[] =>
  vehicle.hasData ? (vehicle.locked ?? vehicleFacts.filter((fact) => vehicle[fact])) : [];

export interface TyresRecord {
  km: string;
  /** URL of the mileage photo. `localFile` has the same value. */
  photo: string;
  localFile: string;
  tyreData: WheelMap;
}

export interface PurchaseRecord {
  /** Set to noon, so that the date is the same in nearby time zones. */
  purchaseDate?: string;
  /** The purchase date as DD/MM/YYYY. `uploadDate` is the same date as YYYY-MM-DD. */
  date: string;
  uploadDate: string;
  /** URL of the proof of purchase photo. `uploadUrl` has the same value. */
  proof: string;
  uploadUrl: string;
  otherComment: string;
  inviteCode?: string;
  invoiceNumber?: string;
  warranty?: string;
  warrantyUrl?: string;
  purchasePrice?: string;
}

/** All of it belongs to one customer, and goes with them when another number is entered. */
interface Customer {
  name: string;
  /** Without the dialling code. */
  phone: string;
  postalCode: string;
  city: string;
  address: string;
  /** The ticked consents. `checkStatus` is true if they include all the required ones. */
  consents?: Consent[];
  checkStatus?: boolean;
  /** Whether the customer came from the plate look-up. */
  hasData: boolean;
  /** The fields that came from the look-up. Set on the first edit, to tell them from typed ones. */
  locked?: CustomerFact[];
  customerId?: Id | null;
  customerVehiclesId?: Id | null;
  email?: string | null;
}

export interface CustomerRecord extends Customer {
  /** The owner on file while another number is entered, or else what was entered with that one. */
  other?: Customer;
}

export const customerFacts = ['name', 'phone', 'postalCode', 'city', 'address'] as const;
export type CustomerFact = (typeof customerFacts)[number];

/**
 * The customer's fields that are on file. The retailer can't change them, because the registration
 * is sent with that customer's id.
 */
export function factsOnFile({ hasData, locked, ...customer }: Customer) {
  const facts = locked ?? (hasData ? customerFacts.filter((fact) => customer[fact]) : []);
  // Drafts saved by earlier app versions may have another customer's number under the owner's
  // locked name.
  return facts.includes('phone') ? facts : [];
}

/**
 * Enters a mobile number. The service identifies customers by it, so any other number than the
 * owner's is another customer. Both are kept, since a number is typed digit by digit.
 */
export function withPhone(
  { other, ...customer }: CustomerRecord,
  phone: string,
  market: Market,
): CustomerRecord {
  const locked = factsOnFile(customer);
  const isOwner = locked.length > 0;
  const owner = isOwner ? customer : other;
  const isOwnersNumber =
    owner !== undefined && bareMobile(phone, market) === bareMobile(owner.phone, market);
  return isOwner === isOwnersNumber
    ? { ...customer, locked, phone, other }
    : { ...(other ?? noCustomer), phone, other: customer };
}

export interface RetailerRecords {
  vehicle: VehicleRecord;
  tyres: TyresRecord;
  purchase: PurchaseRecord;
  customer: CustomerRecord;
}

export const retailerRecords = ({ tyresRecord }: Pick<RetailerWizard, 'tyresRecord'>) =>
  createRecords<RetailerRecords>({
    empty: {
      vehicle: noVehicle,
      tyres: { km: '', photo: '', localFile: '', tyreData: emptyWheels() },
      purchase: noPurchase,
      customer: noCustomer,
    },
    kept: {
      ...retailerRegistration,
      keys: { ...retailerRegistration.keys, tyres: retailerRegistration.keys[tyresRecord] },
    },
  });

export type RetailerRecordStore = ReturnType<typeof retailerRecords>;

export const noVehicle: VehicleRecord = { hasData: false, plateNumber: '' };

export const noPurchase: PurchaseRecord = {
  date: '',
  uploadDate: '',
  proof: '',
  uploadUrl: '',
  otherComment: '',
};

/** Returns the record with the changes applied and the copies of the date and photo URL updated. */
export function purchaseWith(purchase: PurchaseRecord, changes: Partial<Purchase>): PurchaseRecord {
  const { purchaseDate, proof, ...others } = { ...purchase, ...changes };
  return {
    ...others,
    purchaseDate,
    date: formatDate(purchaseDate, 'day/mon/year'),
    uploadDate: formatDate(purchaseDate, 'year-mon-day'),
    proof,
    uploadUrl: proof,
  };
}

export const noCustomer: CustomerRecord = {
  name: '',
  phone: '',
  postalCode: '',
  city: '',
  address: '',
  hasData: false,
};
