import { answerCaseFeedback, givenEvidence } from '@/api/messages';
import { type Evidence, photoAddresses } from '@/components/evidence/evidence';
import { type ProgramRule } from '@/contract/evidence';
import { type CaseFeedback, type CaseFeedbackAnswer } from '@/contract/messages';
import { type Id } from '@/contract/read';
import { cannotTell } from '@/flow/lookUp';
import { accountId, login, userId } from '@/services/session';

/** Returns the requested photo rules in the programme's order, renumbered from 0. */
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

/**
 * Builds the options for `useSubmitOnce`. If the response is lost, the look-up checks the saved
 * evidence to see whether the answer arrived.
 */
export function submitOptionsOf(answer: Answer) {
  const body = bodyOf(answer);
  const photos = body.caseFeedbackReplies[0].caseFeedbackEvidences.map(({ imageUrl }) => imageUrl);
  async function find() {
    const given = await givenEvidence(answer.id).load();
    if (given.length === 0) return undefined;
    // If none of the photos is ours, a colleague may have answered.
    if (!given.some(({ imageUrl = '' }) => photos.includes(imageUrl))) throw cannotTell();
    return given;
  }
  return {
    about: answer.id,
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
