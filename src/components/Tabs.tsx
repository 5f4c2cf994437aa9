import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Backdrop } from './Backdrop';
import { Text } from './Text';
import { colors, hp, minTouchSize, tightScale, type, wp } from './theme';
import { Touchable } from './Touchable';

interface Props {
  pages: { name: string; page: ReactNode }[];
  /** The zero-based index of the visible page, clamped to the pages that exist. */
  index: number;
  /** Called when the user presses another tab or swipes to another page. */
  onChange: (index: number) => void;
  /** Called when the user presses the tab that is already selected. */
  onRepeat?: () => void;
}

/** A row of tabs above swipeable pages. A page is mounted when it first becomes visible. */
export function Tabs({ pages, index, onChange, onRepeat }: Props) {
  const current = Math.min(Math.max(index, 0), pages.length - 1);
  return (
    <View style={styles.fill}>
      <View role="tablist" style={styles.row}>
        {pages.map(({ name }, place) => (
          <Touchable
            key={name}
            role="tab"
            label={name}
            aria-selected={place === current}
            onPress={() => (place === current ? onRepeat?.() : onChange(place))}
            style={[styles.tab, place === current && styles.current]}
          >
            <Text
              maxFontSizeMultiplier={tightScale}
              style={[styles.name, place === current && styles.currentName]}
            >
              {name}
            </Text>
          </Touchable>
        ))}
      </View>
      <Pager index={current} onChange={onChange}>
        {pages.map(({ page }) => page)}
      </Pager>
    </View>
  );
}

interface PagerProps {
  index: number;
  onChange: (index: number) => void;
  children: ReactNode[];
}

function Pager({ index, onChange, children }: PagerProps) {
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const scroller = useRef<ScrollView>(null);
  /** The visible page, or the one that `scrollTo` is moving to. */
  const targetPage = useRef(index);
  const [seen, setSeen] = useState([index]);
  const see = (page: number) => seen.includes(page) || setSeen([...seen, page]);
  see(index);

  useEffect(() => {
    if (!width) return;
    targetPage.current = index;
    // In a view that was hidden, Safari ignores a scroll to 0 unless it follows another one.
    if (index === 0) scroller.current?.scrollTo({ x: 1, animated: false });
    scroller.current?.scrollTo({ x: index * width, animated: false });
  }, [index, width]);

  const scrolled = (x: number) => {
    const page = Math.round(x / width);
    // In mid-swipe, mount the incoming page but don't report a change yet.
    if (Math.abs(x - page * width) > 1) {
      return see(x > index * width ? Math.ceil(x / width) : Math.floor(x / width));
    }
    if (page === targetPage.current) return;
    targetPage.current = page;
    onChange(page);
  };

  return (
    <ScrollView
      ref={scroller}
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      // In a browser a covered page reports zero size and offset. Those events are ignored.
      onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setSize(layout)}
      onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) =>
        width > 0 && layoutMeasurement.width > 0 && scrolled(contentOffset.x)
      }
      style={styles.fill}
    >
      {children.map((page, place) => {
        const isSeen = seen.includes(place);
        // Pages without a width lie on top of each other, and Safari would scroll to any of them.
        if (!width && !isSeen) return null;
        return (
          <View
            key={place}
            collapsable={false}
            aria-hidden={place !== index}
            style={{ width, height }}
          >
            <Backdrop covered={place !== index} style={styles.fill}>
              {isSeen && page}
            </Backdrop>
          </View>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { flexDirection: 'row', gap: wp(10), paddingBottom: hp(12), paddingHorizontal: wp(20) },
  tab: {
    alignItems: 'center',
    borderColor: colors.accent,
    borderRadius: wp(22),
    borderWidth: 1,
    flex: 1,
    justifyContent: 'center',
    minHeight: minTouchSize,
    paddingHorizontal: wp(8),
    paddingVertical: hp(4),
  },
  current: { backgroundColor: colors.accent },
  name: { ...type.note, color: colors.accent, textAlign: 'center' },
  currentName: { color: colors.onAccent, fontWeight: '600' },
});
