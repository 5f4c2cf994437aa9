/*
 * Runs the DOT check of a validation case and drives the dialog for correcting codes that failed.
 * Both the first check and a correction get their results from `dotChecks` and sort the tyres by
 * whether their result passed. The tyres that failed are kept in `failing`, which opens the dialog
 * and is also the input of the next correction. A correction ends in an offer to skip, another
 * attempt with the tyres that are left, or success. Typed codes and the skip live in the shared
 * records, so they outlast the dialog.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { validationSettings } from '@/api/validation';
import { showFieldErrors } from '@/components/forms/fieldErrors';
import { type CaseToValidate, DotStatus } from '@/contract/validation';
import { t, tList } from '@/i18n';
import { withLoading } from '@/services/loading';
import { showError, showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';
import { toResult } from '@/services/requestError';

import { dotChecks, passed, type Result } from './dotChecks';
import { type PromptTexts, type ValidationMarket } from './markets';
import { type ValidationRecords } from './records';

/**
 * The dialog opens at `notice`, moves to `form` when the retailer chooses to edit, and reaches
 * `success` after an accepted correction that needs confirming on screen.
 */
export type Stage = 'notice' | 'form' | 'success';

/**
 * Checks a case's DOT codes and lets the retailer correct wrong ones. Calls `onContinue` when the
 * codes are valid or the retailer skips the check.
 */
export function useDotCheck(
  market: ValidationMarket,
  records: ValidationRecords,
  onContinue: () => unknown,
) {
  const navigation = useNavigation();
  // The fallback of 2 applies until the settings have loaded, and also if the setting is missing
  // or 0.
  const allowance = useQuery(validationSettings()).data?.dot_skip_mapping || 2;
  /** The tyres whose codes are being corrected; none while the dialog is closed. */
  const [failing, setFailing] = useState<CaseToValidate[]>([]);
  const [stage, setStage] = useState<Stage>('notice');
  const checks = dotChecks(market, records);

  /** Returns undefined on error, or if the screen lost focus meanwhile. */
  async function runWithLoading<T>(work: Promise<T>) {
    const { data, error } = await toResult(withLoading(work));
    // The focus test comes before the error is shown, so a late failure doesn't open a prompt over
    // another screen.
    if (!navigation.isFocused()) return undefined;
    if (error) showError(error);
    return data;
  }

  async function check() {
    // Resending the SMS code must not make the retailer skip the DOT check a second time.
    if (market.sms && records.read('dot').skipped === 'here') return onContinue();
    const results = await runWithLoading(checks.check());
    if (!results) return;
    const failed = results.filter((result) => !passed(result));
    if (failed.length === 0) return onContinue();
    // One invalid or unwritten code is enough to open the dialog, which then lists every failed
    // tyre, whatever its outcome. If there is none, only the first error is shown.
    if (failed.some(({ outcome }) => outcome === 'invalid' || outcome === 'notWritten')) {
      setFailing(failed.map(({ tyre }) => tyre));
    } else {
      showError(failed[0].error);
    }
  }

  async function correct() {
    const correction = await runWithLoading(checks.correct(failing, allowance));
    if (!correction) return;
    const { results, offersSkip } = correction;
    // A tyre without a result in this round counts as not passed: if A, B and C are failing and
    // only A passes, B and C stay. Tyres are compared by identity, so the results must hold the
    // same objects that were handed to `correct`.
    const left = failing.filter((tyre) => !results.some((one) => one.tyre === tyre && passed(one)));
    // The skip offer takes precedence over tyres that are left. The dialog is closed first, and
    // declining the offer leaves it closed.
    if (offersSkip) {
      setFailing([]);
      offerSkip(() => {
        // The skip must be recorded before going on, because `check` reads it when the SMS step is
        // repeated.
        records.patch('dot', { skipped: 'here' });
        void onContinue();
      });
    } else if (left.length > 0) {
      setFailing(left);
      showCorrectionError(market, results);
    } else if (market.allTyres) {
      // Only the route for all tyres goes on by itself here. For a single tyre, the two branches
      // below change the dialog without calling `onContinue`.
      onContinue();
    } else if (results[0].verdict?.status === DotStatus.ACCEPTED) {
      close();
    } else {
      setStage('success');
    }
  }

  function close() {
    setFailing([]);
    setStage('notice');
    // Keep the typed codes when there are several, so that they needn't all be retyped.
    if (!market.allTyres) records.patch('dot', { typed: {} });
  }

  return {
    check,
    correction: failing.length > 0 && {
      tyres: failing,
      stage,
      onEdit: () => setStage('form'),
      onConfirm: correct,
      onClose: close,
    },
  };
}

/**
 * The id keeps the fields of several tyres apart, so an error reaches the right input.
 */
export const dotField = ({ customerCaseId }: CaseToValidate) => `dot ${customerCaseId}`;

const offerSkip = (action: () => void) =>
  showPrompt({
    message: t('validate.skip_validation_confirm'),
    confirm: { text: t('validate.skip_dot_continue'), action },
  });

/** Shows why the corrected DOT codes were not accepted. */
function showCorrectionError(
  { allTyres, dot: { correction } }: ValidationMarket,
  results: Result[],
) {
  const tyresWith = (...outcomes: Result['outcome'][]) =>
    results.filter(({ outcome }) => outcomes.includes(outcome)).map(({ tyre }) => tyre);
  // Only one prompt is shown per attempt, in this order: empty codes, unchecked codes (all tyres
  // only), then rejected codes.
  const [empty, unchecked, invalid] = [
    tyresWith('empty'),
    tyresWith('unchecked'),
    tyresWith('invalid'),
  ];

  if (empty.length > 0) return showDotError(correction.whenEmpty, empty);
  if (allTyres && unchecked.length > 0) {
    const names = tList('common.name.vehicleInfo.wheel_postion');
    // Wheel positions count from 1 and the list of names from 0, so position 3 reads `names[2]`.
    const wheels = unchecked.map(({ wheelPostion = 0 }) => names[wheelPostion - 1]);
    const message = [t('dot_verification.invalid_dot'), ...wheels].join('\n');
    return showPrompt({ title: '', message });
  }
  if (invalid.length > 0) return showDotError(correction.whenRejected, invalid);
  // Reached when no code is empty or invalid, for example a single tyre whose code is unchecked.
  // No field is marked, because the code itself wasn't rejected.
  showDotError({ message: 'dot_verification.invalid_dot_message' }, []);
}

function showDotError(texts: PromptTexts, tyres: CaseToValidate[]) {
  const message = t(texts.message);
  showPrompt({ title: texts.title ? t(texts.title) : '', message });
  showFieldErrors(tyres.map((tyre) => ({ field: dotField(tyre), message })));
}
