/*
 * Provides the two screens that send feedback, both built on `FeedbackForm`. They differ in the
 * request, in how they check whether a feedback has arrived, and in where the user goes
 * afterwards. A new feedback is searched for across the listed conversations by `isInAThread`,
 * while a reply is checked by `isIn` in its own conversation only.
 */
import { useNavigation } from '@react-navigation/native';

import { createFeedback, feedbacks, replyToFeedback, thread } from '@/api/messages';
import { images } from '@/components/images';
import { type Feedback, MessageKind } from '@/contract/messages';
import { type Id } from '@/contract/read';
import { feedbackFilter } from '@/flow/onDevice';
import { useEndPage } from '@/flow/useEndPage';
import { useTexts } from '@/i18n/useTexts';
import { country, type Market } from '@/services/markets';
import { goHome } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';
import { type RouteProps } from '@/services/routes';

import { FeedbackForm } from './FeedbackForm';

/** Market-specific placeholders. They are not translated. */
const placeholders: Partial<Record<Market, string>> = {
  MY: 'We are offering English customer service. 我们提供中文客服。',
};

/** Begins a conversation with the programme. */
export function ConsumerFeedback() {
  const { t } = useTexts();
  const endWith = useEndPage();

  function onSent() {
    // Clear the saved search, which could hide the new feedback in the list.
    feedbackFilter.end();
    // Every way out of this prompt leaves the form: confirming opens the list, and cancelling or
    // going back leads home.
    showPrompt({
      title: t('feedback_page.noticication_center'),
      message: t('feedback_page.result_tip'),
      icon: images.invitation.successfulIcon,
      confirm: { action: () => endWith('MailList', { tab: 1 }) },
      cancel: { action: goHome },
      onBack: goHome,
    });
  }

  return (
    <FeedbackForm
      title={t('feedback')}
      button={t('sign_in.submit')}
      placeholder={placeholders[country()]}
      send={createFeedback}
      isThere={isInAThread}
      onSent={onSent}
    />
  );
}

/** Replies to the conversation shown on the previous screen. */
export function FeedbackReply({ route }: RouteProps<'FeedbackReply'>) {
  const { t } = useTexts();
  // After sending, the screen goes back only while it is focused. If another screen has opened on
  // top in the meantime, going back would close that one instead.
  const navigation = useNavigation();
  const { feedbackId } = route.params;
  return (
    <FeedbackForm
      title={t('feedback_reply')}
      button={t('sign_in.reply')}
      feedbackId={feedbackId}
      send={(feedback) => replyToFeedback(feedbackId, feedback)}
      isThere={(feedback) => isIn(feedbackId, feedback)}
      onSent={() => navigation.isFocused() && navigation.goBack()}
    />
  );
}

/** Whether one of the conversations in the list has this feedback. */
async function isInAThread(feedback: Feedback): Promise<boolean> {
  // Uses an empty search and looks only at the rows that `load(0)` returns.
  const { result } = await feedbacks('').load(0);
  // Comparing the row's text first avoids loading every conversation. Rows without a `referenceId`
  // turn into an empty array, which `flatMap` drops, so ids 7 and undefined give [7].
  const ids = result
    .filter((row) => row.templateType === MessageKind.feedback && row.content === feedback.content)
    .flatMap(({ referenceId }) => referenceId ?? []);
  // The candidates load in parallel. Without candidates the result is false, but if one load fails
  // the whole check rejects, so a failure is not mistaken for 'not there'.
  return (await Promise.all(ids.map((id) => isIn(id, feedback)))).includes(true);
}

/**
 * A thread entry has its photos as an array and a feedback has them as one string, so ['a', 'b']
 * is joined to 'a,b' before comparing. The text and the photo order must match exactly.
 */
const isIn = async (id: Id, { content, contentImages }: Feedback): Promise<boolean> =>
  (await thread(id).load()).some(
    (entry) => entry.content === content && entry.contentImages.join(',') === contentImages,
  );
