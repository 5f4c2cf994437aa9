/*
 * Wraps the shared text input for entering a phone number, with the dialling code in front and a
 * clear button behind. The parent owns the text and decides on the input mode and placeholder.
 */
import { StyleSheet, type TextInputProps, View } from 'react-native';

import { FormText } from '@/components/forms/FormText';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { colors, wp } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';
import { market } from '@/services/markets';

interface Props {
  phone: string;
  /**
   * Called with the text as typed, and with an empty text by the clear button, which is shown only
   * while there is something to clear.
   */
  onChange: (phone: string) => void;
  /**
   * Runs on the keyboard's submit key. With `submitBehavior="submit"` the input keeps its focus,
   * so moving on to another field is up to this callback.
   */
  onSubmit: () => void;
  inputMode: TextInputProps['inputMode'];
  placeholder: string;
}

/** The input for a mobile number, prefixed with the market's dialling code. */
export const PhoneField = ({ phone, onChange, onSubmit, inputMode, placeholder }: Props) => {
  const { label } = useTexts();
  // The market is read during rendering, so the code shown is that of the market at the latest
  // render.
  return (
    <FormText
      name="phone"
      value={phone}
      onChangeText={onChange}
      onSubmitEditing={onSubmit}
      submitBehavior="submit"
      inputMode={inputMode}
      placeholder={placeholder}
      prefix={
        <View style={styles.code}>
          <Text>{market().dialingCode}</Text>
          <Icon source={images.triangleIcon} size={8} height={6} />
        </View>
      }
      suffix={
        phone !== '' && (
          <IconButton
            label={label('clear')}
            picture={images.cancelIcon}
            size={18}
            onPress={() => onChange('')}
            style={styles.clear}
          />
        )
      }
    />
  );
};

const styles = StyleSheet.create({
  code: {
    alignItems: 'center',
    borderColor: colors.line,
    borderRightWidth: 1,
    flexDirection: 'row',
    gap: wp(6),
    paddingRight: wp(12),
  },
  clear: { marginRight: wp(-12) },
});
