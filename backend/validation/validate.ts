/*
 * Takes the evidence for a filed case and moves the case out of its waiting state. The three
 * routes end in the same function: most markets send the photos of one tyre, which are wrapped as
 * a list of one, while Japan sends a list for each tyre. Every tyre is checked on its own, then
 * the set is compared with all cases of that number, and only then is anything written. That order
 * matters, because a failure at the last tyre must leave the earlier ones unchanged.
 */
import { type Context, Hono } from 'hono';

import { CaseStatus } from '@/contract/cases';
import { EvidenceItem } from '@/contract/validation';

import { isMet, warrantyRules } from '../evidence/rules';
import { notifyValidated } from '../filing/caseNews';
import { casesByNumber } from '../filing/cases';
import { list, listBody, number, oneOf, optional, query } from '../read';
import { isUsable } from '../registration/registrations';
import { notIn, onlyIn } from '../shared/markets';
import { isStored } from '../shared/photos';
import { ApiError, invalid, reply } from '../shared/replies';
import { checkOperator, storeOf } from '../shared/rights';
import { type SignedIn } from '../shared/sessions';
import { settings } from '../shared/settings';
import { checkStore, waitingCase } from './access';

const oneTyre = async (c: Context<SignedIn>) => validate(c, [await listBody(c, EvidenceItem)]);

export const validateRoutes = new Hono<SignedIn>()
  .post('/account/:accountId/retailer/validate/case', notIn('JP', 'KR'), oneTyre)
  .post('/account/:accountId/retailer/kr/validate/case', onlyIn('KR'), oneTyre)
  .post('/account/:accountId/retailer/jp/validate/case', onlyIn('JP'), async (c) =>
    validate(c, await listBody(c, list(EvidenceItem))),
  );

/** Validates a case. Nothing is stored unless the evidence for every tyre is accepted. */
function validate(c: Context<SignedIn>, tyres: EvidenceItem[][]) {
  const { programme } = c.var;
  const { mileage, goodWill } = query(c, {
    mileage: optional(number),
    goodWill: optional(oneOf('true', 'false')),
  });
  const checked = tyres.map((evidence) => ({ evidence, ...check(c, evidence, mileage) }));
  const all = casesByNumber(programme, checked[0]?.one.caseNumber ?? '');
  // Cases are compared as objects, so each one with this number must have been sent. One tyre of
  // four leaves three without a match and is refused, and so is an empty list.
  if (all.length === 0 || !all.every((each) => checked.some(({ one }) => one === each))) {
    throw invalid('Every tyre of the case needs its evidence.');
  }

  const approval = settings(programme).case_validation.require_sales_approve;
  // The setting may be a plain value or an object that holds the switch.
  const awaitsApproval = typeof approval === 'object' ? approval.enabled : approval;
  for (const { one, warranty, evidence } of checked) {
    one.status = awaitsApproval ? CaseStatus.PENDING_APPROVAL : CaseStatus.IN_PROGRESS;
    // The case passes to the store that validates it. Where the settings forbid this, checkStore
    // has already thrown.
    one.retailerId = storeOf(c).id;
    one.warranty = warranty;
    const at = new Date().toISOString();
    // Without goodWill in the query, false is stored, while a missing mileage stays undefined.
    one.validation = { at, evidence, mileage: mileage?.toString(), goodWill: goodWill === 'true' };
  }
  // Sent once for the case number, however many tyres it covers.
  notifyValidated(programme, all[0]);
  return reply(c, true);
}

function check(c: Context<SignedIn>, evidence: EvidenceItem[], mileage?: number) {
  const { programme } = c.var;
  // The first photo names the case, the operator and the programme for the whole tyre.
  const [first] = evidence;
  if (!first) throw invalid('There is no evidence.');
  const one = waitingCase(c, first.customerCaseId);
  checkOperator(c.var.session, first);
  checkStore(c, one);

  const cover = one.tyre.covers.find(({ warranty }) => warranty.id === first.programId);
  // The tyre needs a usable cover for the programme. A case that already has a warranty can't
  // switch to another one.
  if (!cover || !isUsable(cover) || (one.warranty && one.warranty !== cover.warranty)) {
    throw invalid('The case cannot run under this programme.');
  }
  const rules = warrantyRules(c, programme.market, cover.warranty);
  for (const { imageUrl, programRuleId, orderIndex } of evidence) {
    // Id and position must belong to the same rule; a match on just one of them isn't enough.
    if (!rules.some((rule) => rule.id === programRuleId && rule.orderIndex === orderIndex)) {
      throw invalid('A photo belongs to no rule of the programme.');
    }
    if (!isStored(programme, imageUrl) && !imageUrl.includes('/examples/')) {
      throw invalid('A photo has not been uploaded.');
    }
  }
  // The loop above looks only at photos that were sent. A rule whose photo or mileage is missing
  // shows up here.
  const unmet = rules.find((rule) => !isMet(rule, evidence, mileage));
  if (unmet) throw invalid(`The rule "${unmet.name}" is not met.`);

  // From 12,000 at the start, 42,000 gives exactly 30,000 and passes, while 42,001 is refused.
  // Without an initial mileage, Infinity makes the result negative, so the limit can't be
  // exceeded.
  const driven = (mileage ?? 0) - Number(one.tyre.initalMileage || Infinity);
  if (programme.market === 'KR' && driven > 30_000) throw new ApiError(15005, 'Driven too far.');
  return { one, warranty: cover.warranty };
}
