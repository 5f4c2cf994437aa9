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

const asks = orElse(flag, false);

const Rule = record({
  id: number,
  programId: optional(number),
  programName: optional(text),
  name: orElse(anyText, ''),
  /** From 1. Evidence is filed under it. */
  orderIndex: optional(number),
  mandatory: asks,
  minCount: orElse(number, 0),
  limitCount: orElse(number, 1),
  treadDepth: asks,
  mileage: asks,
  /** The rule takes no photos, only what it asks for besides. */
  notUploadImage: asks,
  /** Stands for the rule until it has a photo. */
  coverImageUrl: optional(text),
  examplePhoto: optional(text),
  /** Lines, with a "|" between them. */
  notice: optional(text),
  /** Under this name a case may bring photos for the rule. */
  nameRule: optional(text),
});

/** One thing that a programme wants to see of a tyre. */
export type ProgramRule = Read<typeof Rule> & { orderIndex: number };

/** The rules of a programme. They keep what isn't named here: a normal-warranty case sends them back. */
export const ProgramRules = transform(wholeList(withTheRest(Rule)), (rules): ProgramRule[] =>
  rules.map((rule, place) => ({ ...rule, orderIndex: rule.orderIndex ?? place + 1 })),
);
