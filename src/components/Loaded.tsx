import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { type QueryResult } from '@/services/queries';

import { LoadError } from './lists/notices';
import { Spinner } from './Loading';
import { hp } from './theme';

interface Props<T> {
  query: QueryResult<T>;
  /** Shown if the service rejects the request without a message. */
  fallbackMessage?: string;
  /** When a refetch fails, shows the error above the cached data. */
  showRefetchError?: boolean;
  children: (data: T) => ReactNode;
}

/** Renders a query's data. Until there is data, it shows a spinner or the error with a retry. */
export function Loaded<T>({
  query: { data, error, reload },
  showRefetchError,
  fallbackMessage,
  children,
}: Props<T>) {
  const { t } = useTexts();
  const notice = error && (
    <LoadError error={error} retry={reload} fallbackMessage={fallbackMessage} />
  );
  if (data !== undefined) {
    return (
      <>
        {showRefetchError && notice}
        {children(data)}
      </>
    );
  }
  if (notice) return notice;
  return (
    <View role="progressbar" aria-label={t('loading')} style={styles.waiting}>
      <Spinner />
    </View>
  );
}

const styles = StyleSheet.create({ waiting: { alignItems: 'center', paddingVertical: hp(50) } });
