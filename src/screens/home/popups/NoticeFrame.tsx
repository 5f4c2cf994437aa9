import { type ReactNode } from 'react';
import { Image, ImageBackground, StyleSheet, useWindowDimensions, View } from 'react-native';

import { FormScroll } from '@/components/forms/FormScroll';
import { images } from '@/components/images';
import { fullPicture } from '@/components/Screen';
import { columnWidth, hp, wp } from '@/components/theme';
import { isWebAddress } from '@/platform/webAddress';

interface Props {
  /** The address of the notice's own picture; false for a notice without one, which has a bell. */
  picture?: string | false;
  children: ReactNode;
  /** Stays in view while the notice scrolls. */
  footer?: ReactNode;
}

/** The card of a notice, as wide as the window or as its height allows. */
export function NoticeFrame({ picture, children, footer }: Props) {
  const window = useWindowDimensions();
  const width = Math.min(window.width, columnWidth, Math.max(320, (window.height - 120) * 0.75));
  const content = (
    <>
      <FormScroll keyboardShouldPersistTaps="handled" style={styles.text}>
        {children}
      </FormScroll>
      {footer}
    </>
  );
  if (picture === false) {
    return (
      <ImageBackground
        source={images.notificationPopup.noImagePopupBg}
        resizeMode="stretch"
        imageStyle={fullPicture}
        style={[styles.frame, styles.bellCard, { height: (width * 934) / 750, width }]}
      >
        {content}
      </ImageBackground>
    );
  }
  const ribbons = (width * 466) / 750;
  return (
    <View style={[styles.frame, styles.pictureCard]}>
      <ImageBackground
        source={images.notificationPopup.bg}
        resizeMode="stretch"
        imageStyle={[fullPicture, styles.round]}
        style={[styles.frame, styles.envelope, { width: width * 0.893 }]}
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

/** How far the picture rises above its card. */
const above = hp(84);
const pictureHeight = hp(150);

const styles = StyleSheet.create({
  frame: { flexShrink: 1 },
  text: { flex: 1 },
  bellCard: {
    gap: hp(12),
    paddingBottom: wp(26),
    paddingHorizontal: wp(38),
    paddingTop: wp(108),
  },
  pictureCard: { alignItems: 'center', paddingTop: above },
  envelope: {
    gap: hp(12),
    height: hp(460),
    paddingBottom: hp(18),
    paddingHorizontal: wp(20),
    paddingTop: pictureHeight - above + hp(16),
  },
  round: { borderRadius: wp(16) },
  picture: { borderRadius: wp(12), height: pictureHeight, position: 'absolute', top: 0 },
  ribbons: { pointerEvents: 'none', position: 'absolute' },
});
