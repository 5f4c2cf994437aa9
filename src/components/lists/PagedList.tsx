import { type ReactElement } from 'react';
import {
  FlatList,
  Platform,
  RefreshControl,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { failureWords } from '@/services/refusal';

import { Button } from '../Button';
import { Icon } from '../Icon';
import { IconButton } from '../IconButton';
import { images } from '../images';
import { LoadingTip } from '../Loading';
import { Text } from '../Text';
import { colors, hp, thumb, type, wp } from '../theme';
import { Touchable } from '../Touchable';
import { useBusy } from '../useBusy';
import { type PagedRows } from './usePagedList';

interface Props<Row> {
  list: PagedRows<Row>;
  renderItem: (row: Row, index: number) => ReactElement;
  columns?: number;
  /** Scrolls with the rows, above them. */
  header?: ReactElement;
  /** In place of the usual words when there is nothing to show. */
  empty?: ReactElement;
  /** The next page comes at the press of an arrow, and nothing pulls the list anew. */
  byHand?: boolean;
  /** Around the rows, which stand a little apart. */
  contentStyle?: StyleProp<ViewStyle>;
}

/** Shows a paged list, asks for its next page before the end is in sight, and starts it anew. */
export function PagedList<Row>({
  list,
  renderItem,
  columns = 1,
  header,
  empty,
  byHand,
  contentStyle,
}: Props<Row>) {
  const [refreshing, refresh] = useBusy(list.refresh);
  return (
    <FlatList
      // The number of columns can't change while a list is shown.
      key={columns}
      data={list.rows}
      keyExtractor={(row) => String(list.idOf(row))}
      renderItem={({ item, index }) => renderItem(item, index)}
      numColumns={columns}
      columnWrapperStyle={columns > 1 && styles.columns}
      ItemSeparatorComponent={Gap}
      // After a failure the user says when to go on.
      onEndReached={byHand ? undefined : () => list.error ?? list.more()}
      onEndReachedThreshold={1.5}
      initialNumToRender={12}
      windowSize={9}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      refreshControl={
        byHand ? undefined : (
          <RefreshControl
            refreshing={refreshing}
            onRefresh={refresh}
            colors={[colors.accent]}
            progressBackgroundColor={colors.box}
            tintColor={colors.accent}
          />
        )
      }
      ListHeaderComponent={
        <>
          {Platform.OS === 'web' && !byHand && (
            <RefreshButton busy={refreshing} onPress={refresh} />
          )}
          {header}
        </>
      }
      ListEmptyComponent={list.loading || list.error ? null : (empty ?? <NoRows />)}
      ListFooterComponent={<Foot list={list} byHand={byHand} />}
      style={styles.list}
      contentContainerStyle={[styles.content, contentStyle]}
    />
  );
}

/** Room between the rows. As a part of them: a gap of the content confuses the list's reckoning. */
const Gap = () => <View style={styles.gap} />;

/** Browsers have no gesture that pulls a list down. */
const RefreshButton = ({ busy, onPress }: { busy: boolean; onPress: () => void }) => {
  const { label, t } = useTexts();
  return (
    <Touchable label={label('refresh')} disabled={busy} onPress={onPress} style={styles.refresh}>
      <Text style={styles.refreshWord}>{busy ? t('loading') : label('refresh')}</Text>
    </Touchable>
  );
};

function Foot<Row>({ list, byHand }: Pick<Props<Row>, 'list' | 'byHand'>) {
  const { label } = useTexts();
  if (list.loading || list.loadingMore) return <LoadingTip />;
  if (!list.error) {
    if (!byHand || !list.hasMore) return null;
    return (
      <IconButton
        label={label('more')}
        picture={images.downIcon}
        size={16}
        height={10}
        onPress={list.more}
      />
    );
  }
  return (
    <View role="alert" style={styles.notice}>
      <Text style={styles.words}>{failureWords(list.error)}</Text>
      <Button kind="quiet" title={label('tryAgain')} onPress={list.more} />
    </View>
  );
}

const NoRows = () => {
  const { t } = useTexts();
  return (
    <View style={styles.notice}>
      <Icon source={images.noDataIcon} size={96} />
      <Text style={styles.title}>{t('no_data')}</Text>
      <Text style={styles.words}>{t('no_data_tip')}</Text>
    </View>
  );
};

const styles = StyleSheet.create({
  list: { flex: 1 },
  gap: { height: hp(12) },
  content: { flexGrow: 1, paddingBottom: hp(24), paddingHorizontal: wp(20) },
  columns: { gap: wp(8) },
  refresh: { alignSelf: 'flex-end', justifyContent: 'center', minHeight: thumb },
  refreshWord: { ...type.note, color: colors.accent },
  notice: { alignItems: 'center', gap: hp(12), paddingVertical: hp(36) },
  title: { ...type.lead, fontWeight: '600' },
  words: { ...type.note, color: colors.faint, textAlign: 'center' },
});
