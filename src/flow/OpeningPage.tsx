/*
 * Chooses between its two states by `error` alone: undefined means still loading, any other value
 * means that loading failed.
 */
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Spinner } from '@/components/Loading';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { hp } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';
import { type RequestError, useErrorMessage } from '@/services/requestError';

interface Props {
  error?: RequestError;
  /**
   * The page keeps no loading state of its own, so the spinner returns after a press only once the
   * caller has set `error` back to undefined.
   */
  retry: () => Promise<void>;
  onBack: () => void;
}

/** Shown while a flow loads its records: a spinner, or an error with a retry button. */
export const OpeningPage = ({ error, retry, onBack }: Props) => {
  const { label } = useTexts();
  // Called even while there is no error, because hooks must run in the same order on each render
  // and so can't move into the error branch.
  const getErrorMessage = useErrorMessage();
  return (
    <Screen scroll={false} onBack={onBack}>
      <View style={styles.middle}>
        {error === undefined ? (
          <Spinner />
        ) : (
          <>
            <Text role="alert" style={styles.message}>
              {getErrorMessage(error)}
            </Text>
            <Button title={label('tryAgain')} onPress={retry} />
          </>
        )}
      </View>
    </Screen>
  );
};

const styles = StyleSheet.create({
  middle: { alignItems: 'center', flex: 1, gap: hp(20), justifyContent: 'center', padding: hp(24) },
  message: { textAlign: 'center' },
});
