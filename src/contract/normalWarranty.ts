import { tyreFields } from './filing';
import { id, type Id, list, number, optional, type Read, record, text } from './read';

/** MY, TW: cases on tyres that need no registration. Paths stand below `account/{accountId}/`. */

/** A tyre of such a case. */
export const NormalWarrantyTyre = record({
  ...tyreFields,
  /** Why it was taken off; without it, `programName` says so. */
  removeReason: optional(text),
  programName: optional(text),
  /** A photo each; for a rule of which none was taken, its example. */
  normalWarrantyCaseItemEvidences: optional(
    list(record({ imageUrl: optional(text), examplePhoto: optional(text) })),
  ),
});
export type NormalWarrantyTyre = Read<typeof NormalWarrantyTyre>;

/**
 * A row of POST `retailer/nw/case/list`, and GET `retailer/nw/case/detail?caseId=`. A complaint
 * about tyres that were never driven has neither customer nor vehicle.
 */
export const NormalWarrantyCase = record({
  id: optional(id),
  caseNumber: optional(text),
  ochComplaintNumber: optional(text),
  /** A `CaseStatus`. */
  status: optional(number),
  createdAt: optional(text),
  /** As it was filed; `customer` has the name that is on record. */
  customerName: optional(text),
  phone: optional(text),
  customer: optional(record({ name: optional(text), phone: optional(text) })),
  plateNumber: optional(text),
  mileage: optional(number),
  customerVehicle: optional(
    record({
      categoryName: optional(text),
      manufacturerName: optional(text),
      modelName: optional(text),
    }),
  ),
  normalWarrantyCaseItems: list(NormalWarrantyTyre),
});
export type NormalWarrantyCase = Read<typeof NormalWarrantyCase>;

export const NormalWarrantyRow = record({ ...NormalWarrantyCase.fields, id });
export type NormalWarrantyRow = Read<typeof NormalWarrantyRow>;

/** The body of `retailer/nw/case/list`. */
export interface NormalWarrantyFilter {
  operatorId?: Id;
  retailerId?: Id;
  /** A `CaseStatus`, or `anyStatus`. */
  status: number;
  key?: string;
}
