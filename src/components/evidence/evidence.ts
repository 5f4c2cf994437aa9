import { type ProgramRule } from '@/contract/evidence';

import { addressesOf, allStored, type Picture } from '../uploads';

/** The evidence collected for one tyre. All rules share its depths and mileage. */
export interface Evidence {
  /** Keyed by the rule's `orderIndex`. */
  photos: Readonly<Record<number, readonly Picture[] | undefined>>;
  /** Millimetres, as entered. */
  depths: readonly string[];
  /** Kilometres, as entered. */
  mileage?: string;
}

export const noEvidence: Evidence = { photos: {}, depths: [] };

/** Takes an updater function, because the evidence may change while the camera is open. */
export type ChangeEvidence = (change: (evidence: Evidence) => Evidence) => void;

/** The options in which the evidence screens differ. */
export interface EvidenceForm {
  /** The number of depth fields for a rule that requires tread depths. */
  depths: 0 | 1 | 3;
  /** The wording of the hint that shows the maximum depth. */
  depthHint?: 'original' | 'maximum' | 'maximumInBrackets';
  showsWornRate?: true;
  /** Undefined if the form has no mileage field. */
  mileage?: {
    /** The maximum number of kilometres driven since the registration. */
    mostDriven?: number;
    /** Shows an unknown registration mileage as 0 instead of hiding it. */
    fromZero?: true;
  };
  /** Respects a rule's `notUploadImage`. Otherwise every rule takes photos. */
  knowsRulesWithoutPhotos?: true;
  /** Like submitting, "Done" accepts one photo if `minCount` isn't below `limitCount`. */
  doneCountsAsSending?: true;
  /** Marks a row as done only with `minCount` photos and all depths, not after its first photo. */
  marksComplete?: true;
  /** On submit, reports missing photos in rule order instead of after all other errors. */
  missingInTurn?: true;
  /** Uploads an employee's photos to the retailer's account instead of their own. */
  storeKeepsPhotos?: true;
}

/** What the service knows about the tyre and its vehicle. It sends 0 for unknown values. */
export interface Known {
  /** The tread depth of the tyre when new. */
  originalDepth?: number;
  maxDepth?: number;
  minDepth?: number;
  /** The tyre was never driven on, so every depth equals the original depth. */
  unused?: boolean;
  registeredMileage?: number;
}

/** Returns which inputs a rule needs on this form. */
export const ruleInputs = (rule: ProgramRule, form: EvidenceForm) => ({
  photos: !(form.knowsRulesWithoutPhotos && rule.notUploadImage),
  depths: rule.treadDepth && form.depths > 0,
  mileage: rule.mileage && form.mileage !== undefined,
});

export const photosOf = ({ photos }: Evidence, { orderIndex }: ProgramRule) =>
  photos[orderIndex] ?? [];

/** Returns one string per depth field of the form, empty where nothing was entered. */
export const depthsOf = ({ depths }: Pick<Evidence, 'depths'>, form: EvidenceForm): string[] =>
  Array.from({ length: form.depths }, (_, place) => depths[place] ?? '');

export const greatestDepth = ({ originalDepth, maxDepth }: Known) =>
  originalDepth || maxDepth || undefined;

const wornOut = 1.6;

/** Returns the percentage of usable tread that is worn off, based on the smallest depth. */
export function wornRate(depths: readonly string[], originalDepth = 0): number | undefined {
  if (originalDepth <= wornOut || depths.length === 0 || !depths.every(Boolean)) return undefined;
  const worn = originalDepth - Math.min(...depths.map(Number));
  return Math.round((worn / (originalDepth - wornOut)) * 100);
}

/** Waits for these rules' uploads. If one fails, shows the error and resolves with false. */
export const photosStored = (rules: readonly ProgramRule[], evidence: Evidence) =>
  allStored(rules.flatMap((rule) => photosOf(evidence, rule)));

/** Returns the URLs of a rule's photos. Call it after `photosStored` has resolved with true. */
export const photoAddresses = (evidence: Evidence, rule: ProgramRule): string[] =>
  addressesOf(photosOf(evidence, rule));
