/*
 * Shows the home screen's banners in a carousel, with a faint logo in the same space while there
 * are none. `Banners` works out one size for all slides and passes each `Slide` as a render
 * function, which the carousel calls with whether it is shown. A slide's link goes through
 * `useOpenLink`, which records the press and then opens the address inside or outside the app.
 */
import { useNavigation } from '@react-navigation/native';
import { Image, type ImageResizeMode, StyleSheet, useWindowDimensions, View } from 'react-native';

import { banners } from '@/api/home';
import { Carousel } from '@/components/Carousel';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Text, useLineHeight, useTextScale } from '@/components/Text';
import { colors, columnWidth, hp, minTouchSize, tightScale, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { type Banner } from '@/contract/home';
import { useTexts } from '@/i18n/useTexts';
import { isWebAddress } from '@/platform/webAddress';
import { recordActivity } from '@/services/activity';
import { openExternalUrl } from '@/services/externalLinks';
import { useQuery } from '@/services/queries';
import { login, userId } from '@/services/session';

/** The news banners. Their space is reserved, so the layout doesn't shift when they load. */
export function Banners() {
  const window = useWindowDimensions();
  const width = Math.round(Math.min(window.width, columnWidth) * 0.92);
  const slides = (useQuery(banners()).data ?? []).map(
    (banner) =>
      function BannerSlide(shown: boolean) {
        return <Slide banner={banner} wide={window.width > 500} shown={shown} />;
      },
  );
  // Fits a two-line title, a three-line description and the link, in any script and text size.
  const lines = 2 * useLineHeight(hp(18)) + 3 * useLineHeight(hp(13));
  // Capped like the slides' own texts, which use `tightScale` as their largest multiplier. Without
  // the cap, the reserved height would keep growing after the text has stopped.
  const scale = Math.min(useTextScale(), tightScale);
  // The picture's proportions set the minimum, and the text can only raise it. In a window 400
  // wide, with `columnWidth` no smaller, the width is 368 and the minimum height 172.
  const height = Math.round(Math.max(width * 0.467, lines * scale + minTouchSize + hp(12)));
  return (
    <View>
      <Carousel width={width} height={height} slides={slides} />
      {slides.length === 0 && (
        <View pointerEvents="none" style={[styles.none, { height }]}>
          <Icon source={images.logoIcon} size={150} height={32} />
        </View>
      )}
    </View>
  );
}

/**
 * Draws the picture, the texts and the link, and leaves out whatever the banner lacks. The
 * description gets a fourth line if the title or the link is missing, since that frees space in
 * the fixed height. The link of a slide that isn't shown is taken out of the tab order, so
 * keyboard focus doesn't land off screen.
 */
function Slide({ banner, wide, shown }: { banner: Banner; wide: boolean; shown: boolean }) {
  const { t } = useTexts();
  const { imageUrl, padImageUrl, title, description, redirectUrl } = banner;
  // Falls back to the phone picture if a wide window has no picture of its own, or an empty
  // address.
  const picture = (wide && padImageUrl) || imageUrl;
  const open = useOpenLink(banner);
  const large = useTextScale() > 1.15;
  return (
    <View style={styles.slide}>
      {isWebAddress(picture) && (
        <Image
          source={{ uri: picture }}
          alt=""
          resizeMode={resizeMode(wide ? banner.padResizeMode : banner.phoneResizeMode)}
          style={StyleSheet.absoluteFill}
        />
      )}
      <View style={[styles.texts, large && styles.overAll]}>
        {title && (
          <Text numberOfLines={2} maxFontSizeMultiplier={tightScale} style={styles.title}>
            {title}
          </Text>
        )}
        {description && (
          <Text
            numberOfLines={title && isWebAddress(redirectUrl) ? 3 : 4}
            maxFontSizeMultiplier={tightScale}
            style={styles.description}
          >
            {description}
          </Text>
        )}
        {isWebAddress(redirectUrl) && (
          <Touchable
            label={`${t('read_more')}: ${title ?? description ?? ''}`}
            tabIndex={shown ? 0 : -1}
            onPress={open}
            style={styles.link}
          >
            <View style={styles.pill}>
              <Text maxFontSizeMultiplier={tightScale} style={styles.linkText}>
                {t('read_more')}
              </Text>
            </View>
          </Touchable>
        )}
      </View>
    </View>
  );
}

/**
 * Returns the press handler for a banner's link. The hooks run while the slide renders, also for a
 * banner without a link, because hooks can't be called conditionally or from the handler.
 */
function useOpenLink({ redirectUrl, redirectType }: Banner) {
  const navigation = useNavigation();
  return () => {
    recordActivity({
      detail: 'click banner read more button',
      sourcePage: 'homepage',
      customerId: userId(),
      relatedType: login()?.role,
    });
    // The type is compared as a string. With any other value, or none, the page opens in the app's
    // own web view.
    if (redirectType === '2') void openExternalUrl(redirectUrl);
    else navigation.navigate('WebView', { url: redirectUrl });
  };
}

const modes: readonly ImageResizeMode[] = ['cover', 'contain', 'stretch', 'repeat', 'center'];

/**
 * Looks the name up in the list instead of casting it, so an unknown or missing mode can't reach
 * `Image`. `contain` stays `contain`, while `fill` becomes `cover`.
 */
const resizeMode = (wanted?: string): ImageResizeMode =>
  modes.find((mode) => mode === wanted) ?? 'cover';

/**
 * `Slide` lists `overAll` after `texts`, so with large text its full `maxWidth` replaces the 60%.
 * The order in that style array matters.
 */
const styles = StyleSheet.create({
  // A faint logo fills the space while there are no banners.
  none: {
    alignItems: 'center',
    justifyContent: 'center',
    left: 0,
    opacity: 0.15,
    position: 'absolute',
    right: 0,
    top: 0,
  },
  slide: { flex: 1, justifyContent: 'center' },
  // Large text needs the full width, so the picture behind it is dimmed.
  overAll: {
    backgroundColor: 'rgba(0, 0, 0, 0.65)',
    flex: 1,
    justifyContent: 'center',
    maxWidth: '100%',
    paddingRight: wp(18),
  },
  texts: { gap: hp(4), maxWidth: '60%', paddingLeft: wp(18) },
  title: { ...type.lead, flexShrink: 0, fontWeight: '600' },
  description: { ...type.small, color: colors.soft },
  link: { alignSelf: 'flex-start', justifyContent: 'center', minHeight: minTouchSize },
  pill: {
    backgroundColor: colors.accent,
    borderRadius: wp(14),
    paddingHorizontal: wp(14),
    paddingVertical: hp(5),
  },
  linkText: { ...type.small, color: colors.onAccent, fontWeight: '600' },
});
