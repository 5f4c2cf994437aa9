import { useEffect, useEffectEvent, useRef } from 'react';
import { AccessibilityInfo, Keyboard, Platform, Pressable, StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { hidePrompt, type Prompt, type PromptButton, promptHasButtons } from '@/services/prompt';

import { useBackAction } from './backActions';
import { takeFocus, useRestoreFocus } from './focus';
import { Icon } from './Icon';
import { images } from './images';
import { ScrollArea } from './ScrollArea';
import { Text, useLargeText } from './Text';
import { colors, hp, minTouchSize, type, wp } from './theme';
import { Touchable } from './Touchable';

/**
 * The app's only message box. With buttons, it waits for the user. Without, it closes on a tap or
 * after enough time to read it.
 */
export function PromptBox({ prompt }: { prompt: Prompt }) {
  const { t } = useTexts();
  const { title, message, icon, iconElement, confirm, cancel } = prompt;
  const large = useLargeText();
  const hasButtons = promptHasButtons(prompt);
  const heading = title ?? t('tip');
  const text = message || t('common.error_messages.default');

  const close = () => hidePrompt(prompt.onDelay);
  const end = useEffectEvent(close);
  const durationMs = Math.max(prompt.delay ?? 0, readingTimeMs(text));
  const shownAt = useRef(0);
  useEffect(() => {
    if (hasButtons) return;
    shownAt.current = Date.now();
    const timer = setTimeout(end, durationMs);
    return () => clearTimeout(timer);
  }, [hasButtons, prompt, durationMs]);
  const tap = () => {
    if (!hasButtons && Date.now() - shownAt.current >= doubleTapMs) close();
  };

  useRestoreFocus();
  useEffect(() => {
    if (hasButtons) Keyboard.dismiss();
    // On other platforms `aria-live` makes screen readers announce the box.
    if (Platform.OS === 'ios') AccessibilityInfo.announceForAccessibility(`${heading} ${text}`);
  }, [hasButtons, heading, text]);

  const press = (button?: PromptButton) => () => hidePrompt(button?.action);
  useBackAction(hasButtons ? press({ action: prompt.onBack }) : close, 'prompt');

  return (
    <Pressable accessible={false} tabIndex={-1} onPress={tap} style={styles.layer}>
      <View
        // Only a prompt with buttons takes the focus, so that a notice doesn't interrupt typing.
        ref={hasButtons ? takeFocus : undefined}
        tabIndex={-1}
        role="alertdialog"
        aria-label={heading || text}
        aria-modal={hasButtons}
        aria-live="polite"
        style={[styles.box, large && styles.wide]}
      >
        {iconElement ?? <Icon source={icon ?? images.warningIcon} size={28} />}
        {heading !== '' && (
          <Text role="heading" style={styles.title}>
            {heading}
          </Text>
        )}
        <ScrollArea style={styles.area} contentContainerStyle={styles.message}>
          <Text style={styles.text}>{text}</Text>
        </ScrollArea>
        {hasButtons && (
          <View style={styles.buttons}>
            {cancel !== false && (
              <BoxButton
                text={cancel?.text || t('cancel')}
                color={colors.soft}
                onPress={press(cancel)}
              />
            )}
            {confirm && (
              <BoxButton
                text={confirm.text || t('common.ok')}
                color={colors.accent}
                onPress={press(confirm)}
              />
            )}
          </View>
        )}
      </View>
    </Pressable>
  );
}

/** Earlier taps are ignored: a double tap on the button that opened the box must not close it. */
const doubleTapMs = 300;

/** Estimates the time to read a message. A CJK character counts as three letters. */
function readingTimeMs(text: string): number {
  const cjkCount = text.match(/[\u3040-\u9fff\uac00-\ud7af]/g)?.length ?? 0;
  return Math.max(2000, 55 * (text.length + 2 * cjkCount));
}

function BoxButton({ text, color, onPress }: { text: string; color: string; onPress: () => void }) {
  return (
    <Touchable label={text} onPress={onPress} style={[styles.button, { borderColor: color }]}>
      <Text style={[styles.buttonText, { color }]}>{text}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    backgroundColor: colors.shade,
    cursor: 'auto',
    justifyContent: 'center',
    paddingBottom: '15%',
  },
  box: {
    alignItems: 'center',
    backgroundColor: colors.box,
    borderRadius: wp(14),
    gap: hp(10),
    maxHeight: '90%',
    maxWidth: '90%',
    outlineStyle: 'solid',
    outlineWidth: 0,
    padding: wp(20),
    width: wp(290),
  },
  wide: { width: '90%' },
  title: { ...type.title, fontWeight: '600', textAlign: 'center' },
  area: { flexGrow: 0, width: '100%' },
  message: { justifyContent: 'center', minHeight: hp(48) },
  text: { color: colors.soft, textAlign: 'center' },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: wp(12),
    justifyContent: 'center',
    marginTop: hp(6),
    width: '100%',
  },
  // Two buttons share a row if both labels fit into half of it. Otherwise each has its own.
  button: {
    alignItems: 'center',
    borderRadius: minTouchSize / 2,
    borderWidth: 1,
    flexGrow: 1,
    justifyContent: 'center',
    maxWidth: '100%',
    minHeight: minTouchSize,
    minWidth: '47%',
    paddingHorizontal: wp(10),
    paddingVertical: hp(6),
  },
  buttonText: { textAlign: 'center' },
});
