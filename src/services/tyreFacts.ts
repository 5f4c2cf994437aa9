type Value = string | number | null | undefined;

/** A tyre's details. An unknown string is empty or missing, and an unknown size is 0. */
export interface TyreFacts {
  serialNumber?: Value;
  dot?: Value;
  /** Week and two-digit year, such as "0325". */
  dotWeek?: Value;
  pattern?: Value;
  section?: Value;
  aspect?: Value;
  rim?: Value;
}

/** `TyreFacts` with the field names that the service uses in registrations and cases. */
export interface TyreRecord {
  productId?: Value;
  productDot?: Value;
  dotWeek?: Value;
  productPattern?: Value;
  productSection?: Value;
  productAspect?: Value;
  productRim?: Value;
}

export const factsOf = (record: TyreRecord): TyreFacts => ({
  serialNumber: record.productId,
  dot: record.productDot,
  dotWeek: record.dotWeek,
  pattern: record.productPattern,
  section: record.productSection,
  aspect: record.productAspect,
  rim: record.productRim,
});

/** A tyre's size: 205/55 R16 has the section 205, the aspect 55 and the rim 16. */
export const sizeParts = ['section', 'aspect', 'rim'] as const;

export type SizePart = (typeof sizeParts)[number];

/** The details that a look-up may return. The user enters the missing ones. */
export const allFacts = ['dot', 'dotWeek', 'pattern', ...sizeParts] as const;

export type Fact = (typeof allFacts)[number];

/** "205/55R16", or "205/55 R 16" with `apart`. Unknown parts are left out. */
export function sizeText({ section, aspect, rim }: TyreFacts, apart = false): string {
  const width = [section, aspect].filter(Boolean).join('/');
  return rim ? `${width}${apart ? ' R ' : 'R'}${rim}`.trim() : width;
}

/** The DOT code, optionally followed by its week. Empty if there is no code. */
export const dotText = ({ dot, dotWeek }: TyreFacts, withWeek = true): string =>
  [dot, dot && withWeek && dotWeek].filter(Boolean).join(' ');

export type RequiredFact = 'serialNumber' | 'dot' | 'dotWeek' | 'pattern' | 'sar';

/** Whether a tyre has all the required details. "sar" is its size: section, aspect and rim. */
export function validateTyreData(
  tyre: TyreFacts | null | undefined,
  required?: readonly RequiredFact[],
): boolean {
  if (!required) return true;
  if (!tyre) return false;
  return required.every((fact) =>
    fact === 'sar' ? tyre.section && tyre.aspect && tyre.rim : tyre[fact],
  );
}
