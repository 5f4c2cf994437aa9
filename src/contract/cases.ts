import { RegisteredTyre } from './filing';
import { id, number, optional, orElse, type Read, record, text } from './read';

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

/** A case as the lists have it. */
export const CustomerCase = record({
  id,
  /** Eight digits; what the case's QR code says. */
  caseNumber: text,
  ochComplaintNumber: optional(text),
  /** A `CaseStatus`, as the retailer sees it and as the owner does. */
  status: orElse(number, CaseStatus.UNKNOWN),
  statusInCustomerView: orElse(number, CaseStatus.UNKNOWN),
  createdAt: optional(text),
  expiresAt: optional(text),
  plateNumber: optional(text),
  customerId: optional(id),
  customerName: optional(text),
  phone: optional(text),
  program: optional(record({ id, type: optional(text) })),
  registrationItem: optional(RegisteredTyre),
});
export type CustomerCase = Read<typeof CustomerCase>;
