import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { type QueryResult } from '@/services/queries';

import { LoadError } from './lists/notices';
import { Spinner } from './Loading';
import { hp } from './theme';

interface Props<T> {
  query: QueryResult<T>;
  /** The page's own words for a no that the service doesn't explain. */
  fallbackMessage?: string;
  /** An answer that couldn't be renewed stays, with the failure above it. */
  showRefetchError?: boolean;
  children: (data: T) => ReactNode;
}

/** What a page draws of an answer; until that is there a wheel, or why it isn't and a way to try again. */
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
