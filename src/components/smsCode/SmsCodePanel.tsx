import { StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { market } from '@/services/markets';

import { FormRow } from '../forms/FormRow';
import { IconButton } from '../IconButton';
import { images } from '../images';
import { Text } from '../Text';
import { colors, hp, type, wp } from '../theme';
import { CodeEntry } from './CodeEntry';
import { SendCodeButton } from './SendCodeButton';
import { type SmsCode } from './useSmsCode';

interface Props {
  sms: SmsCode;
  /** A press on the button: the screen checks what it knows, then calls `sms.send`. */
  onSend: () => unknown;
  /** Button beside the boxes, button above them, or no button; as the market has it when absent. */
  form?: 'inline' | 'wide' | 'entry';
  /** The Enter key after the code. */
  onSubmit?: () => void;
  /** A password is typed in the code's place. */
  secret?: boolean;
}

/** Asks for an SMS code and takes it. Its name for a form's rules is `code`. */
export function SmsCodePanel({
  sms,
  onSend,
  form = market().splitCodePanel ? 'wide' : 'inline',
  onSubmit,
  secret,
}: Props) {
  const { t } = useTexts();
  return (
    <View style={styles.panel}>
      {form === 'wide' && <SendCodeButton sms={sms} onSend={onSend} />}
      <FormRow name="code" label={t('verification_code_tip')}>
        <View style={styles.row}>
          <CodeEntry
            code={sms.code}
            onChange={sms.setCode}
            onSubmit={onSubmit}
            sentAt={sms.sentAt}
            secret={secret}
          />
          {form === 'inline' && <SendCodeButton sms={sms} onSend={onSend} />}
        </View>
      </FormRow>
      {sms.shownCode && <ShownCode code={sms.shownCode} onClose={sms.hideCode} />}
    </View>
  );
}

/** Only in builds made for testing. */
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
