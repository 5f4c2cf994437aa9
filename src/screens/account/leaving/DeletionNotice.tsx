/*
 * Shows the consequences as a numbered list and holds back the Continue button while a countdown
 * runs. The countdown is a single state value: every change redraws the button's label and lets
 * the effect schedule the next step, until zero is reached. Only then can the button lead on to
 * the validation screen.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';
import { goTo } from '@/services/navigation';

/** How long the Continue button stays disabled. */
const readingSeconds = 3;

/** Explains the consequences of deleting the account. */
export default function DeletionNotice() {
  const { t, tList } = useTexts();
  const [wait, setWait] = useState(readingSeconds);
  // Each run sets one timer, and the state change it causes runs the effect again: 3, 2, 1, 0
  // takes about three seconds. At 0 no timer is set, which ends the chain.
  useEffect(() => {
    if (wait === 0) return;
    const timer = setTimeout(() => setWait(wait - 1), 1000);
    // Drops a pending timer when the screen is closed, so that it can't update the state
    // afterwards.
    return () => clearTimeout(timer);
  }, [wait]);
  // Carries its own leading space, so the finished label has no blank at its end. At 3 it adds "
  // (3", the translated unit and ")"; at 0 it adds nothing.
  const seconds = wait > 0 ? ` (${wait}${t('register_tyre.step_two.second')})` : '';

  return (
    <Screen
      title={t('setting.account_cancellation')}
      footer={
        <Button
          title={t('accountCancellationDetails.continue') + seconds}
          disabled={wait > 0}
          onPress={() => goTo('CancellationValidate')}
        />
      }
    >
      <Icon source={images.warningLogo} size={104} style={styles.picture} />
      <Text style={styles.lead}>{t('accountCancellationDetails.desc')}</Text>
      <Card>
        {tList('accountCancellationDetails.notices').map((notice, place) => (
          <View key={place} style={styles.notice}>
            <Text style={styles.number}>{`${place + 1}.`}</Text>
            {/* The texts start with a number, which is stripped because it has its own column. */}
            <Text style={styles.text}>{notice.replace(/^\d+\.\s*/, '')}</Text>
          </View>
        ))}
      </Card>
    </Screen>
  );
}

/**
 * The number has a minimum width and the text takes up the rest of the row, so wrapped lines stay
 * beside the number instead of running under it.
 */
const styles = StyleSheet.create({
  picture: { alignSelf: 'center', marginTop: hp(4) },
  lead: { ...type.body, fontWeight: '600', textAlign: 'center' },
  notice: { flexDirection: 'row', gap: wp(6) },
  number: { ...type.note, color: colors.accent, minWidth: wp(16) },
  text: { ...type.note, color: colors.soft, flex: 1 },
});
