import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { View } from 'react-native';

import { markMessageRead, reportNotice } from '@/api/messages';
import { Button } from '@/components/Button';
import { DynamicForm } from '@/components/forms/DynamicForm';
import { images } from '@/components/images';
import { RichText } from '@/components/richText/RichText';
import { hp, minTouchSize } from '@/components/theme';
import { type FormConfig, type FormValues } from '@/contract/forms';
import { DetailsKind, type Notice } from '@/contract/messages';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';
import { openInSystem } from '@/services/externalLinks';
import { showPrompt } from '@/services/prompt';

import { NoticeFrame } from './NoticeFrame';
import { kindOf } from './noticeKinds';
import { PopupLayer } from './PopupLayer';

interface Props {
  notice: Notice;
  /** Should remove the pop-up. */
  onHide: () => void;
  /** Called when the user has finished with the notice, so that the next one can be fetched. */
  onDone: () => void;
}

/** A pop-up notice from the programme: a text with an optional "Read More", or a short form. */
export default function AdvPopup({ notice, onHide, onDone }: Props) {
  const kind = kindOf(notice);
  if (!kind) return null;

  /**
   * Hides the pop-up at once, even offline. Notices are refetched only after the service has been
   * notified, because it would return this one again.
   */
  const close = async () => {
    onHide();
    await reportNotice(notice.messageRecordId, { status: 0 }).catch(() => undefined);
    onDone();
  };
  const end = () => {
    onHide();
    onDone();
  };
  const Body = kind.body === 'text' ? TextBody : FormBody;
  return (
    <PopupLayer onClose={close} onBack={onHide}>
      <Body notice={notice} picture={kind.picture} onLeave={onHide} onEnd={end} />
    </PopupLayer>
  );
}

interface BodyProps {
  notice: Notice;
  picture: boolean;
  /** Called when another screen opens. The home screen refetches the notices on return. */
  onLeave: () => void;
  onEnd: () => void;
}

function TextBody({ notice, picture, onLeave, onEnd }: BodyProps) {
  const { t } = useTexts();
  const navigation = useNavigation();
  const { messageRecordId: id, popupConfig, details, detailsConfig, textContent } = notice;
  const { content, hasButton } = popupConfig?.richText ?? {};

  const readMore = () => {
    markMessageRead(id).catch(() => undefined);
    if (details === DetailsKind.outside) {
      openInSystem(detailsConfig?.url);
      return onEnd();
    }
    reportNotice(id, { status: 1 }).catch(() => undefined);
    navigation.navigate('MailDetails', {
      mailDetail: { id, textContent, notification: { details, detailsConfig } },
    });
    onLeave();
  };
  return (
    <NoticeFrame
      picture={picture ? popupConfig?.image1 : false}
      footer={hasButton && <Button title={t('read_more')} onPress={readMore} />}
    >
      <RichText html={content ?? ''} />
      {/* A spacer, so that the text ends at the same height with and without the button. */}
      {!picture && !hasButton && <View style={{ height: Math.max(minTouchSize, hp(50)) }} />}
    </NoticeFrame>
  );
}

function FormBody({ notice, picture, onEnd }: BodyProps) {
  const { t } = useTexts();
  const [values, setValues] = useState<FormValues>({});
  const { popupConfig, messageRecordId: id } = notice;
  const config: FormConfig = popupConfig?.interactive ?? {};
  const submitOnce = useSubmitOnce(`notice ${id}`);
  const send = (submitData: FormValues) =>
    submitOnce({
      entries: submitData,
      send: () => reportNotice(id, { status: 2, submitData }),
      onDone() {
        showPrompt({
          message: t('advanced_notifications.tip.submit_success'),
          icon: images.invitation.successfulIcon,
        });
        onEnd();
      },
      errorPrompt: () => ({ message: t('advanced_notifications.tip.submit_fail') }),
    });
  return (
    <NoticeFrame grows picture={picture ? popupConfig?.image1 : false}>
      <DynamicForm scrolls config={config} values={values} onChange={setValues} onSubmit={send} />
    </NoticeFrame>
  );
}
