import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { type Asked } from '@/services/queries';

import { LoadFailure } from './lists/notices';
import { Spinner } from './Loading';
import { hp } from './theme';

interface Props<T> {
  asked: Asked<T>;
  children: (answer: T) => ReactNode;
}

/** What a page draws of an answer; until that is there a wheel, or why it isn't and a way to try again. */
export function Loaded<T>({ asked: { data, failure, reload }, children }: Props<T>) {
  const { t } = useTexts();
  if (data !== undefined) return children(data);
  if (failure) return <LoadFailure failure={failure} retry={reload} />;
  return (
    <View role="progressbar" aria-label={t('loading')} style={styles.waiting}>
      <Spinner />
    </View>
  );
}

const styles = StyleSheet.create({ waiting: { alignItems: 'center', paddingVertical: hp(50) } });
