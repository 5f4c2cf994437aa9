/*
 * Adds to a case's details what its examination brought: the evidence photos and a comment in the
 * caller's language. Evidence sent with the validation comes first; without it, examples are made
 * up from the warranty's rules. The status decides whether there are examples and which comment
 * appears.
 */
import { type Context } from 'hono';

import { type CaseDetails, CaseStatus } from '@/contract/cases';
import { type ProgramRule } from '@/contract/evidence';

import { warrantyRules } from '../evidence/rules';
import { type Case } from '../filing/cases';
import { inLanguage, type LocalizedText } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { treadDepths } from '../validation/dot';

/** The evidence submitted for a case, and the approver's comment. */
export function findingsOf(
  c: Context<SignedIn>,
  { status, warranty, validation }: Case,
): Pick<CaseDetails, 'customerCaseEvidences' | 'ochComment'> {
  const { market } = c.var.programme;
  const comment = comments[status];
  // A function, so the rules are looked up only when the case has no evidence of its own. An empty
  // evidence list counts as its own and isn't replaced.
  const examples = () =>
    warranty && !neverValidated.includes(status)
      ? examplesFor(warrantyRules(c, market, warranty))
      : [];
  return {
    ochComment: comment && inLanguage(c, comment),
    customerCaseEvidences: (validation?.evidence ?? examples()).map(
      ({ programId, orderIndex, imageUrl, treadDepth }) => ({
        programId,
        orderIndex,
        imageUrl,
        wornRate: market === 'IN' && treadDepth ? wornRate(Number(treadDepth)) : undefined,
      }),
    ),
  };
}

/**
 * A seeded case in one of these states shows no example photos.
 */
const neverValidated = [CaseStatus.PENDING_TO_SUBMIT, CaseStatus.EXPIRED, CaseStatus.WITHDRAWN];

/** Example evidence for seeded cases: one photo per mandatory rule, plus one for the first rule. */
const examplesFor = (rules: ProgramRule[]) =>
  [rules[0], ...rules.filter(({ mandatory, notUploadImage }) => mandatory && !notUploadImage)].map(
    ({ programId, orderIndex, examplePhoto }) => ({
      programId,
      orderIndex,
      imageUrl: examplePhoto,
      treadDepth: 6.4,
    }),
  );

/**
 * The share of usable tread that is gone, in percent. With an original depth of 8 and a minimum of
 * 1.6, a depth of 6.4 gives 100 × 1.6 / 6.4 = 25. Nothing caps the result, so a depth below the
 * minimum gives more than 100.
 */
function wornRate(depth: number): number {
  const { originTreadDepth, minTreadDepth } = treadDepths;
  return Math.round((100 * (originTreadDepth - depth)) / (originTreadDepth - minTreadDepth));
}

const granted: LocalizedText = {
  en: 'The damage cannot be repaired. The tyre is replaced under the programme.',
  ja: '修理できない損傷のため、保証により交換します。',
  ko: '수리할 수 없는 손상이므로 보증에 따라 교환합니다.',
  th: 'ความเสียหายไม่สามารถซ่อมได้ จึงเปลี่ยนยางให้ตามโปรแกรม',
  zh: '損傷無法修補，依方案予以補償。',
};

const denied: LocalizedText = {
  en: 'The tyre was driven on while it was flat, which the programme does not cover.',
  ja: 'パンクしたまま走行されたため、保証の対象外です。',
  ko: '펑크 상태로 주행하여 보증 대상이 아닙니다.',
  th: 'ยางถูกใช้งานขณะลมแบน ซึ่งไม่อยู่ในความคุ้มครอง',
  zh: '輪胎於失壓狀態下行駛，不在方案保障範圍內。',
};

/**
 * A status that isn't listed has no comment, and `ochComment` is then undefined.
 */
const comments: Partial<Record<CaseStatus, LocalizedText>> = {
  [CaseStatus.PAID]: granted,
  [CaseStatus.COMPLETED]: granted,
  [CaseStatus.APPROVED]: granted,
  [CaseStatus.REJECTED]: denied,
  [CaseStatus.APPROVAL_REJECTED]: denied,
};
