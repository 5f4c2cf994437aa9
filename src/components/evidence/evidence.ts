import { type ProgramRule } from '@/contract/evidence';

import { addressesOf, allStored, type Picture } from '../uploads';

/** What has been gathered about one tyre. Depths and mileage are the tyre's: all rules share them. */
export interface Evidence {
  /** By the rule's `orderIndex`. */
  photos: Readonly<Record<number, readonly Picture[] | undefined>>;
  /** Millimetres, as entered. */
  depths: readonly string[];
  /** Kilometres, as entered. */
  mileage?: string;
}

export const noEvidence: Evidence = { photos: {}, depths: [] };

/** Changes the evidence as it is by then: a photo comes back long after it was asked for. */
export type ChangeEvidence = (change: (evidence: Evidence) => Evidence) => void;

/** All in which the screens that gather evidence differ. */
export interface EvidenceForm {
  /** How many tread depths a rule takes that asks for them. */
  depths: 0 | 1 | 3;
  /** How the greatest depth is named beside them. */
  depthHint?: 'original' | 'maximum' | 'maximumInBrackets';
  showsWornRate?: true;
  /** Absent where no rule takes the mileage. */
  mileage?: {
    /** Kilometres since the registration. */
    mostDriven?: number;
    /** An unknown mileage at the registration is shown as 0 instead of left out. */
    fromZero?: true;
  };
  /** A rule's `notUploadImage` counts. Without this, every rule takes photos. */
  knowsRulesWithoutPhotos?: true;
  /** "Done", too, is content with one photo where `minCount` isn't below `limitCount`. */
  doneCountsAsSending?: true;
  /** A row is marked only when its least count and its depths are there, not by its first photo. */
  marksComplete?: true;
  /** When sending, a rule without its photos speaks in its turn instead of last. */
  missingInTurn?: true;
  /** An employee's photos go to the account of his store instead of his own. */
  storeKeepsPhotos?: true;
}

/** What is known of the tyre and its vehicle. 0 is unknown, as the service has it. */
export interface Known {
  /** Of the tyre when new. */
  originalDepth?: number;
  maxDepth?: number;
  minDepth?: number;
  /** The tyre was never driven on: its depths are the original one. */
  unused?: boolean;
  registeredMileage?: number;
}

/** What a rule asks for on this form. */
export const ruleInputs = (rule: ProgramRule, form: EvidenceForm) => ({
  photos: !(form.knowsRulesWithoutPhotos && rule.notUploadImage),
  depths: rule.treadDepth && form.depths > 0,
  mileage: rule.mileage && form.mileage !== undefined,
});

export const photosOf = ({ photos }: Evidence, { orderIndex }: ProgramRule) =>
  photos[orderIndex] ?? [];

/** As many depths as the form takes, empty where there is none. */
export const depthsOf = ({ depths }: Pick<Evidence, 'depths'>, form: EvidenceForm): string[] =>
  Array.from({ length: form.depths }, (_, place) => depths[place] ?? '');

export const greatestDepth = ({ originalDepth, maxDepth }: Known) =>
  originalDepth || maxDepth || undefined;

const wornOut = 1.6;

/** In per cent of what can be worn off, by the smallest depth. */
export function wornRate(depths: readonly string[], originalDepth = 0): number | undefined {
  if (originalDepth <= wornOut || depths.length === 0 || !depths.every(Boolean)) return undefined;
  const worn = originalDepth - Math.min(...depths.map(Number));
  return Math.round((worn / (originalDepth - wornOut)) * 100);
}

/** Waits for the photos of these rules. False when one couldn't be stored, as the user has been told. */
export const photosStored = (rules: readonly ProgramRule[], evidence: Evidence) =>
  allStored(rules.flatMap((rule) => photosOf(evidence, rule)));

/** Where the service keeps a rule's photos, once `photosStored` has said yes. */
export const photoAddresses = (evidence: Evidence, rule: ProgramRule): string[] =>
  addressesOf(photosOf(evidence, rule));
