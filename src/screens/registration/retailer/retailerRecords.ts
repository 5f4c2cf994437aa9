import { type Plate } from '@/components/vehicle/plates';
import { retailerRegistration } from '@/flow/onDevice';
import { createRecords } from '@/flow/records';
import { formatDate } from '@/services/dates';

import { type Purchase } from '../PurchaseForm';
import { type WheelMap } from '../tyres/types';
import { emptyWheels } from '../tyres/wheels';
import { type Consent, type RetailerWizard } from './markets/types';

type Id = string | number;

export interface VehicleRecord extends Plate {
  /** The vehicle is on file, so its facts can't be changed here. */
  hasData: boolean;
  categoryId?: Id | null;
  category?: string | null;
  /** The manufacturer. */
  brandId?: Id | null;
  brand?: string | null;
  modelId?: Id | null;
  model?: string | null;
  companyCar?: boolean;
}

export interface TyresRecord {
  km: string;
  /** The address of the mileage's photo, under both of its names. */
  photo: string;
  localFile: string;
  tyreData: WheelMap;
}

export interface PurchaseRecord {
  /** The day at noon, so that it is the same day in all the time zones around. */
  purchaseDate?: string;
  /** The same day as DD/MM/YYYY and as YYYY-MM-DD. */
  date: string;
  uploadDate: string;
  /** The address of the proof's photo, under both of its names. */
  proof: string;
  uploadUrl: string;
  otherComment: string;
  inviteCode?: string;
  invoiceNumber?: string;
  warranty?: string;
  warrantyUrl?: string;
  purchasePrice?: string;
}

export interface CustomerRecord {
  name: string;
  /** Without the dialling code. */
  phone: string;
  postalCode: string;
  city: string;
  address: string;
  /** The boxes that the customer has ticked, and whether those are all that a registration needs. */
  consents?: Consent[];
  checkStatus?: boolean;
  /** Comes from the vehicle on file. */
  hasData: boolean;
  /** Which of the facts came from there, once others may have been added. */
  locked?: CustomerFact[];
  customerId?: Id | null;
  customerVehiclesId?: Id | null;
  email?: string | null;
}

export const customerFacts = ['name', 'phone', 'postalCode', 'city', 'address'] as const;
export type CustomerFact = (typeof customerFacts)[number];

/** What is on file about an owner can't be changed at the counter: it is sent under his id. */
export const factsOnFile = (customer: CustomerRecord): CustomerFact[] =>
  customer.locked ??
  // Drafts of earlier versions hold the owner's id without `hasData`.
  (customer.hasData || customer.customerId ? customerFacts.filter((fact) => customer[fact]) : []);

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

/** The record names the day and the photo several times, for all who read it. */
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
