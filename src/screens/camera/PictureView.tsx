/*
 * Pages sideways through the image addresses from the route parameters. The slider area is
 * measured first, and each image gets exactly that size, so one page is one width. Swipes and
 * arrow buttons only move the list; the resulting scroll position sets the page number, which
 * feeds the counter and disables the arrows at either end.
 */
import { useRef, useState } from 'react';
import { FlatList, Image, StyleSheet, View } from 'react-native';

import { ArrowButton } from '@/components/ArrowButton';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp, tightScale, type, wp } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';
import { type RouteProps } from '@/services/routes';

/** Shows the photos for one piece of evidence, one per page. */
export default function PictureView({ route }: RouteProps<'PictureView'>) {
  const { label, t } = useTexts();
  const { title, imageUrl, wornRate } = route.params;
  // Zero until the first layout event. The list gets no data while the width is 0, so no image is
  // rendered without a size.
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  // Counts from 0 and is the scroll offset rounded to the nearest page: at a width of 400, offset
  // 190 gives page 0 and offset 210 gives page 1.
  const [page, setPage] = useState(0);
  const slider = useRef<FlatList<string>>(null);
  // For the arrow buttons, since mouse users can't swipe.
  const show = (index: number) =>
    slider.current?.scrollToOffset({ offset: index * width, animated: false });
  // `Boolean` matters for a rate of 0, which would otherwise be rendered as a bare number outside
  // a `Text`.
  const heading = (
    <View role="heading" style={styles.heading}>
      <Text maxFontSizeMultiplier={tightScale} style={styles.title}>
        {title}
      </Text>
      {Boolean(wornRate) && (
        <Text maxFontSizeMultiplier={tightScale} style={styles.rate}>
          {t('tread_depth.worn_rate')}: {wornRate}%
        </Text>
      )}
    </View>
  );
  // The index in each key keeps the keys unique if an address occurs twice. A single image gets no
  // pager and no tab stop.
  return (
    <Screen title={heading} scroll={false}>
      <View style={styles.slider} onLayout={(event) => setSize(event.nativeEvent.layout)}>
        <FlatList
          ref={slider}
          tabIndex={imageUrl.length > 1 ? 0 : undefined}
          horizontal
          pagingEnabled
          data={width ? imageUrl : []}
          keyExtractor={(uri, index) => `${index} ${uri}`}
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={32}
          onScroll={({ nativeEvent }) => setPage(Math.round(nativeEvent.contentOffset.x / width))}
          renderItem={({ item, index }) => (
            <Image
              source={{ uri: item }}
              accessible
              aria-label={`${title} ${index + 1}`}
              resizeMode="contain"
              style={{ height, width }}
            />
          )}
        />
      </View>
      {imageUrl.length > 1 && (
        <View style={styles.pager}>
          <ArrowButton
            label={label('previousPhoto')}
            disabled={page <= 0}
            onPress={() => show(page - 1)}
          />
          <Text aria-live="polite" style={styles.count}>
            {page + 1}/{imageUrl.length}
          </Text>
          <ArrowButton
            forward
            label={label('nextPhoto')}
            disabled={page >= imageUrl.length - 1}
            onPress={() => show(page + 1)}
          />
        </View>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  heading: { alignItems: 'center' },
  title: { ...type.title, fontWeight: '600', textAlign: 'center' },
  rate: { ...type.note, color: colors.soft },
  slider: { flex: 1, maxHeight: '80%' },
  pager: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  count: { color: colors.soft, minWidth: wp(64), paddingVertical: hp(12), textAlign: 'center' },
});
