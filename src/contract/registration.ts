import { type DeviceDetails } from './device';
import {
  flag,
  type Id,
  id,
  list,
  number,
  oneOf,
  optional,
  orElse,
  type Read,
  record,
  text,
  timestamp,
} from './read';
import { type Role } from './session';

/** Tyre registration requests. Paths are relative to `account/{accountId}/`. */

/** An entry of GET `product/patterns` and `product/patterns/blacklist`. */
export const TyrePattern = record({
  pattern: text,
  /** A popular pattern, listed before the user searches. */
  hot: optional(flag),
});
export type TyrePattern = Read<typeof TyrePattern>;

/**
 * GET `product/info?productId=` returns one product, or null for an unknown serial number.
 * GET `product/get-info-by-dot?dot=` returns a list, without `id`, `dot` and `dotWeek`.
 */
export const Product = record({
  id: optional(id),
  dot: optional(text),
  dotWeek: optional(text),
  pattern: optional(text),
  width: optional(id),
  aspectRatio: optional(id),
  rimSize: optional(id),
  articleCode: optional(text),
  articleText: optional(text),
  origin: optional(text),
  plantCode: optional(text),
});
export type Product = Read<typeof Product>;

/** POST `program/check`. Code 0 means that the tyre belongs to a warranty programme. */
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
  productId: string | null;
  internalProductId: Id | null;
  serialNumberImage: string;
  articleCode: string;
  dotWeek: string;
  origin: string;
  plantCode: string;
}

/** A truck tyre of a registration, with the product data found for its serial number. */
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
  /** The unchanged response of GET `account/tts/{accountId}/programs?productId=`. */
  ttsProgramTos?: unknown[];
}

/** The fields common to all registrations by a retailer. Markets add those of `RegisterTyres`. */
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
  /** A date and time. For truck tyres only the date, as "YYYY-MM-DD". */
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

type OfSerial = 'productId' | 'productDot' | 'internalProductId';

/** A tyre registered by its owner. JP omits the serial number fields; KR adds a mileage photo. */
export interface OwnItem
  extends Omit<RegistrationItem, OfSerial>, Partial<Pick<RegistrationItem, OfSerial>> {
  mileageImage?: string;
}

/** The fields common to all registrations by a customer. */
interface OwnRegistration<Item> extends DeviceDetails {
  accountId: number;
  customerId: Id;
  customerName?: string;
  email?: string;
  phone?: string;
  operatorId: Id;
  operatorType: 'CUSTOMER';
  registrationItems: Item[];
  proofOfPurchase?: string;
  invoiceNumber?: string;
  /** The retailer's `id`, not the dealer code. */
  retailerId: Id;
  retailerName: string;
}

/** POST `customer/{register,kr/register,jp/register,tw/register}/tyre`. */
export interface RegisterOwnTyres extends OwnRegistration<OwnItem> {
  customerVehicleId: Id;
  plateNumber: string;
  plateHead?: string;
  plateEnd?: string;
  categoryId?: Id;
  categroyText?: string;
  manufacturerId?: Id;
  manufacturerText?: string;
  modelId?: Id;
  modelText?: string;
  mileage?: string;
  mileageImage?: string;
  purchaseDate: string;
  comments?: string;
  inviteCode?: string;
  proofOfWarrantyPurchase?: string;
  purchasePrice?: string;
}

/** POST `customer/tt/register/tyre`. */
export interface RegisterOwnTruckTyres extends OwnRegistration<TruckTyreItem> {
  purchaseDate?: string;
  /** True if the dealer is in the programme. Any other dealer is sent with id 0 and a city. */
  selectRetailer: boolean;
  retailerCity: string;
}

/** The response to a registration. A successful one may lack all of these fields. */
export const RegisteredTyres = record({
  id: optional(id),
  accountId: optional(id),
  customerId: optional(id),
  /** "partial" if only some of the tyres got a warranty plan. */
  acquireProgramType: optional(oneOf('all', 'partial')),
});
export type RegisteredTyres = Read<typeof RegisteredTyres>;

/** One step of a draft. `data` is the step's record as JSON, or "null" if it had none. */
export const DraftItem = record({ step: number, data: text });
export type DraftItem = Read<typeof DraftItem>;

/**
 * POST `retailer/tyre/registration/save/draft` returns `{ id }`.
 * GET `retailer/tyre/registration/draft/info?tyreRegistrationDraftId=` returns the draft.
 * POST `retailer/tyre/registration/draft/delete?tyreRegistrationDraftId=` (from the wizard) and
 * POST `customer/tyre/registration/draft/delete?draftId=` (from the lists) delete it.
 */
export interface RegistrationDraft {
  id?: Id | null;
  customerName?: string | null;
  phone?: string | null;
  /** The step at which the draft was saved, counted from 1. */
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

/** POST `customer/tyre/registration/save/draft`. The customer's `draft/info` returns it. */
export interface CustomerDraft {
  id: Id | null;
  customerId: Id;
  customerName?: string;
  phone?: string;
  operatorId: Id;
  operatorType: 'Customer';
  type: 'Customer';
  /** The step at which the draft was saved, counted from 0. */
  currentStep: number;
  plateNumber: string;
  plateHead?: string;
  plateEnd?: string;
  /** IN: the vehicle, as an option of its picker. */
  selectedPlateNumber?: object;
  tyreRegistrationDraftItems: (DraftItem & { accountId: number })[];
}

/** The fields that a wizard reads from a saved draft. */
export const SavedDraft = record({
  currentStep: optional(number),
  id: optional(id),
  /** Who saved it: a store's retailer and employees share their drafts. */
  operatorId: optional(id),
  tyreRegistrationDraftItems: list(DraftItem),
});
export type SavedDraft = Read<typeof SavedDraft>;

/** A row of POST `retailer/tyre/registration/drafts` and `customer/tyre/registration/drafts`. */
export const DraftRow = record({
  id,
  currentStep: optional(number),
  plateNumber: optional(text),
  customerName: optional(text),
  phone: optional(text),
});
export type DraftRow = Read<typeof DraftRow>;

/** An entry of GET `customer/warrantly/plans?itemId=`. */
export const WarrantyPlan = record({
  name: orElse(text, ''),
  expireDate: optional(timestamp),
  type: optional(text),
});
export type WarrantyPlan = Read<typeof WarrantyPlan>;

/** POST `{retailer,customer}/tyre/registration/record`: a serial number that a user entered. */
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
