import { type Sent } from './read';
import { type VehicleOnFile as OnFile } from './vehicles';
import { type Role } from './session';
import { type DeviceDetails } from './signIn';

/** Requests around the registration of tyres. Paths stand below `account/{accountId}/`. */

export type { Manufacturer, VehicleCategory } from './vehicles';
export type VehicleOnFile = Sent<OnFile>;

type Id = number | string;

/** An entry of GET `product/patterns` and `product/patterns/blacklist`. */
export interface TyrePattern {
  pattern: string;
  /** Offered before the search. */
  hot?: boolean;
}

/**
 * GET `product/info?productId=` answers one for a serial number, or null for an unknown one.
 * GET `product/get-info-by-dot?dot=` answers a list of them, without `id`, `dot` and `dotWeek`.
 */
export interface Product {
  id?: Id | null;
  dot?: string | null;
  dotWeek?: string | null;
  pattern?: string | null;
  width?: Id | null;
  aspectRatio?: Id | null;
  rimSize?: Id | null;
  articleCode?: string | null;
  articleText?: string | null;
  origin?: string | null;
  plantCode?: string | null;
}

/** POST `program/check`: code 0 says that the tyre belongs to a warranty programme. */
export interface ProgrammeCheck {
  aspect: Id;
  pattern: string;
  rim: Id;
  section: Id;
}

/** A tyre of a registration. */
export interface RegistrationItem {
  initalMileage?: string;
  wheelPostion: string;
  productAspect: Id;
  productDot: string | null;
  productRim: Id;
  productPattern: string;
  productSection: Id;
  /** The serial number. */
  productId: string;
  internalProductId: Id | null;
  serialNumberImage: string;
  articleCode: string;
  dotWeek: string;
  origin: string;
  plantCode: string;
}

/** A truck tyre of a registration: the product of its serial number, as the service knows it. */
export interface TruckTyreItem {
  serialNumber: string;
  productId: string;
  productAspect?: Id | null;
  productDot?: string | null;
  productRim?: Id | null;
  productPattern?: string | null;
  productSection?: Id | null;
  internalProductId?: Id | null;
  articleCode?: string | null;
  articleText?: string | null;
  dotWeek?: string | null;
  origin?: string | null;
  plantCode?: string | null;
  /** The answer of GET `account/tts/{accountId}/programs?productId=`, as it came. */
  ttsProgramTos?: unknown[];
}

/** What every retailer's registration says; the markets add fields of `RegisterTyres`. */
interface Registration<Item> extends DeviceDetails {
  accountId: number;
  customerId: Id | null;
  customerName: string;
  customerVehicleId: Id | null;
  email: string | null;
  city?: string;
  postalCode?: string;
  address?: string;
  registrationItems: Item[];
  operatorId?: Id;
  operatorType: Role;
  phone: string;
  proofOfPurchase?: string;
  /** A moment; of truck tyres a day, "YYYY-MM-DD". */
  purchaseDate: string;
  retailerId: Id;
  retailerName: string;
}

/** POST `retailer/{register,kr/register,jp/register,tw/register}/tyre`. */
export interface RegisterTyres extends Registration<RegistrationItem> {
  plateNumber: string;
  plateHead?: string;
  plateEnd?: string;
  categoryId?: Id | null;
  manufacturerId?: Id | null;
  modelId?: Id | null;
  companyCar?: boolean;
  mileage?: string;
  mileageImage?: string;
  comments?: string;
  inviteCode?: string;
  invoiceNumber?: string;
  readPiiPolicy?: boolean;
  proofOfWarrantyPurchase?: string;
  purchasePrice?: string;
}

/** POST `retailer/tt/register/tyre`. */
export interface RegisterTruckTyres extends Registration<TruckTyreItem> {
  invoiceNumber: string;
}

export interface RegisteredTyres {
  id: Id;
  accountId: Id;
  customerId: Id;
  /** "partial" when some of the tyres only got a warranty plan. */
  acquireProgramType: 'all' | 'partial';
}

/** A step of a draft: the JSON text of the step's record, "null" where there was none. */
export interface DraftItem {
  step: number;
  data: string;
}

/**
 * POST `retailer/tyre/registration/save/draft` answers `{ id }`.
 * GET `retailer/tyre/registration/draft/info?tyreRegistrationDraftId=` gives the draft back.
 * POST `retailer/tyre/registration/draft/delete?tyreRegistrationDraftId=` (from the wizard) and
 * POST `customer/tyre/registration/draft/delete?draftId=` (from the lists) end it.
 */
export interface RegistrationDraft {
  id?: Id | null;
  customerName?: string | null;
  phone?: string | null;
  /** The step that saved it, from 1. */
  currentStep: number;
  retailerId: Id;
  retailerName: string;
  type: 'RETAILER';
  operatorId?: Id;
  operatorType: Role;
  plateNumber: string;
  plateHead?: string;
  plateEnd?: string;
  tyreRegistrationDraftItems: DraftItem[];
}

/** An entry of GET `customer/warrantly/plans?itemId=`. */
export interface WarrantyPlan {
  name: string;
  expireDate: string;
  type?: string;
}

/** POST `campaign/participate`. */
export interface CampaignEntry {
  accountId: Id;
  campaignId: Id;
  participatorId: Id;
  participatorType: 2;
  /** The registration that gives the customer his place; without it, he asks for one himself. */
  registrationItemId?: Id;
}

/** POST `retailer/tyre/registration/record`, `customer/tyre/registration/record`: a serial number that was entered. */
export interface SerialRecord extends DeviceDetails {
  accountId: number;
  customerId?: Id;
  operatorId?: Id;
  operatorType: Role;
  productId: string;
  productAspect: Id;
  productPattern: string;
  productRim: Id;
  productSection: Id;
  retailerId?: Id;
  subAccountRetailerId?: Id;
}
