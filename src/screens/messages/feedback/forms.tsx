import { useNavigation } from '@react-navigation/native';

import { createFeedback, feedbacks, replyToFeedback, thread } from '@/api/messages';
import { images } from '@/components/images';
import { type Feedback, MessageKind } from '@/contract/messages';
import { type Id } from '@/contract/read';
import { feedbackFilter } from '@/flow/onDevice';
import { useEnding } from '@/flow/useEnding';
import { useTexts } from '@/i18n/useTexts';
import { country, type Market } from '@/services/markets';
import { goHome } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';
import { type RouteProps } from '@/services/routes';

import { FeedbackForm } from './FeedbackForm';

/** The same in every language. */
const placeholders: Partial<Record<Market, string>> = {
  MY: 'We are offering English customer service. 我们提供中文客服。',
};

/** Begins a conversation with the programme. */
export function ConsumerFeedback() {
  const { t } = useTexts();
  const endWith = useEnding();

  function onSent() {
    // An old search would hide the new feedback from its sender.
    feedbackFilter.end();
    showPrompt({
      title: t('feedback_page.noticication_center'),
      message: t('feedback_page.result_tip'),
      icon: images.invitation.successfulIcon,
      confirm: { action: () => endWith('MailList', { tab: 1 }) },
      cancel: { action: goHome },
    });
  }

  return (
    <FeedbackForm
      title={t('feedback')}
      button={t('sign_in.submit')}
      placeholder={placeholders[country()]}
      send={createFeedback}
      hasArrived={isNewestFeedback}
      onSent={onSent}
    />
  );
}

/** Continues the conversation that lies beneath it. */
export function FeedbackReply({ route }: RouteProps<'FeedbackReply'>) {
  const { t } = useTexts();
  const navigation = useNavigation();
  const { feedbackId } = route.params;
  return (
    <FeedbackForm
      title={t('feedback_reply')}
      button={t('sign_in.reply')}
      send={(feedback) => replyToFeedback(feedbackId, feedback)}
      hasArrived={(feedback) => isLastWord(feedbackId, feedback)}
      onSent={() => navigation.isFocused() && navigation.goBack()}
    />
  );
}

async function isNewestFeedback(feedback: Feedback): Promise<boolean> {
  const { result } = await feedbacks('').load(0);
  const newest = result.find(({ templateType }) => templateType === MessageKind.feedback);
  return newest?.referenceId !== undefined && isLastWord(newest.referenceId, feedback);
}

/** Whether this is what the user has said last in a conversation. */
async function isLastWord(feedbackId: Id, { content, contentImages }: Feedback): Promise<boolean> {
  const entries = await thread(feedbackId).load();
  const last = entries.filter(({ userId }) => !userId).at(-1);
  return last?.content === content && last.contentImages.join(',') === contentImages;
}
