/*
 * Draws a round frame that holds a placeholder, the remote image, or both while the image loads.
 * The image's own events move the state on, and the state decides which of the two stays mounted.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { images } from '@/components/images';
import { colors, wp } from '@/components/theme';

/** The user's picture in a circle, or a default picture if it is missing or fails to load. */
export const Avatar = ({ url, size }: { url?: string; size: number }) => (
  <View style={[styles.circle, { height: wp(size), width: wp(size) }]}>
    <Picture key={url} url={url} />
  </View>
);

/**
 * Avatar uses the url as key, so a new url mounts a new Picture. Without that, the state of the
 * previous picture would carry over.
 */
function Picture({ url }: { url?: string }) {
  // The url counts only for the initial value: a missing or empty one starts as 'lost', and no
  // remote image is mounted.
  const [state, setState] = useState<'loading' | 'there' | 'lost'>(url ? 'loading' : 'lost');
  const placeholder = state === 'loading' ? images.imageLoadingIcon : images.defaultAvatarIcon;
  return (
    <>
      {state !== 'there' && (
        <Image source={placeholder} alt="" aria-hidden style={styles.picture} />
      )}
      {state !== 'lost' && (
        <Image
          source={{ uri: url }}
          alt=""
          aria-hidden
          onLoad={() => setState('there')}
          onError={() => setState('lost')}
          style={styles.picture}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  circle: { backgroundColor: colors.box, borderRadius: 999, overflow: 'hidden' },
  picture: { height: '100%', position: 'absolute', width: '100%' },
});
