import { RegisteredTyre, tyreFields } from './filing';
import {
  anyText,
  anything,
  dictionary,
  either,
  flag,
  id,
  list,
  nullable,
  number,
  oneOf,
  optional,
  orElse,
  type Read,
  record,
  text,
  timestamp,
  truthy,
} from './read';
import { Role } from './session';

/** A retailer's validation of a filed case. Paths are relative to `account/{accountId}/`. */

/** The photos that a case already has, keyed by the `nameRule` of their rule. */
const defaultCaseEvidences = optional(dictionary(list(record({ imageUrl: text }))));

/** The single entry of GET `retailer/case/details?caseNumber=`, as a validation reads it. */
export const CaseToValidate = record({
  ...tyreFields,
  customerCaseId: id,
  customerId: optional(id),
  retailerId: optional(id),
  /** A `CaseStatus`. */
  status: optional(number),
  /** Whether the tyre's DOT code has already been verified. */
  validated: optional(truthy),
  plateNumber: optional(text),
  name: optional(text),
  phone: optional(text),
  /** Kilometres when the tyre was registered. */
  mileage: optional(number),
  originTreadDepth: optional(number),
  maxTreadDepth: optional(number),
  minTreadDepth: optional(number),
  /** The programmes under which the case may be validated. */
  ctripList: optional(
    list(record({ paramId: id, expires: optional(flag), expiredAt: optional(timestamp) })),
  ),
  defaultCaseEvidences,
});
export type CaseToValidate = Read<typeof CaseToValidate>;

/** An entry of GET `retailer/jp/case/details?caseNumber=`: one tyre of the case. */
export const TyreToValidate = record({
  id,
  programId: optional(id),
  programeName: optional(text),
  /** A `CaseStatus`. */
  status: optional(number),
  validated: optional(truthy),
  customerName: optional(text),
  phone: optional(text),
  plateNumber: optional(text),
  registrationItem: record({
    ...tyreFields,
    customerId: RegisteredTyre.fields.customerId,
    retailerId: RegisteredTyre.fields.retailerId,
  }),
  defaultCaseEvidences,
});
export type TyreToValidate = Read<typeof TyreToValidate>;

export enum DotStatus {
  /** The code is valid. The service's spelling of it should be saved to the case. */
  FITS = 0,
  INVALID = 1,
  /** The code is valid as it is. */
  ACCEPTED = 2,
  /** The code belongs to a different article, and the case should be updated to that article. */
  DIFFERS = 3,
}

/** GET `retailer/validate/dot`. */
export const DotVerdict = record({
  /** A `DotStatus`. */
  status: optional(number),
  articleCode: optional(text),
  dot: optional(text),
  /**
   * The code was checked against a mapping table that may be outdated, so skipping may be allowed.
   */
  validateByMapping: optional(flag),
  originTreadDepth: optional(number),
});
export type DotVerdict = Read<typeof DotVerdict>;

const sender = {
  operatorId: optional(id),
  operatorType: optional(Role),
  os: text,
  osVersion: either(anyText, number),
  appVersion: text,
  deviceDetail: anyText,
};

/** One photo of a validation or a draft. */
export const EvidenceItem = record({
  customerCaseId: id,
  customerId: optional(id),
  /** Always null. */
  customAttributes: anything,
  imageUrl: text,
  orderIndex: number,
  programId: optional(number),
  programRuleId: number,
  programName: optional(text),
  /** A string. JP's validations send a number or null. */
  treadDepth: optional(nullable(id)),
  treadDepth2: optional(text),
  treadDepth3: optional(text),
  mileage: optional(text),
  ralloComment: optional(text),
  /** The case was filed with another store. */
  coverRetailerId: flag,
  ...sender,
});
export type EvidenceItem = Read<typeof EvidenceItem>;

/** POST `retailer/case/draft/save`. */
export const CaseDraftToSave = record({
  customerCaseId: id,
  customerId: optional(id),
  ...sender,
  programId: id,
  programName: optional(text),
  goodWill: optional(flag),
  mileage: optional(text),
  ralloComment: optional(text),
  retailerId: optional(id),
  caseEvidenceItemsDraft: list(EvidenceItem),
  phone: optional(text),
  plateNumber: optional(text),
  customerName: optional(text),
  /** 0: the check of the DOT code was skipped. */
  validateStatus: oneOf(0, 1),
  /** The id of the draft to overwrite. */
  id: optional(id),
});
export type CaseDraftToSave = Read<typeof CaseDraftToSave>;

/** POST `retailer/case/draft/detail?caseDraftId=`. */
export const CaseDraftContent = record({
  /**
   * `imageUrl1`, `imageUrl2` …: the comma-separated photos of the rule with that `orderIndex`.
   * Also contains `programName`, `treadDepth`, `treadDepth2` and `treadDepth3`.
   */
  imagesData: orElse(dictionary(text), {}),
  mileage: optional(text),
  goodWill: optional(flag),
  ralloComment: optional(text),
});
export type CaseDraftContent = Read<typeof CaseDraftContent>;

/** A row of POST `retailer/case/draft/list`. */
export const CaseDraft = record({
  id,
  programId: id,
  plateNumber: optional(text),
  customerName: optional(text),
  phone: optional(text),
  customerCase: record({
    caseNumber: text,
    validateStatus: optional(number),
    program: optional(record({ type: optional(text) })),
  }),
});
export type CaseDraft = Read<typeof CaseDraft>;
