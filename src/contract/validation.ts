import { RegisteredTyre, tyreFields } from './filing';
import {
  anything,
  anyText,
  either,
  dictionary,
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

/** The validation of a filed case by a retailer. Paths stand below `account/{accountId}/`. */

/** Photos that a case brings along, by the `nameRule` of the rule that they are for. */
const defaultCaseEvidences = optional(dictionary(list(record({ imageUrl: text }))));

/** The one entry of GET `retailer/case/details?caseNumber=`, as far as a validation reads it. */
export const CaseToValidate = record({
  ...tyreFields,
  customerCaseId: id,
  customerId: optional(id),
  retailerId: optional(id),
  /** A `CaseStatus`. */
  status: optional(number),
  /** Its DOT code has been found right before. */
  validated: optional(truthy),
  plateNumber: optional(text),
  name: optional(text),
  phone: optional(text),
  /** Kilometres when the tyre was registered. */
  mileage: optional(number),
  originTreadDepth: optional(number),
  maxTreadDepth: optional(number),
  minTreadDepth: optional(number),
  /** The programmes under which it may be validated. */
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
  /** Right, and to be written to the case as the service spells it. */
  FITS = 0,
  INVALID = 1,
  /** Right as it stands. */
  ACCEPTED = 2,
  /** That of another article, which the case is to take. */
  DIFFERS = 3,
}

/** GET `retailer/validate/dot`. */
export const DotVerdict = record({
  /** A `DotStatus`. */
  status: optional(number),
  articleCode: optional(text),
  dot: optional(text),
  /** Judged by the programme's table of codes, which may be behind: a skip can follow. */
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
  /** A text; JP's validations have a number, or null. */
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
  /** The draft whose place it takes. */
  id: optional(id),
});
export type CaseDraftToSave = Read<typeof CaseDraftToSave>;

/** POST `retailer/case/draft/detail?caseDraftId=`. */
export const CaseDraftContent = record({
  /**
   * `imageUrl1`, `imageUrl2` …: a rule's photos with commas between them, by its `orderIndex`.
   * Beside them `programName`, `treadDepth`, `treadDepth2` and `treadDepth3`.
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
