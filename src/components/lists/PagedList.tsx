import { type ComponentType, type ReactElement, type Ref } from 'react';
import {
  FlatList,
  Platform,
  RefreshControl,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTexts } from '@/i18n/useTexts';

import { IconButton } from '../IconButton';
import { images } from '../images';
import { LoadingTip } from '../Loading';
import { Text } from '../Text';
import { colors, hp, minTouchSize, type, wp } from '../theme';
import { Touchable } from '../Touchable';
import { useBusy } from '../useBusy';
import { LoadError, NoRows } from './notices';
import { type PagedRows } from './usePagedList';

/** Leads to a page that belongs to the list, such as its drafts. */
interface Link {
  title: string;
  onPress: () => void;
  /** It opens, but there is little to do there. */
  dim?: boolean;
}

interface Props<Row> {
  ref?: Ref<FlatList<Row>>;
  list: PagedRows<Row>;
  renderItem: (row: Row, index: number) => ReactElement;
  columns?: number;
  link?: Link;
  /** Scrolls with the rows, above them. */
  header?: ReactElement;
  /** In place of the usual words when there is nothing to show. */
  empty?: ReactElement;
  /** Between the rows, which otherwise stand a little apart. */
  separator?: ComponentType;
  /** The next page comes at the press of an arrow, and nothing pulls the list anew. */
  manual?: boolean;
  contentStyle?: StyleProp<ViewStyle>;
}

/** Shows a paged list, asks for its next page before the end is in sight, and starts it anew. */
export function PagedList<Row>({
  ref,
  list,
  renderItem,
  columns = 1,
  link,
  header,
  empty,
  separator = Gap,
  manual,
  contentStyle,
}: Props<Row>) {
  const { label, t } = useTexts();
  const { bottom } = useSafeAreaInsets();
  const [refreshing, refresh] = useBusy(list.refresh);
  const { loading, error } = list;
  return (
    <FlatList
      ref={ref}
      // The number of columns can't change while a list is shown.
      key={columns}
      data={list.rows}
      keyExtractor={(row) => String(list.idOf(row))}
      renderItem={({ item, index }) => renderItem(item, index)}
      numColumns={columns}
      columnWrapperStyle={columns > 1 && styles.columns}
      ItemSeparatorComponent={separator}
      onEndReached={manual ? undefined : list.nearEnd}
      onEndReachedThreshold={0.5}
      // Fewer than a page: with all its rows drawn but not measured, the list thinks it has ended.
      // By hand all are drawn at once, or late rows would push the arrow from under the finger.
      initialNumToRender={manual ? Math.max(1, list.rows.length) : 14}
      windowSize={9}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      refreshControl={
        manual ? undefined : (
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
          <View style={styles.links}>
            {link && <ListLink {...link} />}
            {/* Browsers have no gesture that pulls a list down. */}
            {Platform.OS === 'web' && !manual && (
              <Touchable
                label={label('refresh')}
                disabled={refreshing}
                onPress={refresh}
                style={[styles.link, styles.refresh]}
              >
                <Text style={styles.quiet}>{refreshing ? t('loading') : label('refresh')}</Text>
              </Touchable>
            )}
          </View>
          {header}
          {error && <LoadError error={error} retry={list.refresh} />}
        </>
      }
      ListEmptyComponent={loading || error ? null : (empty ?? <NoRows />)}
      ListFooterComponent={<Foot list={list} manual={manual} />}
      style={styles.list}
      contentContainerStyle={[styles.content, { paddingBottom: bottom + hp(24) }, contentStyle]}
    />
  );
}

/** Room between the rows. As a part of them: a gap of the content confuses the list's reckoning. */
const Gap = () => <View style={styles.gap} />;

function Foot<Row>({ list, manual }: Pick<Props<Row>, 'list' | 'manual'>) {
  const { label } = useTexts();
  if (list.nextPageError) return <LoadError error={list.nextPageError} retry={list.more} />;
  if (list.loading || list.loadingMore) return <LoadingTip />;
  if (!manual || !list.hasMore) return null;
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

const ListLink = ({ title, onPress, dim }: Link) => (
  <Touchable label={title} onPress={onPress} style={styles.link}>
    <Text style={[styles.linkTitle, dim && styles.quiet]}>{title}</Text>
  </Touchable>
);

const styles = StyleSheet.create({
  list: { flex: 1 },
  gap: { height: hp(12) },
  content: { flexGrow: 1, paddingHorizontal: wp(20) },
  columns: { gap: wp(8) },
  links: { flexDirection: 'row', gap: wp(16), minHeight: hp(12) },
  link: { flexShrink: 1, justifyContent: 'center', minHeight: minTouchSize },
  linkTitle: { ...type.note, color: colors.accent, textDecorationLine: 'underline' },
  refresh: { alignItems: 'flex-end', flexShrink: 0, marginLeft: 'auto', minWidth: minTouchSize },
  quiet: { ...type.note, color: colors.faint },
});
