/*
 * Draws a picker's options as a scrolling column, or as two columns for short names, and reports
 * the pressed one through `onChoose`. The list's layout calculation and the buttons take their
 * height from the same hook, so the list can jump to a row without measuring the ones before it.
 * With nothing to list, it shows a spinner, an error or a text instead.
 */
import { FlatList, Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTexts } from '@/i18n/useTexts';
import { type RequestError, useErrorMessage } from '@/services/requestError';

import { Spinner } from '../Loading';
import { Text, useLargeText, useLineHeight, useTextScale } from '../Text';
import { colors, hp, minTouchSize, type, wp } from '../theme';
import { Touchable } from '../Touchable';
import { type Option, optionKey, withoutRepeats } from './options';

interface Props<O> {
  /** Undefined while loading. */
  options?: readonly O[];
  /** The error from loading the options. */
  loadError?: RequestError;
  /** Shown when there are no options. */
  emptyText?: string;
  /**
   * Found by its key, so it needn't be the same object as the one in `options`.
   */
  chosen?: O;
  onChoose: (option: O) => void;
  pictures?: boolean;
  /** Shows two options per row, for a few short names. */
  grid?: boolean;
}

// Rows have a fixed height, so a long list can open at the selection without rendering those above.
const useRowHeight = () => Math.max(minTouchSize, (2 * useLineHeight(hp(16)) + 6) * useTextScale());

/**
 * Counts twice in the length of a grid row, and is taken off the list's side padding so that the
 * cells line up with the edges of a plain list.
 */
const cellMargin = hp(4);

export function OptionList<O extends Option>({
  options,
  loadError,
  emptyText,
  chosen,
  onChoose,
  pictures,
  grid: short,
}: Props<O>) {
  const { t } = useTexts();
  const getErrorMessage = useErrorMessage();
  // `emptyText` wins over the load error. If both are missing, the list shows the spinner while
  // `options` is undefined, and the "no data" text once there is an empty list.
  const whyEmpty = emptyText ?? (loadError && getErrorMessage(loadError));
  const insets = useSafeAreaInsets();
  // Has room for two lines of a name. With a line height of 20 and a text scale of 1.5, it is (2 *
  // 20 + 6) * 1.5 = 69, unless the minimum touch size is larger.
  const rowHeight = useRowHeight();
  const large = useLargeText();
  // Large text falls back to one column, as half a row leaves too little room for the names.
  const grid = short && !large;
  // The distance from one row to the next. A height of 50 and a margin of 4 give 58 in a grid, and
  // 50 in a plain list.
  const length = grid ? rowHeight + 2 * cellMargin : rowHeight;
  // `FlatList` needs unique keys, and the position below must count the same rows that the list
  // shows.
  const rows = withoutRepeats(options ?? []);
  // It is -1 if nothing is chosen or the chosen option isn't listed, and then no row is marked. A
  // plain list of 30 options with the selection at index 12 opens there, while one of 15 options
  // opens at the top.
  const position = chosen ? rows.findIndex((row) => optionKey(row) === optionKey(chosen)) : -1;
  return (
    <FlatList
      // `FlatList` can't change `numColumns` without remounting.
      key={String(grid)}
      data={rows}
      numColumns={grid ? 2 : 1}
      keyExtractor={optionKey}
      getItemLayout={(_, index) => ({ length, offset: length * index, index })}
      initialScrollIndex={rows.length > 20 && position > 0 ? position : undefined}
      keyboardShouldPersistTaps="handled"
      ListEmptyComponent={
        <View style={styles.empty}>
          {options || whyEmpty ? (
            <Text style={styles.none}>{whyEmpty ?? `-- ${t('no_data')} --`}</Text>
          ) : (
            <Spinner />
          )}
        </View>
      }
      contentContainerStyle={{
        paddingBottom: insets.bottom + hp(40),
        paddingHorizontal: wp(20) - (grid ? cellMargin : 0),
      }}
      renderItem={({ item, index }) => (
        <OptionButton
          option={item}
          chosen={index === position}
          onPress={() => onChoose(item)}
          pictures={pictures}
          grid={grid}
        />
      )}
    />
  );
}

interface ButtonProps {
  option: Option;
  chosen: boolean;
  onPress: () => void;
  pictures?: boolean;
  grid?: boolean;
}

/**
 * A locked option stays visible, with a padlock and a grey name, but its button is disabled.
 */
function OptionButton({ option, chosen, onPress, pictures, grid }: ButtonProps) {
  const { name, icon, imageUrl, locked } = option;
  // Must match the height that the list calculates with, or the rows would drift away from their
  // offsets.
  const height = useRowHeight();
  // `icon` wins over `imageUrl`. The picture is drawn only if `pictures` is set too.
  const picture = icon ?? (imageUrl ? { uri: imageUrl } : undefined);
  return (
    <Touchable
      role="radio"
      label={name}
      aria-checked={chosen}
      disabled={locked}
      onPress={onPress}
      style={[styles.row, { height }, grid && styles.cell, chosen && styles.chosen]}
    >
      {locked && <Padlock />}
      {pictures && picture && (
        <View style={styles.frame}>
          <Image source={picture} alt="" resizeMode="contain" style={styles.picture} />
        </View>
      )}
      <Text
        numberOfLines={2}
        style={[
          styles.name,
          grid && styles.cellName,
          chosen && styles.chosenName,
          locked && styles.lockedName,
        ]}
      >
        {name}
      </Text>
    </Touchable>
  );
}

/**
 * Drawn from two plain views, an arch without a bottom border and a filled body, so it needs no
 * image and shares its colour with the locked name.
 */
const Padlock = () => (
  <View style={styles.padlock}>
    <View style={styles.shackle} />
    <View style={styles.lock} />
  </View>
);

/**
 * `maxWidth` keeps a lone last cell from stretching over the whole row, as with the fifth of five
 * options in a grid.
 */
const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    borderRadius: wp(8),
    flexDirection: 'row',
    gap: wp(12),
    paddingHorizontal: wp(12),
  },
  cell: {
    borderColor: colors.line,
    borderWidth: 1,
    flex: 1,
    margin: cellMargin,
    maxWidth: '48%',
  },
  chosen: { backgroundColor: colors.line },
  frame: { width: wp(30) },
  picture: { height: hp(30), width: '100%' },
  name: { ...type.body, color: colors.soft, flex: 1 },
  cellName: { textAlign: 'center' },
  chosenName: { color: colors.accent },
  lockedName: { color: colors.grey },
  padlock: { alignItems: 'center' },
  shackle: {
    borderBottomWidth: 0,
    borderColor: colors.grey,
    borderTopLeftRadius: 5,
    borderTopRightRadius: 5,
    borderWidth: 2,
    height: 7,
    width: 10,
  },
  lock: { backgroundColor: colors.grey, borderRadius: 2, height: 10, width: 14 },
  empty: { alignItems: 'center', paddingTop: hp(50) },
  none: { color: colors.faint, textAlign: 'center' },
});
