import { RegisteredTyre, RetailerContact, tyreFields } from './filing';
import {
  id,
  type Id,
  list,
  number,
  optional,
  orElse,
  type Read,
  record,
  text,
  timestamp,
} from './read';

/** Warranty cases once they are filed. Paths stand below `account/{accountId}/`. */

/** Its words are the entries of "my_cases.case_status". */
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

/** A case as the lists have it. Its tyre need not have an id. */
export const CustomerCase = record({
  id,
  /** Eight digits; what the case's QR code says. */
  caseNumber: text,
  ochComplaintNumber: optional(text),
  /** A `CaseStatus`, as the retailer sees it and as the owner does. */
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

/** What a retailer's list sends for "all"; an owner's sends null. */
export const anyStatus = -1;

/** The body of POST `retailer/jp/case/list`. Elsewhere the filter stands in the address. */
export interface StoreCaseFilter {
  retailerId?: Id;
  /** A `CaseStatus`, or `anyStatus`. */
  status: number;
  plateNumber: string;
  productType?: 'PLT';
}

const told = {
  status: optional(number),
  createdAt: optional(timestamp),
  plateNumber: optional(text),
  phone: optional(text),
  /** What the approver has to say. */
  ochComment: optional(text),
};

/** The one entry of GET `retailer/case/details?caseNumber=`, as its page reads it. */
export const CaseDetails = record({
  ...told,
  ...tyreFields,
  name: optional(text),
  customerCaseEvidences: list(
    record({
      programId: optional(id),
      /** That of the rule which the photo answers. */
      orderIndex: optional(number),
      imageUrl: optional(text),
      /** IN: per cent. */
      wornRate: optional(number),
    }),
  ),
});
export type CaseDetails = Read<typeof CaseDetails>;

/** An entry of GET `retailer/jp/case/details?caseNumber=`: the case, with one of its tyres. */
export const CaseOfTyre = record({
  ...told,
  customerName: optional(text),
  expiresAt: optional(timestamp),
  /** The service may put the case's comment and the end of its validity here instead. */
  registrationItem: orElse(
    record({ ...tyreFields, ochComment: optional(text), validPeriod: optional(timestamp) }),
    {},
  ),
});
export type CaseOfTyre = Read<typeof CaseOfTyre>;

/** What a scan needs of either of them. */
export const ScannedCase = record({
  ...told,
  customerName: optional(text),
  program: CustomerCase.fields.program,
});
export type ScannedCase = Read<typeof ScannedCase>;

/** A case matches by `status` or by one of `statusArr`; with null and none, all do. */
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
