import { type DeviceDetails } from './device';
import {
  anyText,
  flag,
  type Id,
  id,
  list,
  number,
  optional,
  orElse,
  type Read,
  record,
  text,
  timestamp,
  withTheRest,
} from './read';

/** Registered tyres, and filing cases for them. Paths are relative to `account/{accountId}/`. */

/** The status of a registered tyre. The service may send other numbers too. */
export enum RegistrationItemStatus {
  ACTIVE = 1,
  CASE_FILED = 2,
  EXPIRED = 3,
  /** TW: the registration is waiting for a manual review. */
  IN_REVIEW = 4,
  REVIEW_FAILED = 5,
  /** TW: shown to retailers as failed, and to owners as still in review. */
  REVIEW_REFERRED = 6,
  DISCARD = 7,
  UNKNOWN = 999,
}

/** JP: whether a case of this programme type covers all tyres of the registration. */
export const coversAllTyres = (type?: string | null) => type === '60D' || type === '90D';

/** A warranty programme that applies to a tyre. */
export const TyreProgramme = record({
  id: optional(id),
  /** The id of the `CaseType`. */
  programId: optional(id),
  name: orElse(anyText, ''),
  type: optional(text),
  expiredAt: optional(timestamp),
  expired: optional(flag),
  /** 3 and 7 mean that the programme can no longer be used. */
  status: optional(number),
});
export type TyreProgramme = Read<typeof TyreProgramme>;

/**
 * An entry of GET `program/list?type=case_type` and
 * `program/jp/list?type=case_type&registrationId=`.
 */
export const CaseType = record({
  id,
  name: orElse(anyText, ''),
  type: optional(text),
  description: optional(text),
  imageUrl: optional(text),
});
export type CaseType = Read<typeof CaseType>;

/** The store's contact details, shown on a case's page. */
export const RetailerContact = record({
  name: optional(text),
  displayName: optional(text),
  address1: optional(text),
  city: optional(text),
  postalCode: optional(text),
  telPhone: optional(text),
  ralloMobile: optional(text),
});
export type RetailerContact = Read<typeof RetailerContact>;

/** The store at which a tyre was registered or a case is filed. */
export const CaseRetailer = record({
  id,
  /** The dealer number. */
  retailerId: optional(text),
  ...RetailerContact.fields,
});
export type CaseRetailer = Read<typeof CaseRetailer>;

/** The tyre fields that lists and cases have in common. */
export const tyreFields = {
  /** The serial number. */
  productId: optional(text),
  internalProductId: optional(id),
  productDot: optional(text),
  dotWeek: optional(text),
  productPattern: optional(text),
  productSection: optional(text),
  productAspect: optional(text),
  productRim: optional(text),
  /** 1 front left, 2 rear left, 3 front right, 4 rear right. */
  wheelPostion: optional(number),
};

/** A registered tyre, as the `items` endpoints return it. */
export const RegisteredTyre = record({
  ...tyreFields,
  id,
  /** A `RegistrationItemStatus`. */
  status: orElse(number, RegistrationItemStatus.UNKNOWN),
  programs: list(TyreProgramme),
  plateNumber: optional(text),
  invoiceNumber: optional(text),
  initalMileage: optional(text),
  brandName: optional(text),
  customerId: optional(id),
  customerTyreRegistrationId: optional(id),
  operatorId: optional(id),
  operatorType: optional(text),
  retailerId: optional(id),
  retailer: optional(CaseRetailer),
});
export type RegisteredTyre = Read<typeof RegisteredTyre>;

/**
 * A row of POST `customer/[kr/]tyre/registration/vehicles`, where `id` is the vehicle's, and of
 * `customer/tyre/registrations`, where it is the registration's.
 */
export const PlateRow = withTheRest(
  record({
    id,
    plateNumber: orElse(anyText, ''),
    categoryName: optional(text),
    manufacturerName: optional(text),
  }),
);
export type PlateRow = Read<typeof PlateRow>;

/** The response to filing a case. Filing for several tyres at once returns a list of these. */
export const FiledCase = record({
  id: optional(id),
  caseNumber: text,
  /** The deadline for a retailer to validate the case. */
  expiresAt: optional(timestamp),
  customerId: optional(id),
  registrationId: optional(id),
  registrationItemId: optional(id),
});
export type FiledCase = Read<typeof FiledCase>;

/** The fields common to all requests that file a case. */
export interface FilingRequest extends DeviceDetails {
  accountId: number;
  customerId?: Id;
  /** The user who registered the tyre, not the one who files the case. */
  operatorId?: Id;
  operatorType?: string;
  registrationId?: Id;
  /** The retailer who will validate the case. */
  retailerId?: Id;
}

/**
 * POST `retailer/[kr/]file/case` and `customer/[kr/]file/case`. `retailer/jp/file/case` and
 * `customer/jp/file/case` take a list of these and make one case of it.
 */
export interface FileCaseRequest extends FilingRequest {
  registrationItemId: Id;
  status?: number;
  /** JP. An owner's case for a single tyre sends only `programeName`. */
  programId?: Id;
  programeName?: string | null;
}

/** POST `retailer/case/file_multiple` and `customer/case/file_multiple`: a case on each tyre. */
export interface FileCasesRequest extends FilingRequest {
  registrationItemIds: Id[];
}
