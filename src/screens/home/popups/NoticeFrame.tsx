import { type ReactNode } from 'react';
import { Image, ImageBackground, StyleSheet, useWindowDimensions, View } from 'react-native';

import { FormScroll } from '@/components/forms/FormScroll';
import { images } from '@/components/images';
import { fullPicture } from '@/components/Screen';
import { columnWidth, hp, wp } from '@/components/theme';
import { isWebAddress } from '@/platform/webAddress';

interface Props {
  /** The URL of the notice's picture, or false to show the bell background instead. */
  picture?: string | false;
  children: ReactNode;
  /** Stays in view while the notice scrolls. */
  footer?: ReactNode;
  /** Lets the card grow with its content, up to 80% of the window's height. Used for forms. */
  grows?: boolean;
}

/** The card around a notice. It fills the window's width, unless the window is too short. */
export function NoticeFrame({ picture, children, footer, grows }: Props) {
  const window = useWindowDimensions();
  const width = Math.min(window.width, columnWidth, Math.max(320, (window.height - 120) * 0.75));
  const heightFrom = (usual: number, around = 0) =>
    grows
      ? {
          minHeight: Math.min(usual, window.height / 2),
          maxHeight: Math.max(usual, window.height * 0.8 - around),
        }
      : { height: usual };
  const content = (
    <>
      <FormScroll keyboardShouldPersistTaps="handled" style={grows ? styles.form : styles.text}>
        {children}
      </FormScroll>
      {footer}
    </>
  );
  if (picture === false) {
    return (
      <View
        style={[
          styles.frame,
          styles.bellCard,
          heightFrom((width * bell.height) / bell.width),
          { width },
        ]}
      >
        <BellCard width={width} />
        {content}
      </View>
    );
  }
  const ribbons = (width * 466) / 750;
  return (
    <View style={[styles.frame, styles.pictureCard]}>
      <ImageBackground
        source={images.notificationPopup.bg}
        resizeMode="stretch"
        imageStyle={[fullPicture, styles.round]}
        style={[
          styles.frame,
          styles.envelope,
          heightFrom(hp(460), above),
          { width: width * 0.893 },
        ]}
      >
        {content}
      </ImageBackground>
      {isWebAddress(picture) && (
        <Image source={{ uri: picture }} alt="" style={[styles.picture, { width: width * 0.8 }]} />
      )}
      <Image
        source={images.notificationPopup.decorations}
        alt=""
        style={[styles.ribbons, { height: ribbons, top: above - ribbons * 0.55, width }]}
      />
    </View>
  );
}

/** The bell picture's size, and the y positions at which it is cut into three bands, in pixels. */
const bell = { width: 750, height: 934, cuts: [0, 220, 870, 934] };

/** Only the middle of the picture stretches, so that the bell and the corners stay round. */
const BellCard = ({ width }: { width: number }) => (
  <View style={StyleSheet.absoluteFill}>
    {bell.cuts.slice(1).map((end, band) => {
      const start = bell.cuts[band];
      const share = (pixels: number) => `${(100 * pixels) / (end - start)}%` as const;
      const height = Math.round(((end - start) * width) / bell.width);
      return (
        <View
          key={end}
          style={[styles.band, band === 1 ? { flex: 1, marginVertical: -1 } : { height }]}
        >
          <Image
            source={images.notificationPopup.noImagePopupBg}
            alt=""
            resizeMode="stretch"
            style={[styles.bandPicture, { height: share(bell.height), top: share(-start) }]}
          />
        </View>
      );
    })}
  </View>
);

/** How far the picture sticks out above the card. */
const above = hp(84);
const pictureHeight = hp(150);

const styles = StyleSheet.create({
  frame: { flexShrink: 1 },
  text: { flex: 1 },
  form: { flexGrow: 1, flexShrink: 1 },
  band: { overflow: 'hidden' },
  bandPicture: { position: 'absolute', width: '100%' },
  bellCard: {
    gap: hp(12),
    paddingBottom: wp(26),
    paddingHorizontal: wp(38),
    paddingTop: wp(108),
  },
  pictureCard: { alignItems: 'center', paddingTop: above },
  envelope: {
    gap: hp(12),
    paddingBottom: hp(18),
    paddingHorizontal: wp(20),
    paddingTop: pictureHeight - above + hp(16),
  },
  round: { borderRadius: wp(16) },
  picture: { borderRadius: wp(12), height: pictureHeight, position: 'absolute', top: 0 },
  ribbons: { pointerEvents: 'none', position: 'absolute' },
});
