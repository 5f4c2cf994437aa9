/*
 * Shows one of two views, chosen by a local index: an overview with a card per proof, or the page
 * of a single tyre. The proofs come in as props, and each edit goes out through `changeTyre` into
 * the shared records. A page can be left by its buttons only once its tyre has no errors. The
 * overview calls `onDone` only after its own checks pass and the pictures of all tyres are stored.
 */
import { useState } from 'react';

import { type ChangeEvidence, noEvidence } from '@/components/evidence/evidence';
import { EvidenceList } from '@/components/evidence/EvidenceList';
import { useMileageLimit } from '@/components/evidence/useMileageLimit';
import { CommentField } from '@/components/forms/CommentField';
import { firstError, validateAndShowErrors } from '@/components/forms/rules';
import { HalfPicker } from '@/components/pickers/HalfPicker';
import { TyreCard } from '@/components/TyreCard';
import { allStored } from '@/components/uploads';
import { type RemovalReason } from '@/contract/normalWarranty';
import { StepPage } from '@/flow/StepPage';
import { useTexts } from '@/i18n/useTexts';
import { type QueryResult } from '@/services/queries';

import { type CaseTyre, recordOf } from './caseTyre';
import { evidenceForm, isAsNew, overviewErrors, picturesOf, type Proof, tyreErrors } from './proof';
import { ProofCard } from './ProofCard';
import { changeTyre, type StepProps } from './records';

interface Props extends StepProps {
  proofs: Proof[];
  reasons: QueryResult<RemovalReason[]>;
}

/** Collects the removal reason and evidence of each tyre: an overview, plus a page per tyre. */
export function EvidenceStep({ records, frame, proofs, reasons, onDone }: Props) {
  const { t } = useTexts();
  const limit = useMileageLimit();
  /** Index of the tyre whose page is open. An index outside `proofs` shows the overview. */
  const [place, setPlace] = useState(-1);
  // Both -1 and `proofs.length` give undefined here, which selects the overview. The annotation
  // makes the compiler insist on that check.
  const proof: Proof | undefined = proofs[place];

  // Marks a tyre as opened when its page is entered. With three proofs, continuing from the last
  // page calls `open(3)`: 3 isn't an index of `proofs`, so no tyre is marked and the overview
  // returns.
  function open(other: number) {
    if (other in proofs) changeTyre(records, proofs[other].tyre.key, () => ({ opened: true }));
    setPlace(other);
  }

  if (proof) {
    // Going back is validated as well, so neither button leaves a page with errors.
    const leaveFor = (other: number) =>
      validateAndShowErrors(tyreErrors(proof, limit)) && open(other);
    // The key makes React mount a fresh page per tyre, so component state doesn't carry over to
    // the next one.
    return (
      <StepPage
        key={proof.tyre.key}
        frame={frame}
        previous={{
          title: t(place === 0 ? 'common.return' : 'normal_warranty.previous_tyre'),
          // From the first page this is -1, the overview, which is why the title differs there.
          onPress: () => leaveFor(place - 1),
        }}
        continueTitle={t(place === proofs.length - 1 ? 'submit' : 'normal_warranty.next_tyre')}
        onContinue={() => leaveFor(place + 1)}
      >
        <TyreCard
          title={`${t('confirm_your_info.tyre_info')} ${place + 1}`}
          tyre={recordOf(proof.tyre.facts)}
        />
        <TyreEvidence
          proof={proof}
          reasons={reasons}
          change={(update) => changeTyre(records, proof.tyre.key, update)}
        />
      </StepPage>
    );
  }

  // Uploads are awaited only once the entries are valid. If `allStored` gives false, the step
  // stays open.
  async function next() {
    const errors = proofs.flatMap((each) => overviewErrors(each, limit));
    if (validateAndShowErrors(errors) && (await allStored(proofs.flatMap(picturesOf)))) onDone();
  }

  // A card counts as complete by the same errors that keep its page from being left.
  return (
    <StepPage
      frame={frame}
      previous={{ title: t('common.previous'), onPress: frame.onBack }}
      continueTitle={t('common.next')}
      onContinue={next}
    >
      {proofs.map((each, at) => (
        <ProofCard
          key={each.tyre.key}
          proof={each}
          place={at}
          // eslint-disable-next-line house/texts-by-hook -- The messages aren't rendered.
          complete={!firstError(tyreErrors(each, limit))}
          onPress={() => open(at)}
        />
      ))}
    </StepPage>
  );
}

interface TyreProps extends Pick<Props, 'reasons'> {
  proof: Proof;
  /**
   * The update gets the tyre and returns only the fields to replace, so it can build on the
   * evidence it is handed.
   */
  change: (update: (tyre: CaseTyre) => Partial<CaseTyre>) => void;
}

function TyreEvidence({ proof: { tyre, rules, evidence, known }, reasons, change }: TyreProps) {
  const { t } = useTexts();
  // For an as-new tyre the depths are put back after the update, so an edit can change the other
  // evidence but not them.
  const changeEvidence: ChangeEvidence = (update) =>
    change(({ evidence: now }) => ({
      evidence: { ...update(now), ...(isAsNew(known) && { depths: now.depths }) },
    }));
  // Choosing a reason also replaces the evidence with `noEvidence`, so nothing entered under the
  // former reason remains.
  return (
    <>
      <HalfPicker
        name="reason"
        required
        label={t('upload_images.remove_reason.title')}
        placeholder={t('upload_images.remove_reason.placeholder')}
        options={reasons.data}
        loadError={reasons.error}
        value={tyre.reason}
        onChange={(reason) => change(() => ({ reason, evidence: noEvidence }))}
      />
      {rules.length > 0 && (
        <EvidenceList
          {...{ rules, evidence, known }}
          form={evidenceForm}
          onChange={changeEvidence}
        />
      )}
      <CommentField value={tyre.comment} onChange={(comment) => change(() => ({ comment }))} />
    </>
  );
}
