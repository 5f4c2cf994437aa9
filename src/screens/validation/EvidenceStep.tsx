/*
 * Combines the rules, the gathered evidence and the market's extra fields into one form. Photos
 * already on file are merged in whenever evidence is read, both for display and before an update.
 * Continue checks the entries, waits for the photos to be stored and then calls onDone; saving a
 * draft waits for the photos but skips the entry checks.
 */
import { mileageWithin, submitErrors } from '@/components/evidence/checks';
import { type ChangeEvidence, photosStored } from '@/components/evidence/evidence';
import { EvidenceList } from '@/components/evidence/EvidenceList';
import { useMileageLimit } from '@/components/evidence/useMileageLimit';
import { CommentField } from '@/components/forms/CommentField';
import { validateAndShowErrors } from '@/components/forms/rules';
import { ListPlaceholder } from '@/components/lists/notices';
import { Section } from '@/components/summary/Section';
import { type ProgramRule } from '@/contract/evidence';
import { useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';
import { useTexts } from '@/i18n/useTexts';
import { type QueryResult } from '@/services/queries';

import { GoodWillAndMileage, wholeMileage } from './GoodWillAndMileage';
import { mileageOf, type StepProps, withPhotosOnFile } from './records';

interface Props extends StepProps {
  rules: QueryResult<ProgramRule[]>;
}

/**
 * Collects the evidence that the programme's rules require. The case can't be submitted or saved
 * until the rules have loaded.
 */
export function EvidenceStep({ market, records, frame, rules: rulesQuery, onDone }: Props) {
  const { t } = useTexts();
  const [[tyre]] = useRecord(records, 'tyres');
  const [caseNumber] = useRecord(records, 'caseNumber');
  const [program] = useRecord(records, 'program');
  const [gathered] = useRecord(records, 'evidence');
  const [extras, changeExtras] = useRecord(records, 'extras');
  const { evidence: form, extraFields } = market;
  const hasMileage = form.mileage !== undefined || extraFields === 'goodWillAndMileage';
  // The hook has to run before the early return below, so that the order of hooks stays the same
  // once the rules arrive.
  const limit = useMileageLimit(hasMileage);

  const rules = rulesQuery.data;
  // Tests for missing data, not for length: an empty rule list is an array and passes. Without
  // rules, the page gets neither a Continue handler nor a draft handler.
  if (!rules) {
    return (
      <StepPage frame={{ ...frame, onSaveDraft: undefined }}>
        <ListPlaceholder error={rulesQuery.error} loading retry={rulesQuery.reload} />
      </StepPage>
    );
  }

  const evidence = withPhotosOnFile(gathered, rules, tyre, program);
  // Reads the evidence at the time of the call instead of using the rendered value. An update that
  // arrives late, such as a finished upload, would otherwise overwrite changes made since that
  // render.
  const change: ChangeEvidence = (update) =>
    records.change({
      evidence: update(withPhotosOnFile(records.read('evidence'), rules, tyre, program)),
    });

  const send = async () => {
    const mileage = mileageOf(market, evidence, extras);
    // Checks that don't apply contribute false. The whole-number check is limited to the market
    // with the goodwill field, since other mileages may have decimals, for example 15000.5.
    const errors = [
      ...submitErrors(rules, evidence, form),
      extraFields === 'goodWillAndMileage' && wholeMileage(extras.mileage),
      mileageWithin(mileage, limit, 'mileage'),
    ];
    // The order matters: invalid entries stop the submission before it waits for uploads, and
    // onDone runs only when photosStored gives a true result.
    if (validateAndShowErrors(errors) && (await photosStored(rules, evidence))) await onDone();
  };
  // Unfinished evidence may be saved, so submitErrors isn't consulted here; only photos that
  // couldn't be stored hold a draft back.
  const onSaveDraft = async () => (await photosStored(rules, evidence)) && frame.onSaveDraft?.();

  return (
    <StepPage frame={{ ...frame, onSaveDraft }} onContinue={send}>
      <Section title={t('upload_images.title')}>
        <EvidenceList
          rules={rules}
          evidence={evidence}
          onChange={change}
          form={form}
          known={{
            originalDepth: tyre.originTreadDepth,
            maxDepth: tyre.maxTreadDepth,
            minDepth: tyre.minTreadDepth,
            registeredMileage: tyre.mileage,
          }}
          noteFor={({ name }) =>
            name === market.numberedRule
              ? `${t('case_details.case_number')}: ${caseNumber}`
              : undefined
          }
        />
      </Section>
      {extraFields === 'goodWillAndMileage' && (
        <GoodWillAndMileage {...extras} onChange={changeExtras} />
      )}
      {extraFields === 'comment' && (
        <CommentField value={extras.comment} onChange={(comment) => changeExtras({ comment })} />
      )}
    </StepPage>
  );
}
