import { caseDrafts } from '@/api/validation';
import { type CaseDraft } from '@/contract/validation';
import { openCaseDraft, openCaseValidation } from '@/flow/openValidation';
import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { actAndSettle, enter, openScreen, phones, press, screen, type Start } from '@/testing';

import { type Member, validationMarkets } from './markets';

const routes = {
  AU: 'AuValidateNow',
  IN: 'InValidateNow',
  MY: 'MyValidateNow',
  TH: 'THValidateNow',
  KR: 'KRValidateNow',
  TW: 'TWValidateNow',
  JP: 'JPValidateNowOld',
  JPAllTyres: 'JPValidateNow',
} as const;

/** Opens one of the stand-in's cases as a retailer, in English. */
export async function openCase(member: Member, caseNumber?: string, start: Start = {}) {
  const { code: market, allTyres, sms } = validationMarkets[member];
  const app = await openScreen('CaseSubmitSuccessfully', {
    market,
    as: 'retailer',
    language: 'en',
    also: [routes[member]],
    ...start,
  });
  const open = (number = allTyres ? '91005001' : '91002002') =>
    actAndSettle(() =>
      openCaseValidation({
        caseNumber: number,
        internalProductId: 7001,
        invoiceNumber: 'INV-7',
        programId: 1,
        programType: allTyres ? '60D' : 'RH',
      }),
    );
  await open(caseNumber);

  const check = () => press(t(sms?.labels.first ?? 'continue'));
  async function proveOwner() {
    enter(t('verification_code_tip'), app.lastCode(phones[market].customer));
    await goOn();
  }
  return {
    ...app,
    open,
    /** Presses the button that starts the DOT check. */
    check,
    proveOwner,
    async toEvidence(program = /^30 Day/) {
      await check();
      if (!sms) return;
      await proveOwner();
      await press(program, 'radio');
      await goOn();
    },
    draftRow,
    /** Opens the first draft from the home screen, as the draft list would. */
    async resumeDraft(row?: CaseDraft) {
      const draft = row ?? (await draftRow());
      await actAndSettle(() => openCaseDraft(draft));
    },
  };
}

/** The first row of the draft list. */
const draftRow = async () => (await caseDrafts('').load(0)).result[0];

export const goOn = () => press(t('continue'));

export const saveDraft = () => press(t('register_tyre.save_as_draft'));

export const back = () => press(label('back'));

export const takePhoto = () => press(label('takePhoto'));

/** Opens a rule's dialog. `place` starts at 1. */
export const openRule = (place: number) => press(rows()[place - 1]);

/** The accessibility labels of the rule rows. */
export const rows = (): string[] =>
  screen
    .getAllByRole('button')
    .map(({ props }) => String(props.accessibilityLabel ?? props['aria-label']))
    .filter((name) => /, (Required|\d+\/\d+|Image upload)/.test(name));

/** Opens a rule, takes its photos, fills in its fields and presses "Done". */
export async function fulfil(place: number, photos: number, entries: Record<string, string> = {}) {
  await openRule(place);
  for (let taken = 0; taken < photos; taken++) await takePhoto();
  Object.entries(entries).forEach(([name, text]) => enter(name, text));
  await press(t('tread_depth.done'));
}
