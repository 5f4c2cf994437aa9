import { type ComponentType, type ReactElement, type Ref } from 'react';
import {
  Dimensions,
  FlatList,
  InteractionManager,
  Platform,
  RefreshControl,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTexts } from '@/i18n/useTexts';

import { FormScroll } from '../forms/FormScroll';
import { IconButton } from '../IconButton';
import { images } from '../images';
import { LoadingTip } from '../Loading';
import { Text } from '../Text';
import { colors, hp, minTouchSize, type, wp } from '../theme';
import { Touchable } from '../Touchable';
import { useBusy } from '../useBusy';
import { LoadError, NoRows } from './notices';
import { type PagedRows } from './usePagedList';

// By default `FlatList` renders further rows when the browser is idle, which it isn't while the user
// keeps turning the mouse wheel. With a deadline it uses a timer.
if (Platform.OS === 'web') InteractionManager.setDeadline(50);

/** A link to a related page, such as the list's drafts. */
interface Link {
  title: string;
  onPress: () => void;
  /** Greys out the link. It can still be pressed. */
  dim?: boolean;
}

interface Props<Row> {
  ref?: Ref<FlatList<Row>>;
  list: PagedRows<Row>;
  renderItem: (row: Row, index: number) => ReactElement;
  columns?: number;
  link?: Link;
  /** Shown above the rows, and scrolls with them. */
  header?: ReactElement;
  /** Replaces the default empty state. */
  empty?: ReactElement;
  /** Replaces the default gap between rows. */
  separator?: ComponentType;
  /** Loads the next page with an arrow button instead of on scroll, and disables refreshing. */
  manual?: boolean;
  contentStyle?: StyleProp<ViewStyle>;
}

/** Renders a `usePagedList` result with infinite scrolling and pull-to-refresh. */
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
      // `FlatList` can't change `numColumns` without remounting.
      key={columns}
      data={list.rows}
      keyExtractor={(row) => String(list.idOf(row))}
      renderItem={({ item, index }) => renderItem(item, index)}
      renderScrollComponent={(props) => <Scroll {...props} />}
      numColumns={columns}
      columnWrapperStyle={columns > 1 && styles.columns}
      ItemSeparatorComponent={separator}
      onEndReached={manual ? undefined : list.nearEnd}
      // `onEndReached` isn't called for rows that were all rendered at once and don't fill the window.
      onContentSizeChange={(_, height) =>
        !manual && height < Dimensions.get('window').height && list.nearEnd()
      }
      onEndReachedThreshold={0.5}
      // Less than a page: with all rows rendered but not measured, `onEndReached` fires too early.
      // A manual list renders all rows at once, or late rows would move the arrow during a press.
      initialNumToRender={manual ? Math.max(1, list.rows.length) : 14}
      // `FlatList` leaves space for unmounted rows, computed from where they last were. Once something
      // above them has changed its height, that is wrong and the list jumps. So all rows stay mounted.
      windowSize={Infinity}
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
            {/* Browsers have no pull-to-refresh, so they get a button. */}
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
          {error && <LoadError error={error} retry={list.reload} />}
        </>
      }
      ListEmptyComponent={loading || error ? null : (empty ?? <NoRows />)}
      ListFooterComponent={<Foot list={list} manual={manual} />}
      style={styles.list}
      contentContainerStyle={[styles.content, { paddingBottom: bottom + hp(24) }, contentStyle]}
    />
  );
}

/**
 * A `FormScroll`, so that rows can scroll into view. In a browser a covered page has no size, which a
 * list would take for its end, and load more. So it isn't told.
 */
const Scroll = ({ onScroll, onContentSizeChange, ...props }: ScrollViewProps) => (
  <FormScroll
    {...props}
    onScroll={(event) => event.nativeEvent.layoutMeasurement.height > 0 && onScroll?.(event)}
    onContentSizeChange={(width, height) => height > 0 && onContentSizeChange?.(width, height)}
  />
);

/** A separator rather than a `gap` style, which `FlatList` leaves out of its row measurements. */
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
  // Without `flexGrow`, which would hide from `FlatList` that a short list has grown.
  content: { paddingHorizontal: wp(20) },
  columns: { gap: wp(8) },
  links: { flexDirection: 'row', gap: wp(16), minHeight: hp(12) },
  link: { flexShrink: 1, justifyContent: 'center', minHeight: minTouchSize },
  linkTitle: { ...type.note, color: colors.accent, textDecorationLine: 'underline' },
  refresh: { alignItems: 'flex-end', flexShrink: 0, marginLeft: 'auto', minWidth: minTouchSize },
  quiet: { ...type.note, color: colors.faint },
});
