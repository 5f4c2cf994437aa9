/*
 * Lets a store read a request for more evidence on a case and answer it with photos. The requests
 * are seeded for each programme, and an answer is written onto the request object itself, so its
 * evidence also marks it as answered. The routes find a request through `ownRequest`, which checks
 * that its case belongs to the session. An answer passes the checks of operator, ids, earlier
 * evidence and photos before anything is stored.
 */
import { type Context, Hono } from 'hono';

import { CaseStatus } from '@/contract/cases';
import { type CaseFeedbackEvidence, type GivenEvidence } from '@/contract/messages';

import { damage, wholeTyre } from '../evidence/demands';
import { examplePicture, warrantyRules } from '../evidence/rules';
import { type Case, cases, casesOf } from '../filing/cases';
import { anyText, body, list, number, oneOf, query, record, text } from '../read';
import { warrantiesOf } from '../registration/warranties';
import { isStored } from '../shared/photos';
import { perMarket } from '../shared/programme';
import { ApiError, inLanguage, invalid, type LocalizedText, reply } from '../shared/replies';
import { checkOperator } from '../shared/rights';
import { type SignedIn } from '../shared/sessions';
import { messageTexts } from './messageTexts';

/** A request for more evidence on a case. One answer counts for the whole store. */
interface EvidenceRequest {
  id: number;
  case: Case;
  content: LocalizedText;
  /** Ids of rules of the road hazard programme. */
  ruleIds: number[];
  /** Seeded as already answered, with the example photos as its evidence. */
  answeredLongAgo?: true;
  /**
   * Once this has an entry, further answers are refused.
   */
  evidence: GivenEvidence[];
  comments: string[];
}

/**
 * Sent to the app as the programme's id, and also used to find the warranty whose rules apply.
 */
const roadHazard = 1;

/** The seeded requests: one with three rules, one with no mandatory rule, one already answered. */
export const evidenceRequests = perMarket((programme): EvidenceRequest[] => {
  // Takes the first case with the given status, so the seeded cases must include one for each
  // status used below.
  const request = (id: number, status: CaseStatus, content: LocalizedText, ruleIds: number[]) => ({
    id,
    case: cases(programme).find((one) => one.status === status)!,
    content,
    ruleIds,
    evidence: [],
    comments: [],
  });
  return [
    request(801, CaseStatus.IN_PROGRESS, messageTexts.blurred, [101, 102, 105]),
    request(802, CaseStatus.PENDING_APPROVAL, messageTexts.anythingElse, [105]),
    {
      ...request(803, CaseStatus.APPROVED, messageTexts.blurred, [101, 102]),
      answeredLongAgo: true,
    },
  ];
});

const Photo = record<CaseFeedbackEvidence>({
  imageUrl: text,
  orderIndex: number,
  programId: number,
  programRuleId: number,
  programRuleName: text,
  accountId: number,
  caseFeedbackId: number,
});

const Reply = record({
  accountId: number,
  caseFeedbackEvidences: list(Photo),
  caseFeedbackId: number,
  content: anyText,
  operatorId: number,
  operatorType: oneOf('RETAILER', 'SUBACCOUNT'),
  customerCaseId: number,
});

export const caseFeedbackRoutes = new Hono<SignedIn>()
  .get('/account/:accountId/case/feedback/get', (c) => {
    const request = named(c);
    return reply(c, {
      id: request.id,
      content: inLanguage(c, request.content),
      programId: roadHazard,
      programRuleIds: request.ruleIds.join(','),
      customerCaseId: request.case.id,
    });
  })
  .get('/account/:accountId/case/feedback/evidence/get', (c) =>
    reply(
      c,
      evidenceOf(c, named(c)).map((photo, place) => ({ id: place + 1, ...photo })),
    ),
  )
  .post('/account/:accountId/case/feedback/add', async (c) => {
    const sent = await body(c, {
      accountId: number,
      caseFeedbackReplies: list(Reply),
      id: number,
      status: oneOf(1),
    });
    const request = ownRequest(c, sent.id);
    // Only the first reply is read.
    const [answer] = sent.caseFeedbackReplies;
    // With an empty list `answer` is undefined. The lines below read its fields, so this check has
    // to refuse the empty object.
    checkOperator(c.var.session, answer ?? {});
    if (answer.caseFeedbackId !== request.id || answer.customerCaseId !== request.case.id) {
      throw invalid('This answer is for another request.');
    }
    // Asks `evidenceOf` rather than the request's own field, so that the request seeded as
    // answered is refused as well.
    if (evidenceOf(c, request).length > 0) throw new ApiError(6101, messageTexts.answeredAlready);
    checkPhotos(c, request, answer.caseFeedbackEvidences);
    // Stored only after all checks, so a refused answer leaves the request open. Nothing is
    // awaited since the body was read, so two answers can't both pass the check for earlier
    // evidence.
    request.evidence = answer.caseFeedbackEvidences;
    request.comments.push(answer.content);
    return reply(c, null);
  });

const named = (c: Context<SignedIn>) =>
  ownRequest(c, query(c, { caseFeedbackId: number }).caseFeedbackId);

/**
 * Finds a request whose case is among the session's own. Cases are compared by identity, not by
 * id. An unknown id and another store's request give the same error, so the caller can't tell them
 * apart.
 */
function ownRequest(c: Context<SignedIn>, id: number): EvidenceRequest {
  const { programme, session } = c.var;
  const request = evidenceRequests(programme).find((one) => one.id === id);
  if (request && casesOf(programme, session).includes(request.case)) return request;
  throw new ApiError(1002, 'There is no such request.');
}

/**
 * The seeded answer is built anew for each request, because its names depend on the reader's
 * language. It shows one photo of the whole tyre and two of the damage.
 */
const evidenceOf = (c: Context, { answeredLongAgo, evidence }: EvidenceRequest): GivenEvidence[] =>
  answeredLongAgo
    ? [wholeTyre, damage, damage].map(({ example, name }) => ({
        imageUrl: examplePicture(c, example),
        programRuleName: inLanguage(c, name),
      }))
    : evidence;

/**
 * Checks in both directions: each photo must be stored and belong to a requested rule, and each
 * requested rule that is mandatory needs at least one photo. For request 801, two photos for 101
 * and one for 102 are enough, since 105 is not mandatory.
 */
function checkPhotos(
  c: Context<SignedIn>,
  { ruleIds }: EvidenceRequest,
  photos: CaseFeedbackEvidence[],
) {
  const { programme } = c.var;
  const isRequested = ({ imageUrl, programRuleId }: CaseFeedbackEvidence) =>
    ruleIds.includes(programRuleId) && isStored(programme, imageUrl);
  if (!photos.every(isRequested)) throw invalid('Expected uploaded photos of what was asked for.');

  const warranty = warrantiesOf(programme.market).find(({ id }) => id === roadHazard)!;
  // Mandatory rules that this request didn't ask for are ignored.
  const missing = warrantyRules(c, programme.market, warranty).find(
    ({ id, mandatory }) =>
      mandatory &&
      ruleIds.includes(id) &&
      !photos.some(({ programRuleId }) => programRuleId === id),
  );
  if (missing) throw invalid(`Expected a photo for "${missing.name}".`);
}
