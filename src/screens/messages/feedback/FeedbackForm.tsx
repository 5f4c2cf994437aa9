import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';

import { Button } from '@/components/Button';
import { FormText } from '@/components/forms/FormText';
import { must, validateAndShowErrors } from '@/components/forms/rules';
import { Screen } from '@/components/Screen';
import { hp } from '@/components/theme';
import { UploadImages, useUploadImages } from '@/components/UploadImages';
import { type Feedback } from '@/contract/messages';
import { type Id } from '@/contract/read';
import { proofOnly } from '@/flow/lookUp';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';
import { withLoading } from '@/services/loading';

interface Props {
  title: string;
  button: string;
  placeholder?: string;
  /** The conversation to reply to. */
  feedbackId?: Id;
  send: (feedback: Feedback) => Promise<unknown>;
  /** Whether the service has it. Only asked about a feedback with photos. */
  isThere: (feedback: Feedback) => Promise<boolean>;
  onSent: () => void;
}

const maxLength = 800;

/** The form for sending a text and up to nine photos to the programme. */
export function FeedbackForm({
  title,
  button,
  placeholder,
  feedbackId,
  send,
  isThere,
  onSent,
}: Props) {
  const { t } = useTexts();
  const submitOnce = useSubmitOnce(`feedback ${feedbackId}`);
  const [content, setContent] = useState('');
  const pictures = useUploadImages();

  async function submit() {
    if (!validateAndShowErrors([must('content', content, 'feedback_page.message')])) return;
    Keyboard.dismiss();
    // `blocking` keeps the user on the form while the photos finish uploading.
    const addresses = await withLoading(pictures.addresses(), { blocking: true });
    if (!addresses) return;
    const feedback = { content, contentImages: addresses.join(',') };
    await submitOnce({
      about: content.trim(),
      subject: feedback,
      send: () => send(feedback),
      // A colleague can write the same words, but only this feedback has these photos. If the
      // service has reformatted the text, the look-up misses it.
      lookUp:
        addresses.length > 0
          ? proofOnly({ find: async () => (await isThere(feedback)) || undefined })
          : undefined,
      onDone() {
        // Clear the form: if a push notification opens another screen, the user can return here.
        setContent('');
        pictures.clear();
        onSent();
      },
    });
  }

  return (
    <Screen title={title} footer={<Button title={button} onPress={submit} />}>
      <FormText
        name="content"
        label={t('feedback_page.input_title')}
        required
        note={`${content.length}/${maxLength}`}
        placeholder={placeholder ?? t('feedback_page.input_placeholder')}
        multiline
        maxLength={maxLength}
        value={content}
        onChangeText={setContent}
        style={styles.text}
      />
      <UploadImages data={pictures} size={104} />
    </Screen>
  );
}

const styles = StyleSheet.create({ text: { minHeight: hp(190) } });
