import { type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Button } from '@/components/Button';
import { leaveField } from '@/components/forms/leaveField';
import { Screen } from '@/components/Screen';
import { StepBar } from '@/components/StepBar';
import { Text, useLargeText } from '@/components/Text';
import { colors, hp, minTouchSize, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useBusy } from '@/components/useBusy';
import { useTexts } from '@/i18n/useTexts';

/** What a flow tells each of its steps. */
export interface Frame {
  /** The titles of all steps, and which of them is open. */
  steps: string[];
  current: number;
  onBack: () => void;
  /** What the flow is called, where that stands above its steps. */
  title?: string;
  /** Absent where the flow can't be kept for later. */
  onSaveDraft?: () => Promise<unknown>;
}

interface Props {
  frame: Frame;

  /** Absent where the step leads on by itself. */
  onContinue?: () => unknown;
  /** The button's words, where they aren't "Continue". */
  continueTitle?: string;
  /** The button stands back; a press still reaches `onContinue`. */
  unready?: boolean;
  /** The button takes no press. */
  blocked?: boolean;
  /** A button for the way back, beside the one that leads on. */
  previous?: { title: string; onPress: () => unknown };
  children: ReactNode;
}

/** The page of a step. The way on stays in view below what is entered. */
export function StepPage({
  frame,

  onContinue,
  continueTitle,
  unready,
  blocked,
  previous,
  children,
}: Props) {
  const { t } = useTexts();
  const stacked = useLargeText();
  const share = (flex: number) => !stacked && { flex };
  const { steps, current, title, onBack, onSaveDraft } = frame;
  return (
    <Screen
      // Each step begins at its top, with a button that isn't busy.
      key={current}
      title={
        title ?? (
          <View style={styles.steps}>
            <StepBar steps={steps} current={current} />
          </View>
        )
      }
      onBack={onBack}
      subheader={title !== undefined && <StepBar steps={steps} current={current} />}
      footer={
        (onContinue ?? onSaveDraft) && (
          <View style={stacked ? styles.stack : styles.footer}>
            {onSaveDraft && <SaveDraft onPress={onSaveDraft} style={share(2)} />}
            {previous && <Button kind="quiet" {...previous} style={share(3)} />}
            {onContinue && (
              <Button
                title={continueTitle ?? t('register_tyre.continue')}
                dim={unready}
                disabled={blocked}
                onPress={onContinue}
                style={share(3)}
              />
            )}
          </View>
        )
      }
    >
      {children}
    </Screen>
  );
}

interface DraftProps {
  onPress: () => Promise<unknown>;
  style: StyleProp<ViewStyle>;
}

function SaveDraft({ onPress, style }: DraftProps) {
  const { t } = useTexts();
  const [busy, save] = useBusy(() => {
    leaveField();
    return onPress();
  });
  const text = t('register_tyre.save_as_draft');
  return (
    <Touchable label={text} disabled={busy} onPress={save} style={[styles.draft, style]}>
      <Text style={styles.draftText}>{text}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  // Up to the page's edge: long names need the room that a title leaves free at the right.
  steps: {
    alignSelf: 'stretch',
    marginRight: -minTouchSize,
    paddingBottom: hp(6),
    paddingTop: hp(14),
  },

  footer: { alignItems: 'center', flexDirection: 'row', gap: wp(12) },
  stack: { gap: hp(6) },
  draft: { justifyContent: 'center', minHeight: minTouchSize },
  draftText: {
    ...type.note,
    color: colors.soft,
    textAlign: 'center',
    textDecorationLine: 'underline',
  },
});
