/*
 * Decides where a case opens from a scan, a list row or a saved draft. The scan and `openPending`
 * look the case up first and go by the status found there: pending leads to validation, anything
 * else to the details. The market's rules supply the lookup, the details route and any extra data
 * for the next screen.
 */
import { CaseStatus } from '@/contract/cases';
import { type CaseDraft } from '@/contract/validation';
import { openCaseDraft, openCaseValidation } from '@/flow/openValidation';
import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { scanCode } from '@/services/camera';
import { codeTextOrMessage } from '@/services/errorMessages';
import { withLoading } from '@/services/loading';
import { country } from '@/services/markets';
import { currentScreen, goTo } from '@/services/navigation';
import { showError, showPrompt } from '@/services/prompt';
import { toResult } from '@/services/requestError';

import { caseListRules, type CaseListRules, type KnownCase } from './markets';

export function openDetails(
  rules: CaseListRules,
  one: KnownCase & { ochComplaintNumber?: string },
) {
  const { caseNumber, ochComplaintNumber } = one;
  // Rules without `forDetails` add nothing, since spreading undefined is harmless. What the rules
  // do return comes last and would win over the fields before it.
  goTo(rules.details, { caseNumber, ochComplaintNumber, ...rules.forDetails?.(one) });
}

const openValidation = (rules: CaseListRules, one: KnownCase) =>
  openCaseValidation({
    caseNumber: one.caseNumber,
    internalProductId: one.registrationItem?.internalProductId,
    ...rules.forValidation?.(one),
  });

/** Scans an owner's QR code. Opens the validation for a pending case, the details for any other. */
export async function scanCase(rules: CaseListRules) {
  // Remembered so that the result can be dropped if the user moves to another screen during the
  // lookup.
  const list = currentScreen();
  const caseNumber = (await scanCode())?.data;
  // No data means there is nothing to look up, for example after a cancelled scan, so it ends
  // without a message.
  if (!caseNumber) return;
  if (!mayBeCaseNumber(caseNumber)) return showPrompt({ message: t('recognize_qrcode_tip') });

  const { data: found, error } = await toResult(withLoading(rules.find(caseNumber)));
  // Must come before the prompts and the navigation below; otherwise a late answer would interrupt
  // another screen. An ended session also stops here without a prompt.
  if (currentScreen() !== list || error?.sessionEnded) return;
  if (error)
    return showPrompt({ message: rules.showsErrorMessage ? codeTextOrMessage(error) : undefined });
  if (!found) return showPrompt({ message: t('invalid_qrcode_tip') });
  const open = found.status === CaseStatus.PENDING_TO_SUBMIT ? openValidation : openDetails;
  // The scanned number is set last, so the next screen gets the number that was looked up.
  open(rules, { ...found, caseNumber });
}

/**
 * Opens the validation of a listed case. Like a scan, this looks the case up first: if it has
 * expired or been withdrawn since the list was loaded, the details open, which show that.
 */
export async function openPending(
  rules: CaseListRules,
  one: KnownCase,
  validate = () => openValidation(rules, one),
) {
  const { data: found, error } = await toResult(withLoading(rules.find(one.caseNumber)));
  if (error) return showError(error);
  if (!found) return showPrompt({ message: label('entryGone') });
  // The fresh result is used for its status only. The validation and the details are both opened
  // with the data of the listed row.
  if (found.status === CaseStatus.PENDING_TO_SUBMIT) return validate();
  openDetails(rules, one);
}

/**
 * Goes through the same lookup as a listed case, but replaces the last step: a case that is still
 * pending reopens the draft instead of starting a new validation.
 */
export const resumeDraft = (draft: CaseDraft) =>
  openPending(caseListRules[country()], draft.customerCase, () => openCaseDraft(draft));

const mayBeCaseNumber = (text: string) => text.length === 8 && !Number.isNaN(parseInt(text));
