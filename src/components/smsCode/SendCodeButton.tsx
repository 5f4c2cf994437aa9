/*
 * Draws the button that requests an SMS code. Its label and countdown state come from the `sms`
 * object, so it holds no timer itself, while a press runs the caller's `onSend` through `useBusy`.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { Text } from '../Text';
import { colors, hp, minTouchSize, type, wp } from '../theme';
import { Touchable } from '../Touchable';
import { useBusy } from '../useBusy';
import { type SmsCode } from './useSmsCode';

interface Props {
  sms: SmsCode;
  /** Should validate the form and then send the code. */
  onSend: () => unknown;
  /** A borderless style for use inside a field. */
  plain?: boolean;
  /**
   * Applied last, so it overrides the button's own styles, even the disabled border.
   */
  style?: StyleProp<ViewStyle>;
}

/** Requests a code, then counts down until another can be requested. */
export function SendCodeButton({ sms, onSend, plain, style }: Props) {
  const [busy, press] = useBusy(onSend);
  // In a flow that counts from the reply, `canSend` stays true until the request succeeds, so
  // `busy` is needed as well.
  const disabled = busy || !sms.canSend;
  return (
    <Touchable
      label={sms.label}
      disabled={disabled}
      onPress={press}
      style={[plain ? styles.plain : styles.button, disabled && styles.disabled, style]}
    >
      <Text style={[styles.title, disabled && styles.disabledTitle]}>{sms.label}</Text>
    </Touchable>
  );
}

/**
 * Tabular digits keep the label from shifting as the seconds change.
 */
const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    backgroundColor: colors.field,
    borderColor: colors.accent,
    borderRadius: wp(24),
    borderWidth: 1,
    justifyContent: 'center',
    minHeight: Math.max(minTouchSize, hp(48)),
    minWidth: wp(92),
    paddingHorizontal: wp(12),
  },
  plain: {
    justifyContent: 'center',
    maxWidth: '45%',
    minHeight: minTouchSize,
    minWidth: minTouchSize,
  },
  disabled: { borderColor: colors.line },
  title: { ...type.note, color: colors.accent, fontWeight: '600', textAlign: 'center' },
  disabledTitle: { color: colors.faint, fontVariant: ['tabular-nums'] },
});
