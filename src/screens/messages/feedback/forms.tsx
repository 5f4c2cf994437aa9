import { useNavigation } from '@react-navigation/native';

import { createFeedback, feedbacks, replyToFeedback, thread } from '@/api/messages';
import { images } from '@/components/images';
import { type Feedback, MessageKind } from '@/contract/messages';
import { type Id } from '@/contract/read';
import { lookUpNewEntry } from '@/flow/lookUp';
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
      lookUp={(feedback) => lookUpNewEntry(() => threadsWith(feedback), String)}
      onSent={onSent}
    />
  );
}

/** Replies to the conversation shown on the previous screen. */
export function FeedbackReply({ route }: RouteProps<'FeedbackReply'>) {
  const { t } = useTexts();
  const navigation = useNavigation();
  const { feedbackId } = route.params;
  return (
    <FeedbackForm
      title={t('feedback_reply')}
      button={t('sign_in.reply')}
      feedbackId={feedbackId}
      send={(feedback) => replyToFeedback(feedbackId, feedback)}
      lookUp={(feedback) => lookUpNewEntry(() => indexesOf(feedback, feedbackId), String)}
      onSent={() => navigation.isFocused() && navigation.goBack()}
    />
  );
}

/** Returns the ids of the conversations whose list row shows this feedback. */
async function threadsWith(feedback: Feedback): Promise<Id[]> {
  const { result } = await feedbacks('').load(0);
  const ids = result
    .filter((row) => row.templateType === MessageKind.feedback && row.content === feedback.content)
    .flatMap(({ referenceId }) => referenceId ?? []);
  const indexes = await Promise.all(ids.map((id) => indexesOf(feedback, id)));
  return ids.filter((_, index) => indexes[index].length > 0);
}

/**
 * Returns the indexes of the user's entries that match this feedback. Entries have no ids, but
 * their indexes are stable.
 */
async function indexesOf({ content, contentImages }: Feedback, feedbackId: Id): Promise<number[]> {
  const entries = await thread(feedbackId).load();
  return entries.flatMap((entry, place) =>
    !entry.userId && entry.content === content && entry.contentImages.join(',') === contentImages
      ? [place]
      : [],
  );
}
