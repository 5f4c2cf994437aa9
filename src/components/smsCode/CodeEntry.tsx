import { type RefObject, useEffect, useRef, useState } from 'react';
import { Platform, StyleSheet, TextInput as PlainInput, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { digits } from '@/services/formats';
import { useLoading } from '@/services/loading';
import { promptHasButtons, usePrompt } from '@/services/prompt';

import { useControl } from '../forms/rowState';
import { useOverlayOpen } from '../Overlay';
import { Text } from '../Text';
import { TextInput } from '../TextInput';
import { colors, hp, minTouchSize, type, wp } from '../theme';

const length = 4;

interface Props {
  code: string;
  onChange: (code: string) => void;
  /** Called on the Enter key. */
  onSubmit?: () => void;
  /** When the last code was sent. A new value focuses the field. */
  sentAt?: number;
  /** Shows dots instead of digits, for a password. */
  secret?: boolean;
}

/** Four digit boxes with one invisible input, which handles typing, pasting and SMS autofill. */
export function CodeEntry({ code, onChange, onSubmit, sentAt, secret }: Props) {
  const { t } = useTexts();
  const [field, a11yProps, invalid] = useControl<PlainInput>(code);
  const [focused, setFocused] = useState(false);
  // Focus only for a new code, not when the user retypes a number that already received one.
  const [lastSent, setLastSent] = useState(sentAt);
  if (sentAt && sentAt !== lastSent) setLastSent(sentAt);
  useEffect(() => {
    if (lastSent) field.current?.focus();
  }, [lastSent, field]);
  const noteBlur = useKeyboardBack(field);
  // Dimmed boxes still accept input: a code from an earlier visit, or a dealer account's password.
  const waiting = !sentAt && !code && !focused && !invalid;
  const next = Math.min(code.length, length - 1);
  return (
    // Otherwise a phone would flatten this view when its opacity is removed, and blur the input.
    <View collapsable={false} style={[styles.entry, waiting && styles.waiting]}>
      {Array.from({ length }, (_, place) => (
        <View
          key={place}
          style={[
            styles.box,
            code[place] !== undefined && styles.filled,
            invalid && styles.invalid,
            focused && place === next && styles.next,
          ]}
        >
          <Text style={styles.digit}>{code[place] && (secret ? '•' : code[place])}</Text>
        </View>
      ))}
      <TextInput
        ref={field}
        {...a11yProps}
        aria-label={t('verification_code_tip')}
        value={code}
        onChangeText={(text) => onChange(digits(text, length))}
        onSubmitEditing={onSubmit}
        onFocus={() => setFocused(true)}
        onBlur={() => {
          setFocused(false);
          noteBlur();
        }}
        inputMode="numeric"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        secureTextEntry={secret}
        caretHidden
        style={styles.field}
      />
    </View>
  );
}

/**
 * On phones the loading overlay closes the keyboard, and so does a tap on an error's prompt. This
 * opens it again under the error and after it, since the code may have been mistyped, but not after
 * a question or once a dialog has opened. Returns a function to call when the field loses the focus.
 */
function useKeyboardBack(field: RefObject<PlainInput | null>) {
  const loading = useLoading();
  const prompt = usePrompt();
  const asks = prompt !== undefined && promptHasButtons(prompt);
  const overlaid = useOverlayOpen();
  const interrupted = useRef(false);
  useEffect(() => void (interrupted.current = false), [overlaid]);
  useEffect(() => {
    if (asks) interrupted.current = false;
    if (interrupted.current && !PlainInput.State.currentlyFocusedInput()) field.current?.focus();
  }, [prompt, asks, field]);
  return () => {
    interrupted.current = Platform.OS !== 'web' && !asks && Boolean(loading ?? prompt);
  };
}

const styles = StyleSheet.create({
  entry: { flex: 1, flexDirection: 'row', gap: wp(8) },
  box: {
    alignItems: 'center',
    backgroundColor: colors.field,
    borderColor: colors.line,
    borderRadius: wp(8),
    borderWidth: 1,
    flex: 1,
    height: Math.max(minTouchSize, hp(48)),
    justifyContent: 'center',
  },
  waiting: { opacity: 0.7 },
  invalid: { borderColor: colors.error },
  filled: { borderColor: colors.faint },
  next: { borderColor: colors.accent },
  digit: { ...type.headline, fontWeight: '600' },
  // Not fully transparent, because iOS ignores touches on invisible views.
  field: { ...StyleSheet.absoluteFill, color: 'transparent', opacity: 0.02 },
});
