/*
 * Turns the owner and the tyres' proofs into the request body for one case. Each tyre with a
 * removal reason becomes a case item, which carries its photos and measurements twice: as a list
 * of evidence entries, and as numbered slots in imagesData. Account, store, user and device
 * details are read at the time of the call.
 */
import { shallow } from 'zustand/shallow';

import { photoAddresses, ruleInputs } from '@/components/evidence/evidence';
import {
  type CaseItem,
  type CaseItemEvidence,
  type NewWarrantyCase,
} from '@/contract/normalWarranty';
import { deviceInfo } from '@/services/device';
import { accountId, login, storeId, userId } from '@/services/session';

import { type CaseTyre, factsOnFile, recordOf } from './caseTyre';
import { evidenceForm, type Proof } from './proof';
import { genderName, type Owner } from './records';

/**
 * Builds the request body. The photos must already be uploaded. Without an owner, the case is a
 * zero-mileage complaint.
 */
export const caseBody = (owner: Owner | undefined, proofs: Proof[]): NewWarrantyCase => ({
  accountId: accountId(),
  ...withoutEmpty({ ...owner, genderName: genderName(owner?.gender) }),
  zeroMiles: !owner,
  caseItems: proofs.flatMap(caseItem),
  retailerId: storeId(),
  operatorId: userId(),
  operatorType: login()?.role,
  ...deviceInfo(),
});

/**
 * Drops every falsy value, including 0 and false but not the string '0'. That is why zeroMiles is
 * set outside it.
 */
const withoutEmpty = (fields: object) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value));

/**
 * A tyre without a reason yields no item, but places still count it: if the first is left out, the
 * second keeps wheelPostion 2.
 */
function caseItem({ tyre, rules, evidence }: Proof, place: number): CaseItem[] {
  if (!tyre.reason) return [];
  const { id: programId, name: programName } = tyre.reason;
  const [treadDepth, treadDepth2, treadDepth3] = evidence.depths;
  const measures = withoutEmpty({
    treadDepth,
    treadDepth2,
    treadDepth3,
    mileage: evidence.mileage,
  });

  const caseItemEvidences = rules.flatMap((rule): CaseItemEvidence[] => {
    const photos = photoAddresses(evidence, rule).map((imageUrl) => ({ imageUrl }));
    return (photos.length > 0 ? photos : [{ examplePhoto: rule.examplePhoto }]).map((picture) => ({
      customAttributes: null,
      ...picture,
      orderIndex: rule.orderIndex,
      programId,
      programRuleId: rule.id,
      programName: rule.programName,
      ...measures,
    }));
  });

  // Two photos for rule 3 become a single imageUrl3 with both addresses joined by a comma. Rules
  // without photos get no slot.
  const slots = rules.flatMap((rule) => {
    const urls = photoAddresses(evidence, rule).join(',');
    if (!urls) return [];
    return [
      [`imageUrl${rule.orderIndex}`, urls],
      [`image_loading${rule.orderIndex}`, false],
    ];
  });
  // The last rule that asks for a measurement actually given supplies the example photo; without
  // one it stays undefined.
  const measured = rules.findLast((rule) => {
    const inputs = ruleInputs(rule, evidenceForm);
    return (inputs.depths && treadDepth) || (inputs.mileage && evidence.mileage);
  });

  return [
    {
      ...tyreRecord(tyre),
      ...withoutEmpty({ serialNumberImage: tyre.facts.serialNumberImage }),
      wheelPostion: place + 1,
      removeReason: programName,
      removeReasonId: programId,
      programId,
      programName,
      otherComment: tyre.comment,
      programRuleList: rules,
      imagesData: {
        ...Object.fromEntries(slots),
        ...measures,
        examPlePhoto: measured?.examplePhoto,
      },
      caseItemEvidences,
      removalReasonTip: false,
      minSizeTip: false,
      treadDepthTip: false,
      mileageTip: false,
      uploadImageTip: false,
    },
  ];
}

/**
 * Both sides go through recordOf, so only a real change to one of its seven values counts as an
 * edit. A changed serial number gives a new record with the old id in internalProductId; a typed
 * tyre has no such id.
 */
function tyreRecord({ facts, onFile }: CaseTyre) {
  const record = recordOf(facts);
  if (onFile && shallow(record, recordOf(factsOnFile(onFile)))) return onFile;
  return { ...record, internalProductId: onFile?.id, ...facts.article };
}
