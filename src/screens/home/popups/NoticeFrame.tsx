import { type ReactNode, useSyncExternalStore } from 'react';
import {
  Image,
  ImageBackground,
  Keyboard,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';

import { images } from '@/components/images';
import { fullPicture } from '@/components/Screen';
import { ScrollArea } from '@/components/ScrollArea';
import { colors, columnWidth, hp, wp } from '@/components/theme';
import { isWebAddress } from '@/platform/webAddress';

interface Props {
  /** The URL of the notice's picture, or false to show the bell background instead. */
  picture?: string | false;
  children: ReactNode;
  /** Stays in view while the notice scrolls. */
  footer?: ReactNode;
  /** For a form, which scrolls by itself: the card grows with it, up to 80% of the window's height. */
  grows?: boolean;
}

/**
 * The card around a notice. It fills the window's width, unless the window is too short. Its
 * pictures make room for a phone's keyboard.
 */
export function NoticeFrame({ picture, children, footer, grows }: Props) {
  const window = useWindowDimensions();
  const typing = useSyncExternalStore(watchKeyboard, () => Keyboard.isVisible());
  const width = Math.min(window.width, columnWidth, Math.max(320, (window.height - 120) * 0.75));
  const heightFrom = (usual: number, around = 0) =>
    grows ? { maxHeight: Math.max(usual, window.height * 0.8 - around) } : { height: usual };
  const content = grows ? (
    children
  ) : (
    <>
      <ScrollArea style={styles.text}>{children}</ScrollArea>
      {footer}
    </>
  );
  if (picture === false) {
    const scale = width / 375;
    return (
      <View
        style={[
          styles.frame,
          heightFrom((width * bell.height) / bell.width),
          {
            gap: hp(12),
            paddingBottom: 26 * scale,
            paddingHorizontal: 38 * scale,
            paddingTop: (typing ? 26 : 108) * scale,
            width,
          },
        ]}
      >
        {typing ? <View style={styles.plainCard} /> : <BellCard width={width} />}
        {content}
      </View>
    );
  }
  const ribbons = (width * 466) / 750;
  return (
    <View style={[styles.frame, styles.pictureCard, { paddingTop: typing ? 0 : above }]}>
      <ImageBackground
        source={images.notificationPopup.bg}
        resizeMode="stretch"
        imageStyle={[fullPicture, styles.round]}
        style={[
          styles.frame,
          styles.envelope,
          { paddingTop: typing ? hp(18) : pictureHeight - above + hp(16) },
          heightFrom(hp(460), above),
          { width: width * 0.893 },
        ]}
      >
        {content}
      </ImageBackground>
      {!typing && isWebAddress(picture) && (
        <Image source={{ uri: picture }} alt="" style={[styles.picture, { width: width * 0.8 }]} />
      )}
      {!typing && (
        <Image
          source={images.notificationPopup.decorations}
          alt=""
          style={[styles.ribbons, { height: ribbons, top: above - ribbons * 0.55, width }]}
        />
      )}
    </View>
  );
}

function watchKeyboard(notify: () => void) {
  const watched = [
    Keyboard.addListener('keyboardDidShow', notify),
    Keyboard.addListener('keyboardDidHide', notify),
  ];
  return () => watched.forEach((listener) => listener.remove());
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
  band: { overflow: 'hidden' },
  bandPicture: { position: 'absolute', width: '100%' },
  plainCard: {
    ...StyleSheet.absoluteFill,
    backgroundColor: colors.raised,
    borderRadius: wp(18),
  },
  pictureCard: { alignItems: 'center' },
  envelope: {
    gap: hp(12),
    paddingBottom: hp(18),
    paddingHorizontal: wp(20),
  },
  round: { borderRadius: wp(16) },
  picture: { borderRadius: wp(12), height: pictureHeight, position: 'absolute', top: 0 },
  ribbons: { pointerEvents: 'none', position: 'absolute' },
});
