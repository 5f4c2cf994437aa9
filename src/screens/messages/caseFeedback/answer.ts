import { answerCaseFeedback, givenEvidence } from '@/api/messages';
import { type Evidence, photoAddresses } from '@/components/evidence/evidence';
import { type ProgramRule } from '@/contract/evidence';
import { type CaseFeedback, type CaseFeedbackAnswer } from '@/contract/messages';
import { type Id } from '@/contract/read';
import { ask } from '@/services/queries';
import { asRefusal } from '@/services/refusal';
import { accountId, login, userId } from '@/services/session';

/** The rules that a request names, in the programme's order and numbered anew from 0. */
export const askedFor = ({ programRuleIds }: CaseFeedback, rules: ProgramRule[]): ProgramRule[] =>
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

/** For `useLastSend`. Where the service's reply is lost, its evidence tells that the answer arrived. */
export function sendingOf(answer: Answer) {
  const body = bodyOf(answer);
  const lookUp = async () => (await ask(givenEvidence(answer.id))).length > 0 || undefined;
  return {
    subject: answer.id,
    send: () =>
      answerCaseFeedback(body).catch(async (failure: unknown) => {
        const arrived = asRefusal(failure).mayHaveArrived && (await lookUp().catch(() => false));
        if (!arrived) throw failure;
      }),
    lookUp,
    asksFirst: body.caseFeedbackReplies[0].caseFeedbackEvidences.length === 0,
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
