/*
 * Draws the fallback for a broken page: a message that depends on the kind of failure, and two
 * buttons. Trying again is left to the caller, while going back is handled here through the root
 * navigation.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useTexts } from '@/i18n/useTexts';
import { resetTo, rootNavigation } from '@/services/navigation';

interface Props {
  /** True if the page's code failed to load. */
  notLoaded?: boolean;
  /**
   * The caller has to load or render the page again; nothing changes here after the press.
   */
  onTryAgain: () => void;
}

/** Shown instead of a page that failed to load or render. The user can retry or go back. */
export const FailedPage = ({ notLoaded, onTryAgain }: Props) => {
  const { label, t } = useTexts();
  return (
    <View style={styles.page}>
      <Text style={styles.message}>
        {notLoaded ? label('notLoaded') : t('common.error_messages.default')}
      </Text>
      <TextButton title={label('tryAgain')} onPress={onTryAgain} />
      <TextButton title={label('back')} onPress={leave} />
    </View>
  );
};

/**
 * If the failed page is the first in the history, there is nothing to go back to, so the app
 * starts over from the splash route.
 */
const leave = () => (rootNavigation.canGoBack() ? rootNavigation.goBack() : resetTo('Splash'));

/**
 * The title is both the visible text and the touchable's label, so the two can't differ.
 */
const TextButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Touchable label={title} onPress={onPress} style={styles.button}>
    <Text style={styles.buttonText}>{title}</Text>
  </Touchable>
);

const styles = StyleSheet.create({
  page: {
    alignItems: 'center',
    backgroundColor: colors.page,
    flex: 1,
    gap: hp(12),
    justifyContent: 'center',
    padding: wp(30),
  },
  message: { textAlign: 'center' },
  button: { justifyContent: 'center', minHeight: minTouchSize, paddingHorizontal: wp(20) },
  buttonText: { color: colors.accent },
});
