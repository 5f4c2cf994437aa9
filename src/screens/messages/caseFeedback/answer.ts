import { answerCaseFeedback, givenEvidence } from '@/api/messages';
import { type Evidence, photoAddresses } from '@/components/evidence/evidence';
import { type ProgramRule } from '@/contract/evidence';
import { type CaseFeedback, type CaseFeedbackAnswer } from '@/contract/messages';
import { type Id } from '@/contract/read';
import { cannotTell } from '@/flow/lookUp';
import { accountId, login, userId } from '@/services/session';

/** The rules that a request names, in the programme's order and numbered anew from 0. */
export const requestedRules = (
  { programRuleIds }: CaseFeedback,
  rules: ProgramRule[],
): ProgramRule[] =>
  rules
    .filter(({ id }) => programRuleIds.some((named) => Number(named) === id))
    .map((rule, orderIndex) => ({ ...rule, orderIndex }));

interface Answer {
  id: Id;
  request: CaseFeedback;
  rules: ProgramRule[];
  evidence: Evidence;
  comment: string;
}

/** For `useSubmitOnce`. Where the service's reply is lost, its evidence tells that the answer arrived. */
export function submitOptionsOf(answer: Answer) {
  const body = bodyOf(answer);
  const photos = body.caseFeedbackReplies[0].caseFeedbackEvidences.map(({ imageUrl }) => imageUrl);
  async function find() {
    const given = await givenEvidence(answer.id).load();
    if (given.length === 0) return undefined;
    // Other photos may be a colleague's answer.
    if (!given.some(({ imageUrl = '' }) => photos.includes(imageUrl))) throw cannotTell();
    return given;
  }
  return {
    subject: photos,
    entries: body,
    send: () => answerCaseFeedback(body),
    lookUp: photos.length > 0 ? { find } : undefined,
  };
}

function bodyOf({
  id: caseFeedbackId,
  request,
  rules,
  evidence,
  comment,
}: Answer): CaseFeedbackAnswer {
  const caseFeedbackEvidences = rules.flatMap((rule) =>
    photoAddresses(evidence, rule).map((imageUrl) => ({
      imageUrl,
      orderIndex: rule.orderIndex,
      programId: rule.programId,
      programRuleId: rule.id,
      programRuleName: rule.name,
      accountId: accountId(),
      caseFeedbackId,
    })),
  );
  const reply = {
    accountId: accountId(),
    caseFeedbackEvidences,
    caseFeedbackId,
    content: comment,
    operatorId: userId(),
    operatorType: login()?.role,
    customerCaseId: request.customerCaseId,
  };
  return { accountId: accountId(), caseFeedbackReplies: [reply], id: request.id, status: 1 };
}
