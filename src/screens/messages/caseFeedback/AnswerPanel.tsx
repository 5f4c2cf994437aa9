/*
 * Collects the requested photos and a comment, and sends them as one answer. The outer component
 * loads the photo rules if the request names any, and the inner form keeps the user's entries in
 * state. Sending goes through three steps in a fixed order: check the evidence, wait until the
 * photos are stored, then submit once.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { programRules } from '@/api/evidence';
import { Button } from '@/components/Button';
import { submitErrors } from '@/components/evidence/checks';
import { type EvidenceForm, noEvidence, photosStored } from '@/components/evidence/evidence';
import { EvidenceList } from '@/components/evidence/EvidenceList';
import { FormText } from '@/components/forms/FormText';
import { validateAndShowErrors } from '@/components/forms/rules';
import { Loaded } from '@/components/Loaded';
import { Text } from '@/components/Text';
import { type ProgramRule } from '@/contract/evidence';
import { type CaseFeedback } from '@/contract/messages';
import { type Id } from '@/contract/read';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';
import { withLoading } from '@/services/loading';
import { useQuery } from '@/services/queries';

import { requestedRules, submitOptionsOf } from './answer';

interface Props {
  /** The request's id, taken from the message's `referenceId`. */
  id: Id;
  request: CaseFeedback;
  /**
   * Runs as the submission's `onDone`; the parent then replaces this panel with its thanks.
   */
  onAnswered: () => void;
}

/** The form for the requested photos and a comment. It appears once the photo rules have loaded. */
export function AnswerPanel(props: Props) {
  const { programId = '', programRuleIds } = props.request;
  const wantsPhotos = programRuleIds.length > 0;
  // A hook can't be called conditionally, so the query gets `false` when there is nothing to load.
  const rules = useQuery(wantsPhotos && programRules(programId));
  // With no rules the form has no photo section and sends just the comment.
  if (!wantsPhotos) return <Form {...props} rules={[]} />;
  return (
    <Loaded query={rules}>
      {(all) => <Form {...props} rules={requestedRules(props.request, all)} />}
    </Loaded>
  );
}

const form: EvidenceForm = { depths: 0, doneCountsAsSending: true };

function Form({ id, request, rules, onAnswered }: Props & { rules: ProgramRule[] }) {
  const { t } = useTexts();
  const submitOnce = useSubmitOnce(`answer ${id}`);
  const [evidence, setEvidence] = useState(noEvidence);
  const [comment, setComment] = useState('');

  async function send() {
    // Only the evidence is checked, so an empty comment doesn't stop the answer.
    if (!validateAndShowErrors(submitErrors(rules, evidence, form))) return;
    // This has to come before `submitOptionsOf`, which copies the photo addresses into the request
    // body. If it yields false, nothing is sent and the entries stay.
    if (!(await withLoading(photosStored(rules, evidence), { blocking: true }))) return;
    await submitOnce({
      ...submitOptionsOf({ id, request, rules, evidence, comment }),
      onDone: onAnswered,
    });
  }

  return (
    <>
      {rules.length > 0 && (
        <>
          <Text role="heading" style={styles.heading}>
            {t('upload_images.title')}
          </Text>
          <EvidenceList rules={rules} evidence={evidence} onChange={setEvidence} form={form} />
        </>
      )}
      <FormText
        label={t('case_feedback.comment')}
        placeholder={t('feedback_page.input_placeholder')}
        multiline
        value={comment}
        onChangeText={setComment}
      />
      <Button title={t('continue')} onPress={send} />
    </>
  );
}

const styles = StyleSheet.create({ heading: { fontWeight: '600' } });
