import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Screen } from '@/components/Screen';
import { StepBar } from '@/components/StepBar';
import { Text } from '@/components/Text';
import { colors, hp, thumb, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useBusy } from '@/components/useBusy';
import { useTexts } from '@/i18n/useTexts';

/** What a wizard's frame tells each of its steps. */
export interface WizardFrame {
  /** The names of all steps, and which of them is open. */
  steps: string[];
  current: number;
  onBack: () => void;
  /** Absent where registrations can't be kept for later. */
  onSaveDraft?: () => Promise<unknown>;
}

interface Props {
  frame: WizardFrame;
  onContinue: () => unknown;
  children: ReactNode;
}

/** The page of a wizard's step. The way on stays in view below what is entered. */
export const WizardPage = ({ frame, onContinue, children }: Props) => {
  const { t } = useTexts();
  return (
    <Screen
      title={
        <View style={styles.steps}>
          <StepBar steps={frame.steps} current={frame.current} />
        </View>
      }
      onBack={frame.onBack}
      footer={
        <View style={styles.footer}>
          {frame.onSaveDraft && <SaveDraft onPress={frame.onSaveDraft} />}
          <Button
            title={t('register_tyre.continue')}
            onPress={onContinue}
            style={styles.continue}
          />
        </View>
      }
    >
      {children}
    </Screen>
  );
};

function SaveDraft({ onPress }: { onPress: () => Promise<unknown> }) {
  const { t } = useTexts();
  const [busy, save] = useBusy(onPress);
  const text = t('register_tyre.save_as_draft');
  return (
    <Touchable label={text} disabled={busy} onPress={save} style={styles.draft}>
      <Text style={styles.draftText}>{text}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  // Up to the page's edge: long names need the room that a title leaves free at the right.
  steps: { alignSelf: 'stretch', marginRight: -thumb, paddingBottom: hp(6), paddingTop: hp(14) },
  footer: { alignItems: 'center', flexDirection: 'row', gap: wp(12) },
  continue: { flex: 3 },
  draft: { flex: 2, justifyContent: 'center', minHeight: thumb },
  draftText: {
    ...type.note,
    color: colors.soft,
    textAlign: 'center',
    textDecorationLine: 'underline',
  },
});
