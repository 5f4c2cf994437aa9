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

/** What the opener has handed over, which the device keeps, and what is gathered, in memory only. */
export interface Validating extends CaseHandOver {
  /** One, unless the case is for all tyres of a registration. All tell the same of its owner. */
  tyres: CaseToValidate[];
  dot: {
    /** A skip that a draft remembers doesn't keep the code from being checked again. */
    skipped?: 'here' | 'inDraft';
    /** The case has taken a new code. */
    written?: boolean;
    /** How much of the allowance of corrections is used. */
    mapped: number;
    /** Corrections as they are typed, by the tyre's `customerCaseId`. */
    typed: Readonly<Record<Id, string | undefined>>;
  };
  program?: { id: Id; name?: string; ofDraft?: true };
  /** Belongs to `program`, and begins anew with another. */
  evidence: Evidence;
  /** Of the case, whatever its programme. */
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

/** Asks for the case as it is now, and gives the programme that it was filed under, if any. */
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
 * The photos that came with the case stand in every rule whose photos the retailer hasn't touched.
 * A draft holds those that he has kept.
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

/** Wherever the market asks for it; undefined where it doesn't. */
export function mileageOf(
  market: ValidationMarket,
  evidence: Evidence,
  extras: Validating['extras'],
): string | undefined {
  if (market.extraFields === 'goodWillAndMileage') return extras.mileage;
  return market.evidence.mileage && (evidence.mileage ?? '');
}
