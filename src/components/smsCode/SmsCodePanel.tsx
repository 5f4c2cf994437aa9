import { StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { market } from '@/services/markets';

import { FormRow } from '../forms/FormRow';
import { IconButton } from '../IconButton';
import { images } from '../images';
import { Text, useLargeText } from '../Text';
import { colors, hp, type, wp } from '../theme';
import { CodeEntry } from './CodeEntry';
import { SendCodeButton } from './SendCodeButton';
import { type SmsCode } from './useSmsCode';

interface Props {
  sms: SmsCode;
  /** Called by the send button. It should validate the form and then call `sms.send`. */
  onSend: () => unknown;
  /** Puts the send button beside the boxes, above them or nowhere. The default is per market. */
  form?: 'inline' | 'wide' | 'entry';
  /** Called on the Enter key in the code field. */
  onSubmit?: () => void;
  /** Masks the input, for a password typed instead of a code. */
  secret?: boolean;
}

/** The send button and the input for an SMS code. Its name in a form's rules is `code`. */
export function SmsCodePanel({
  sms,
  onSend,
  form = market().splitCodePanel ? 'wide' : 'inline',
  onSubmit,
  secret,
}: Props) {
  const { t } = useTexts();
  // Beside large text the boxes would be narrower than their digits.
  const place = useLargeText() && form === 'inline' ? 'wide' : form;
  return (
    <View style={styles.panel}>
      {place === 'wide' && <SendCodeButton sms={sms} onSend={onSend} />}
      <FormRow name="code" label={t('verification_code_tip')}>
        <View style={styles.row}>
          <CodeEntry
            code={sms.code}
            onChange={sms.setCode}
            onSubmit={onSubmit}
            sentAt={sms.sentAt}
            secret={secret}
          />
          {place === 'inline' && <SendCodeButton sms={sms} onSend={onSend} />}
        </View>
      </FormRow>
      {sms.shownCode && <ShownCode code={sms.shownCode} onClose={sms.hideCode} />}
    </View>
  );
}

/** Displays the code that was sent. Only test builds do this. */
const ShownCode = ({ code, onClose }: { code: string; onClose: () => void }) => {
  const { label, t } = useTexts();
  return (
    <View role="status" style={styles.shown}>
      <Text style={styles.text}>
        {t('sms.code')}
        <Text style={[styles.text, styles.code]}>{code}</Text>
      </Text>
      <IconButton label={label('close')} picture={images.XIcon} size={14} onPress={onClose} />
    </View>
  );
};

const styles = StyleSheet.create({
  panel: { gap: hp(14) },
  row: { alignItems: 'center', flexDirection: 'row', gap: wp(12) },
  shown: {
    alignItems: 'center',
    backgroundColor: colors.shade,
    borderRadius: wp(8),
    flexDirection: 'row',
    paddingLeft: wp(14),
  },
  text: { ...type.note, flex: 1 },
  code: { color: colors.accent, fontWeight: '600' },
});
