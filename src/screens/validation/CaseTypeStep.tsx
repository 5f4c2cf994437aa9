/*
 * Joins two sources: the programme entries stored on the case's first tyre, and the queried list
 * of all case types, which supplies the names. The preselected or pressed programme stays local
 * until Continue writes it to the records and calls onDone.
 */
import { useState } from 'react';

import { caseTypes } from '@/api/validation';
import { noEvidence } from '@/components/evidence/evidence';
import { ListPlaceholder } from '@/components/lists/notices';
import { type OfferedProgram, ProgramList } from '@/components/ProgramList';
import { type CaseType } from '@/contract/filing';
import { type Id } from '@/contract/read';
import { useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';
import { useTexts } from '@/i18n/useTexts';
import { showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';
import { sameId } from '@/services/sameId';

import { type StepProps } from './records';

/**
 * Lets the retailer choose one of the case's active programmes. Changing the programme clears the
 * evidence, because each has its own rules.
 */
export function CaseTypeStep({ market, records, frame, onDone }: StepProps) {
  const { t } = useTexts();
  const [[{ ctripList = [] }]] = useRecord(records, 'tyres');
  const [current] = useRecord(records, 'program');
  const [pressed, setPressed] = useState<CaseType>();
  const { data: all, error, reload } = useQuery(caseTypes());

  // Returns a list so that flatMap drops an entry whose id is unknown. While the query is loading,
  // it returns an empty list.
  const named = (id?: Id) => all?.filter((program) => sameId(program.id, id)) ?? [];
  const running = ctripList.filter(({ expires }) => !expires);
  const offered = running.flatMap(({ paramId, expiredAt }) =>
    named(paramId).map((program): OfferedProgram => ({ ...program, validUntil: expiredAt })),
  );
  // A draft's programme stays selected even if it is no longer offered.
  const kept = running.length > 0 ? named(current?.id).at(0) : undefined;
  // A press wins over the stored programme, which wins over the first offer. With programme 7
  // stored and 3 and 4 offered, 7 stays chosen until the user presses another.
  const chosen = pressed ?? kept ?? offered.at(0);

  function next() {
    if (!chosen) return showPrompt({ message: t('case_type_tip') });
    const program = { id: chosen.id, name: chosen.name };
    // The same programme keeps its other stored fields and its evidence. A different one replaces
    // the programme and empties the evidence in one change, so the two can't disagree.
    records.change(
      sameId(chosen.id, current?.id)
        ? { program: { ...current, ...program } }
        : { program, evidence: noEvidence },
    );
    onDone();
  }

  // Some markets keep Continue even with nothing on offer; next() then shows a prompt if nothing
  // is chosen.
  const canContinue = all && (offered.length > 0 || market.caseTypes?.continuesWithNone);
  return (
    <StepPage frame={frame} onContinue={canContinue ? next : undefined}>
      {offered.length === 0 && (
        <ListPlaceholder error={all ? undefined : error} loading={!all} retry={reload} />
      )}
      <ProgramList programs={offered} chosen={chosen?.id} onChoose={setPressed} />
    </StepPage>
  );
}
