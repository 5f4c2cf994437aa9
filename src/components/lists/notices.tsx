import { StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { type QueryResult } from '@/services/queries';
import { type RequestError, useErrorMessage } from '@/services/requestError';

import { Button } from '../Button';
import { Icon } from '../Icon';
import { images } from '../images';
import { LoadingTip } from '../Loading';
import { Text } from '../Text';
import { colors, hp, type } from '../theme';

interface ErrorProps {
  error: RequestError;
  retry: () => unknown;
  /** Shown if the service rejects the request without a message. */
  fallbackMessage?: string;
}

/** Shows a failed request's message with a retry button. */
export function LoadError({ error, retry, fallbackMessage }: ErrorProps) {
  const { label } = useTexts();
  const getErrorMessage = useErrorMessage();
  return (
    <View role="alert" style={[styles.notice, styles.error]}>
      <Text style={styles.message}>
        {getErrorMessage(error, error.isBusinessError ? fallbackMessage : undefined)}
      </Text>
      <Button kind="quiet" title={label('tryAgain')} onPress={retry} />
    </View>
  );
}

/** The empty state of a list. While its `query` reloads, it may have got its first row. */
export function NoRows({ query }: { query?: Pick<QueryResult<unknown>, 'error' | 'fetching'> }) {
  const { t } = useTexts();
  if (query?.fetching) return <LoadingTip />;
  if (query?.error) return null;
  return (
    <View style={styles.notice}>
      <Icon source={images.noDataIcon} size={96} />
      <Text style={styles.title}>{t('no_data')}</Text>
      <Text style={styles.message}>{t('no_data_tip')}</Text>
    </View>
  );
}

interface InsteadProps {
  error?: RequestError;
  loading: boolean;
  retry: () => unknown;
}

/** Shown in place of a list's rows: the error, a spinner or the empty state. */
export function ListPlaceholder({ error, loading, retry }: InsteadProps) {
  if (error) return <LoadError error={error} retry={retry} />;
  return loading ? <LoadingTip /> : <NoRows />;
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', gap: hp(12), paddingVertical: hp(36) },
  error: { paddingVertical: hp(24) },
  title: { ...type.lead, fontWeight: '600' },
  message: { ...type.note, color: colors.faint, textAlign: 'center' },
});
