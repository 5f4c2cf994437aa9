/*
 * Turns the records into the bodies of two requests: the final validation and the draft. Both
 * builders start from `gathered`, then `itemsOf` flattens rules and photos into evidence items, so
 * a rule without photos adds none. On the path `jp/validate/case` a validation covers every tyre,
 * whereas the other validations and the drafts describe the first tyre only.
 */
import { type Validation } from '@/api/validation';
import { type Evidence, photoAddresses } from '@/components/evidence/evidence';
import { type ProgramRule } from '@/contract/evidence';
import { type Id } from '@/contract/read';
import {
  type CaseDraftToSave,
  type CaseToValidate,
  type EvidenceItem,
} from '@/contract/validation';
import { deviceInfo } from '@/services/device';
import { login, storeId, userId } from '@/services/session';

import { type ValidationMarket } from './markets';
import { mileageOf, type ValidationRecords, withPhotosOnFile } from './records';

type Rules = readonly ProgramRule[];

/** Builds the validation request. The photos must already be uploaded. */
export function validationOf(
  market: ValidationMarket,
  records: ValidationRecords,
  rules: Rules,
): Validation {
  const { tyres, program, evidence, extras } = gathered(records, rules);
  const { path } = market;

  // This path takes one list of items per tyre, with the same evidence repeated in each: four
  // tyres and three photos give four lists of three items. The other paths take one flat list.
  if (path === 'jp/validate/case') {
    // Only the first depth is sent here, as a number: '7.5' becomes 7.5. An empty depth must
    // become null, because `Number('')` would report a depth of 0.
    const [depth] = evidence.depths;
    const itemFields = {
      programName: program?.name ?? '',
      treadDepth: depth ? Number(depth) : null,
      ralloComment: extras.comment,
    };
    const items = tyres.map((tyre) => itemsOf(tyre, rules, evidence, () => itemFields));
    return { path, values: {}, items };
  }

  // Here the depths stay strings, and up to three are sent.
  const itemFields = { programName: program?.name, ...measuresOf(evidence) };
  return {
    path,
    values: {
      goodWill: market.extraFields === 'goodWillAndMileage' ? extras.goodWill : undefined,
      mileage: mileageOf(market, evidence, extras),
    },
    items: itemsOf(tyres[0], rules, evidence, () => itemFields),
  };
}

/** Builds the draft to save. With an `id`, it replaces that draft. */
export function draftOf(
  market: ValidationMarket,
  records: ValidationRecords,
  rules: Rules,
  id?: Id,
): CaseDraftToSave {
  const { tyres, program, evidence, extras } = gathered(records, rules);
  const [tyre] = tyres;
  // Spreading `false` adds nothing, so a field that the market doesn't collect is absent from the
  // body. `evidence.mileage` is spread after `extras.mileage` and wins if a market has both. A
  // `validateStatus` of 0 records a skipped DOT check, and loading the draft turns it back into a
  // skip.
  return {
    customerCaseId: tyre.customerCaseId,
    customerId: tyre.customerId,
    ...deviceInfo(),
    programId: program?.id ?? '',
    programName: program?.name,
    ...(market.extraFields === 'goodWillAndMileage' && {
      goodWill: extras.goodWill,
      mileage: extras.mileage,
    }),
    ...(market.extraFields === 'comment' && { ralloComment: extras.comment }),
    retailerId: storeId(),
    caseEvidenceItemsDraft: itemsOf(tyre, rules, evidence, (rule) => ({
      programName: market.draft?.programNameOfRule ? rule.programName : program?.name,
      ...measuresOf(evidence),
    })),
    phone: tyre.phone,
    plateNumber: tyre.plateNumber,
    customerName: tyre.name,
    ...(market.evidence.mileage && { mileage: evidence.mileage }),
    validateStatus: records.read('dot').skipped ? 0 : 1,
    ...(!market.draft?.withoutOperator && operator()),
    id,
  };
}

/**
 * Both builders read the records through this, so a draft and a validation made from the same
 * records carry the same photos.
 */
function gathered(records: ValidationRecords, rules: Rules) {
  const tyres = records.read('tyres');
  const program = records.read('program');
  const evidence = withPhotosOnFile(records.read('evidence'), rules, tyres[0], program);
  return { tyres, program, evidence, extras: records.read('extras') };
}

/** Values that the market doesn't collect are undefined, and so aren't sent. */
const measuresOf = ({ depths: [treadDepth, treadDepth2, treadDepth3], mileage }: Evidence) => ({
  treadDepth,
  treadDepth2,
  treadDepth3,
  mileage,
});

/**
 * Read anew at each call. `withoutOperator` drops these fields only from the top level of a draft;
 * its evidence items still carry them.
 */
const operator = () => ({ operatorId: userId(), operatorType: login()?.role });

/** Returns one evidence item per photo, in the order of the rules. */
const itemsOf = (
  { customerCaseId, customerId, retailerId }: CaseToValidate,
  rules: Rules,
  evidence: Evidence,
  itemFields: (rule: ProgramRule) => Partial<EvidenceItem>,
): EvidenceItem[] =>
  rules.flatMap((rule) =>
    photoAddresses(evidence, rule).map((imageUrl) => ({
      customerCaseId,
      customerId,
      customAttributes: null,
      imageUrl,
      orderIndex: rule.orderIndex,
      programId: rule.programId,
      programRuleId: rule.id,
      ...itemFields(rule),
      coverRetailerId: String(storeId()) !== String(retailerId),
      ...operator(),
      ...deviceInfo(),
    })),
  );
