import { caseToValidate, tyresToValidate } from '@/api/validation';
import { type Evidence, noEvidence } from '@/components/evidence/evidence';
import { type ProgramRule } from '@/contract/evidence';
import { type Id } from '@/contract/read';
import { type CaseToValidate } from '@/contract/validation';
import { caseValidation } from '@/flow/onDevice';
import { type CaseHandOver } from '@/flow/openValidation';
import { createRecords, type Records } from '@/flow/records';
import { type Frame } from '@/flow/StepPage';
import { RequestError } from '@/services/requestError';

import { type ValidationMarket } from './markets';

/** The wizard's state. The hand-over fields are saved in storage; the rest is in memory only. */
export interface Validating extends CaseHandOver {
  /** One tyre, or all tyres of a registration. Each has the same owner details. */
  tyres: CaseToValidate[];
  dot: {
    /** Where the DOT check was skipped. After a skip in a draft, the code is checked again. */
    skipped?: 'here' | 'inDraft';
    /** Whether the case's DOT code has been updated. */
    written?: boolean;
    /** How many correction attempts the service's DOT mapping table has checked. */
    mapped: number;
    /** The typed corrections, by the tyre's `customerCaseId`. */
    typed: Readonly<Record<Id, string | undefined>>;
  };
  program?: { id: Id; name?: string; ofDraft?: true };
  /** Reset when `program` changes. */
  evidence: Evidence;
  /** Kept when `program` changes. */
  extras: { goodWill: boolean; mileage: string; comment: string };
}

export type ValidationRecords = Records<Validating>;

export type Step = 'check' | 'caseType' | 'evidence';

export interface StepProps {
  market: ValidationMarket;
  records: ValidationRecords;
  frame: Frame;
  onDone: () => unknown;
}

export const createValidationRecords = () =>
  createRecords<Validating>({
    kept: caseValidation,
    empty: {
      caseNumber: '',
      internalProductId: undefined,
      invoiceNumber: undefined,
      customer: undefined,
      programId: undefined,
      tyres: [],
      dot: { mapped: 0, typed: {} },
      program: undefined,
      evidence: noEvidence,
      extras: { goodWill: false, mileage: '', comment: '' },
    },
  });

/**
 * Fetches the case into the records. Returns the id of the programme it was filed under, if any.
 */
export async function loadCase(market: ValidationMarket, records: ValidationRecords) {
  const caseNumber = records.read('caseNumber');
  if (!caseNumber) throw new RequestError('malformed');

  if (!market.allTyres) {
    const [tyre] = await caseToValidate(caseNumber);
    records.change({ tyres: [{ ...tyre, internalProductId: records.read('internalProductId') }] });
    return records.read('programId');
  }

  const rows = await tyresToValidate(caseNumber);
  const customer = records.read('customer');
  const tyres = rows.map((row, place): CaseToValidate => ({
    customerCaseId: row.id,
    status: row.status,
    validated: row.validated,
    defaultCaseEvidences: row.defaultCaseEvidences,
    name: customer?.name ?? row.customerName,
    phone: customer?.phone ?? row.phone,
    plateNumber: customer?.plateNumber ?? row.plateNumber,
    wheelPostion: place + 1,
    ...row.registrationItem,
  }));
  records.change({ tyres });
  return rows.at(-1)?.programId ?? records.read('programId');
}

/**
 * Adds the photos that came with the case to every rule whose photos the retailer hasn't changed.
 * Skipped for a draft, which already contains the ones that were kept.
 */
export function withPhotosOnFile(
  evidence: Evidence,
  rules: readonly ProgramRule[],
  { defaultCaseEvidences = {} }: CaseToValidate,
  program: Validating['program'],
): Evidence {
  if (program?.ofDraft) return evidence;
  const onFile = rules.map(({ orderIndex, nameRule = '' }) => [
    orderIndex,
    Object.hasOwn(defaultCaseEvidences, nameRule)
      ? defaultCaseEvidences[nameRule].map(({ imageUrl }) => ({ uri: imageUrl }))
      : [],
  ]);
  return { ...evidence, photos: { ...Object.fromEntries(onFile), ...evidence.photos } };
}

/** Returns the mileage from whichever field the market uses, or undefined if it has none. */
export function mileageOf(
  market: ValidationMarket,
  evidence: Evidence,
  extras: Validating['extras'],
): string | undefined {
  if (market.extraFields === 'goodWillAndMileage') return extras.mileage;
  return market.evidence.mileage && (evidence.mileage ?? '');
}
