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

/** What `useFlow` passes to the page of each step. */
export interface Frame {
  /** The titles of all steps. `current` is the index of the open one. */
  steps: string[];
  current: number;
  onBack: () => void;
  /** The flow's title, shown above the step bar. */
  title?: string;
  /** Absent if the flow has no drafts. */
  onSaveDraft?: () => Promise<unknown>;
}

interface Props {
  frame: Frame;

  /** Without it there is no Continue button, for steps that advance by themselves. */
  onContinue?: () => unknown;
  /** The button's label. Defaults to "Continue". */
  continueTitle?: string;
  /** Dims the button. A press still calls `onContinue`. */
  unready?: boolean;
  /** Disables the button. */
  blocked?: boolean;
  /** Adds a "previous" button next to the Continue button. */
  previous?: { title: string; onPress: () => unknown };
  children: ReactNode;
}

/** The layout of a step: the step bar, the content, and a fixed footer with the buttons. */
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
      // Remount for each step, to reset the scroll position and the button's busy state.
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
  // Extends to the right edge, because long step names need the space that a title leaves free.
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
