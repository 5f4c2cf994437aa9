import {
  anyText,
  flag,
  number,
  optional,
  orElse,
  type Read,
  record,
  text,
  transform,
  wholeList,
  withTheRest,
} from './read';

const offByDefault = orElse(flag, false);

const Rule = record({
  id: number,
  programId: optional(number),
  programName: optional(text),
  name: orElse(anyText, ''),
  /** Starts at 1. Evidence refers to its rule by this index. */
  orderIndex: optional(number),
  mandatory: offByDefault,
  minCount: orElse(number, 0),
  limitCount: orElse(number, 1),
  treadDepth: offByDefault,
  mileage: offByDefault,
  /** The rule takes no photos, only its other inputs, such as the tread depth. */
  notUploadImage: offByDefault,
  /** The placeholder image shown until the rule has a photo. */
  coverImageUrl: optional(text),
  examplePhoto: optional(text),
  /** Lines of text, separated by "|". */
  notice: optional(text),
  /** The key of this rule's photos in a case's `defaultCaseEvidences`. */
  nameRule: optional(text),
});

/** One piece of evidence that a programme requires for a tyre. */
export type ProgramRule = Read<typeof Rule> & { orderIndex: number };

/** A programme's rules. Unknown fields are kept, because a normal-warranty case sends them back. */
export const ProgramRules = transform(wholeList(withTheRest(Rule)), (rules): ProgramRule[] =>
  rules.map((rule, place) => ({ ...rule, orderIndex: rule.orderIndex ?? place + 1 })),
);
