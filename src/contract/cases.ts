import { RegisteredTyre, RetailerContact, tyreFields } from './filing';
import {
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
} from './read';

/** Warranty cases that have been filed. Paths are relative to `account/{accountId}/`. */

/** The labels of these statuses are in "my_cases.case_status". */
export enum CaseStatus {
  /** Filed; a retailer has yet to validate it. */
  PENDING_TO_SUBMIT = 1,
  IN_PROGRESS = 2,
  PAID = 3,
  REJECTED = 4,
  EXPIRED = 5,
  COMPLETED = 6,
  WITHDRAWN = 7,
  DELETED = 8,
  PENDING_APPROVAL = 9,
  APPROVED = 10,
  APPROVAL_REJECTED = 11,
  UNKNOWN = 999,
}

const { programs, invoiceNumber, brandName } = RegisteredTyre.fields;

/** A case in a list. Its tyre may have no id. */
export const CustomerCase = record({
  id,
  /** Eight digits. Also the content of the case's QR code. */
  caseNumber: text,
  ochComplaintNumber: optional(text),
  /** Two `CaseStatus` values: the one shown to the retailer, and the one shown to the owner. */
  status: orElse(number, CaseStatus.UNKNOWN),
  statusInCustomerView: orElse(number, CaseStatus.UNKNOWN),
  createdAt: optional(timestamp),
  expiresAt: optional(timestamp),
  plateNumber: optional(text),
  customerId: optional(id),
  customerName: optional(text),
  phone: optional(text),
  program: optional(record({ id: optional(id), type: optional(text) })),
  registrationItem: optional(record({ ...tyreFields, programs, invoiceNumber, brandName })),
});
export type CustomerCase = Read<typeof CustomerCase>;

/** The status filter for "all" in a retailer's list. An owner's list sends null instead. */
export const anyStatus = -1;

/** The body of POST `retailer/jp/case/list`. Other markets send the filter in the query string. */
export interface StoreCaseFilter {
  retailerId?: Id;
  /** A `CaseStatus`, or `anyStatus`. */
  status: number;
  plateNumber: string;
  productType?: 'PLT';
}

const progress = {
  status: optional(number),
  createdAt: optional(timestamp),
  /** The approver's comment. */
  ochComment: optional(text),
};

const commonFields = { ...progress, plateNumber: optional(text), phone: optional(text) };

/** The single entry of GET `retailer/case/details?caseNumber=`, as the details page reads it. */
export const CaseDetails = record({
  ...commonFields,
  ...tyreFields,
  name: optional(text),
  customerCaseEvidences: list(
    record({
      programId: optional(id),
      /** The `orderIndex` of the rule that the photo belongs to. */
      orderIndex: optional(number),
      imageUrl: optional(text),
      /** IN: tread wear in per cent. */
      wornRate: optional(number),
    }),
  ),
});
export type CaseDetails = Read<typeof CaseDetails>;

/** An entry of GET `retailer/jp/case/details?caseNumber=`: the case, with one of its tyres. */
export const CaseOfTyre = record({
  ...commonFields,
  customerName: optional(text),
  expiresAt: optional(timestamp),
  /** The service may put the case's status, dates and comment here instead. */
  registrationItem: orElse(
    record({ ...tyreFields, ...progress, validPeriod: optional(timestamp) }),
    {},
  ),
});
export type CaseOfTyre = Read<typeof CaseOfTyre>;

/** The fields that a scan needs, from either of the two details responses above. */
export const ScannedCase = record({
  ...commonFields,
  customerName: optional(text),
  program: CustomerCase.fields.program,
});
export type ScannedCase = Read<typeof ScannedCase>;

/** A case matches `status` or any of `statusArr`. With null and an empty array, all cases match. */
export interface OwnerStatusFilter {
  status: number | null;
  statusArr: number[];
}

/** The body of POST `customer/tyre/case/vehicles` and `customer/tyre/cases`. */
export interface OwnerCaseFilter extends OwnerStatusFilter {
  customerId?: Id;
  customerVehicleId?: Id;
  /** IN: passenger tyres or truck tyres. */
  productType?: 'PLT' | 'TT';
}

/** GET `customer/tyre/case/detail?caseId=`. */
export const OwnerCaseDetails = record({
  caseNumber: text,
  statusInCustomerView: optional(number),
  ochComplaintNumber: optional(text),
  createdAt: optional(timestamp),
  expiresAt: optional(timestamp),
  vehicle: optional(record({ plateNumber: optional(text) })),
  operatorType: optional(text),
  retailerSubAccount: optional(record({ name: optional(text), displayName: optional(text) })),
  registrationItem: orElse(record(tyreFields), {}),
  retailer: optional(RetailerContact),
});
export type OwnerCaseDetails = Read<typeof OwnerCaseDetails>;
