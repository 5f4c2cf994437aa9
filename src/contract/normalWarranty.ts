import { deviceFields } from './device';
import { ProgramRules } from './evidence';
import { tyreFields } from './filing';
import {
  anyText,
  anything,
  flag,
  type Id,
  id,
  list,
  nullable,
  number,
  oneOf,
  optional,
  type Read,
  record,
  text,
  timestamp,
  transform,
  withTheRest,
} from './read';
import { Product } from './registration';
import { VehicleFacts } from './vehicles';

/**
 * MY, TW: cases for tyres that need no registration. Paths are relative to `account/{accountId}/`.
 */

/** A tyre of a normal-warranty case. */
export const NormalWarrantyTyre = record({
  ...tyreFields,
  /** Why the tyre was removed. If absent, `programName` has the reason. */
  removeReason: optional(text),
  programName: optional(text),
  /** One entry per photo. A rule without photos has one entry with its example photo. */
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
  createdAt: optional(timestamp),
  /** The name entered with the case. `customer.name` is the name on file. */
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

// Filing a case

/**
 * An entry of GET `program/rule/query?type=NormalWarranty`: a reason for removing a tyre, and the
 * evidence that it requires.
 */
export const RemovalReason = record({
  id: number,
  name: text,
  programRules: transform(ProgramRules, (rules) =>
    rules.sort((a, b) => a.orderIndex - b.orderIndex),
  ),
});
export type RemovalReason = Read<typeof RemovalReason>;

/** Product details beyond those printed on the tyre's sidewall. */
const articleFields = {
  articleCode: optional(text),
  origin: optional(text),
  plantCode: optional(text),
  brandCode: optional(text),
  brandText: optional(text),
};

/** POST `product/search`: the product that carries a DOT code. */
export const DotProduct = record({
  ...Product.fields,
  ...articleFields,
  /** The tread depth of a new tyre, in millimetres. */
  treadDepth: optional(number),
});
export type DotProduct = Read<typeof DotProduct>;

/** A registered tyre. Unless the user edits it, it is sent back unchanged in the case. */
export const TyreOnFile = withTheRest(
  record({
    id: optional(id),
    ...tyreFields,
    ...articleFields,
    /** False if the programme doesn't accept the tyre's DOT code. */
    verifyDot: optional(flag),
  }),
);
export type TyreOnFile = Read<typeof TyreOnFile>;

/** GET `customer/vehicle/query?plateNumber=`; null for a plate that isn't on file. */
export const PlateOnFile = record({
  vehicle: optional(VehicleFacts),
  customer: optional(
    record({
      name: optional(text),
      phone: optional(text),
      email: optional(text),
      gender: optional(oneOf(1, 2)),
      address: optional(text),
    }),
  ),
  registrationItems: optional(list(TyreOnFile)),
});
export type PlateOnFile = Read<typeof PlateOnFile>;

/** A tyre's measurements, repeated in each of its evidence entries. */
const measures = {
  treadDepth: optional(text),
  treadDepth2: optional(text),
  treadDepth3: optional(text),
  mileage: optional(text),
};

/** One entry per photo. A rule without photos has one entry with its example photo. */
export const CaseItemEvidence = record({
  /** Always null. */
  customAttributes: anything,
  imageUrl: optional(text),
  examplePhoto: optional(text),
  orderIndex: number,
  programId: number,
  programRuleId: number,
  programName: optional(text),
  ...measures,
});
export type CaseItemEvidence = Read<typeof CaseItemEvidence>;

/** A tyre of a new case. */
export const CaseItem = record({
  ...tyreFields,
  productId: optional(nullable(text)),
  productSection: optional(id),
  productAspect: optional(id),
  productRim: optional(id),
  ...articleFields,
  originalTreadDepth: optional(number),
  serialNumberImage: optional(text),
  removeReason: text,
  removeReasonId: number,
  programId: number,
  programName: text,
  otherComment: anyText,
  programRuleList: anything,
  /**
   * The same evidence in another format: `imageUrl1` etc. list a rule's photos, comma-separated.
   */
  imagesData: anything,
  caseItemEvidences: list(CaseItemEvidence),
  /** Flags for missing entries. Always false in a submitted case. */
  removalReasonTip: flag,
  minSizeTip: flag,
  treadDepthTip: flag,
  mileageTip: flag,
  uploadImageTip: flag,
});
export type CaseItem = Read<typeof CaseItem>;

/** POST `retailer/nw/validate/case`. With `zeroMiles` it has no vehicle or customer fields. */
export const NewWarrantyCase = record({
  accountId: number,
  plateNumber: optional(text),
  plateHead: optional(text),
  plateEnd: optional(text),
  ...VehicleFacts.fields,
  mileage: optional(text),
  customerName: optional(text),
  gender: optional(number),
  genderName: optional(text),
  phone: optional(text),
  email: optional(text),
  address: optional(text),
  zeroMiles: flag,
  caseItems: list(CaseItem),
  retailerId: optional(id),
  operatorId: optional(id),
  operatorType: optional(text),
  ...deviceFields,
});
export type NewWarrantyCase = Read<typeof NewWarrantyCase>;
