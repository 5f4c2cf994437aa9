/*
 * Runs the validation of one case as a flow over a single set of records. `prepare` or a draft
 * fills the records, the step components receive them, and the evidence step ends in `send`, which
 * turns them into a request. The programme in the records decides which rules are requested, and
 * those rules feed the evidence step, the request and the drafts alike.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { programRules } from '@/api/evidence';
import { validateCase } from '@/api/validation';
import { OpeningPage } from '@/flow/OpeningPage';
import { useRecord } from '@/flow/records';
import { useFlow } from '@/flow/useFlow';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';
import { getSafeErrorMessage } from '@/services/errorMessages';
import { useQuery } from '@/services/queries';
import { RequestError } from '@/services/requestError';
import { type RouteProps } from '@/services/routes';

import { validationOf } from './bodies';
import { CaseTypeStep } from './CaseTypeStep';
import { CheckStep } from './CheckStep';
import { caseDraftsOf, removeOtherDrafts } from './drafts';
import { EvidenceStep } from './EvidenceStep';
import { type Member, type ValidationMarket, validationMarkets } from './markets';
import { createValidationRecords, loadCase, type ValidationRecords } from './records';
import { sameValidation } from './sameValidation';

/** The wizard in which a retailer validates a filed case: tyre and owner, programme, evidence. */
export default function Validation({
  member,
  route,
}: RouteProps<'AuValidateNow'> & { member: Member }) {
  const { t } = useTexts();
  const navigation = useNavigation();
  const market = validationMarkets[member];
  const draft = route.params?.draft;
  // The initialiser runs once per mount, so the steps, the drafts and the request share one
  // records object across renders.
  const [records] = useState(createValidationRecords);
  const [program] = useRecord(records, 'program');
  const rulesQuery = useQuery(program && programRules(program.id));
  const rules = rulesQuery.data ?? [];
  const submitOnce = useSubmitOnce('validation');

  const flow = useFlow({
    steps: {
      check: t('validate.headers.validate'),
      caseType: market.caseTypes !== undefined && t('validate.headers.case_type'),
      evidence: t('validate.headers.upload_images'),
    },
    records,
    prepare: () => prepare(market, records, draft !== undefined),
    drafts: caseDraftsOf(market, records, rules, draft),
    onLeave: () => navigation.goBack(),
  });

  const send = () => {
    const validation = validationOf(market, records, rules);
    return submitOnce({
      ...sameValidation(market, records, validation),
      send: () => validateCase(validation),
      onSuccess() {
        // Not awaited, so the deletion doesn't hold up the end of the flow. It reads the id of
        // this visit's draft before its first await, hence before `flow.removeDraft` runs.
        void removeOtherDrafts(records);
        flow.removeDraft();
      },
      // A skip made on this visit and one restored from a draft (`inDraft`) both count.
      onDone: () =>
        flow.end('CaseSubmitSuccessfully', { isSkip: records.read('dot').skipped !== undefined }),
      errorPrompt: ({ code }) => ({ message: getSafeErrorMessage(code) }),
    });
  };

  // Drafts resume at the evidence step, so the earlier steps get no save action. The evidence step
  // passes `flow.frame` again to restore it.
  const step = { market, records, frame: { ...flow.frame, onSaveDraft: undefined } };
  switch (flow.step) {
    case undefined:
      return <OpeningPage {...flow.opening} />;
    case 'check':
      return <CheckStep {...step} onDone={flow.next} />;
    case 'caseType':
      return <CaseTypeStep {...step} onDone={flow.next} />;
    case 'evidence':
      return <EvidenceStep {...step} frame={flow.frame} rules={rulesQuery} onDone={send} />;
  }
}

/** Loads the case. Also sets its programme, unless a step or a draft provides that. */
async function prepare(market: ValidationMarket, records: ValidationRecords, fromDraft: boolean) {
  const id = await loadCase(market, records);
  // A market with case types gets its programme from that step, and a draft brings its own.
  if (market.caseTypes || fromDraft) return;
  // Without a programme no rules could be requested, so the opening fails here.
  if (id === undefined) throw new RequestError('malformed');
  records.change({ program: { id } });
}
