/*
 * Chooses the body of a message by its `notification.details`: HTML, a form, or plain text for
 * everything else. The form sends its values through `useSubmitOnce`, then keeps what was sent in
 * its own state and hands it to `changeRows`, so that the message is read-only now and when it is
 * reopened.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { reportNotice } from '@/api/messages';
import { Card } from '@/components/Card';
import { DynamicForm } from '@/components/forms/DynamicForm';
import { images } from '@/components/images';
import { RichText } from '@/components/richText/RichText';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp } from '@/components/theme';
import { type FormValues } from '@/contract/forms';
import { DetailsKind, type Message } from '@/contract/messages';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';
import { showPrompt } from '@/services/prompt';
import { type RouteProps } from '@/services/routes';

import { Heading } from './Heading';
import { changeRows } from './rowChanges';

/** The details screen for all kinds of messages that have no screen of their own. */
export default function MailDetails({ route }: RouteProps<'MailDetails'>) {
  const { t } = useTexts();
  const { mailDetail: message } = route.params;
  const details = message.notification?.details;
  return (
    <Screen title={t('notifications.detail_title')} background={images.imageBg}>
      {details === DetailsKind.richText ? (
        <Card style={styles.sheet}>
          <RichText html={message.textContent ?? ''} />
        </Card>
      ) : details === DetailsKind.form ? (
        <Form key={message.id} message={message} />
      ) : (
        <PlainText message={message} />
      )}
    </Screen>
  );
}

/**
 * Paragraphs are keyed by place, because two of them may have the same text.
 */
const PlainText = ({ message }: { message: Message }) => (
  <Card style={styles.sheet}>
    <Heading message={message} />
    {message.content?.split('|').map((paragraph, place) => (
      <Text key={place} selectable style={styles.paragraph}>
        {paragraph}
      </Text>
    ))}
  </Card>
);

function Form({ message: { id, jsonContent, notification } }: { message: Message }) {
  const { t } = useTexts();
  const submitOnce = useSubmitOnce<FormValues>(`notice ${id}`);
  const [values, setValues] = useState<FormValues>({});
  // `jsonContent` is read only at mount, so the parent keys the form by message id to start afresh
  // for another message.
  const [answers, setAnswers] = useState(jsonContent);

  const submit = (submitData: FormValues) =>
    submitOnce({
      entries: submitData,
      // Resolves to the values of this very attempt. If 'XL' is confirmed after the user has typed
      // 'M', `onDone` still gets 'XL'.
      send: () => reportNotice(id, { status: 2, submitData }).then(() => submitData),
      onDone(sent) {
        setAnswers(sent);
        changeRows(id, { jsonContent: sent });
        showPrompt({
          message: t('advanced_notifications.tip.submit_success'),
          icon: images.invitation.successfulIcon,
        });
      },
      errorPrompt: () => ({ message: t('advanced_notifications.tip.submit_fail') }),
    });

  // Once `answers` is set, it hides `values` and makes the form read-only, so unsent edits are no
  // longer shown.
  return (
    <DynamicForm
      config={notification?.detailsConfig?.interactive ?? {}}
      values={answers ?? values}
      onChange={setValues}
      onSubmit={submit}
      readOnly={answers !== undefined}
    />
  );
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: colors.raised, gap: hp(14) },
  paragraph: { color: colors.soft },
});
