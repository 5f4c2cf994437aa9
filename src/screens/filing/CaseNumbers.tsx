/*
 * Lays out the result of filing: an animated picture, one line per case number, a message and two
 * buttons. It holds no state and requests nothing; the caller chooses the message and decides what
 * validating does.
 */
import { StyleSheet, View } from 'react-native';

import { Rising, RollingIn } from '@/components/Entrance';
import { images } from '@/components/images';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp, type } from '@/components/theme';
import { type FiledCase } from '@/contract/filing';
import { DoneButtons } from '@/flow/DoneButtons';
import { type TextKey } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';

interface NumbersProps {
  /**
   * Case numbers serve as React keys, so they must be unique within the list.
   */
  cases: FiledCase[];
  /**
   * A text key, not the text itself. It is translated here, so callers can pass different wording
   * for one case and for a batch.
   */
  message: TextKey;
  /**
   * Takes no argument: with several cases on show, the caller has to know which one to open.
   */
  onValidate: () => void;
}

/** Shows the numbers of the cases that a retailer has just filed, with a button to validate. */
export function CaseNumbers({ cases, message, onValidate }: NumbersProps) {
  const { t } = useTexts();
  // The cases exist by now, so the screen gets no back handler, and the footer offers the ways on:
  // home to validate later, or `onValidate`.
  return (
    <Screen
      onBack={false}
      footer={
        <DoneButtons
          home={t('confirm_your_info_end.validate_later')}
          nextTitle={t('confirm_your_info_end.validate_now')}
          onNext={onValidate}
        />
      }
    >
      <View role="alert" style={styles.middle}>
        <RollingIn picture={images.Mileage03Icon} />
        <Rising after={200} style={styles.numbers}>
          {cases.map(({ caseNumber }) => (
            <Text key={caseNumber} selectable style={styles.number}>
              {`${t('confirm_your_info_end.case_number')}: ${caseNumber}`}
            </Text>
          ))}
          <Text style={[styles.centred, styles.quiet]}>{t(message)}</Text>
        </Rising>
      </View>
    </Screen>
  );
}

/**
 * `middle` grows to fill the free height, which keeps a short result centred while a long list of
 * numbers can still extend it.
 */
const styles = StyleSheet.create({
  middle: { alignItems: 'center', flexGrow: 1, gap: hp(28), justifyContent: 'center' },
  numbers: { gap: hp(8) },
  number: { ...type.title, fontWeight: '600', textAlign: 'center' },
  centred: { textAlign: 'center' },
  quiet: { color: colors.faint },
});
