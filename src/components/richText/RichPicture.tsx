import { useEffect, useState } from 'react';
import { Image, type ImageLoadEvent, StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { openExternalUrl } from '@/services/externalLinks';

import { Text } from '../Text';
import { colors, hp, type, wp } from '../theme';
import { Touchable } from '../Touchable';
import { type PictureBlock } from './readHtml';

interface Size {
  width: number;
  height: number;
}

/** A picture at the size set in the HTML, or else its natural size, at most as wide as the text. */
export function RichPicture({ url, name, link, ...wanted }: PictureBlock) {
  const { label } = useTexts();
  const [failed, setFailed] = useState(false);
  const declared = typeof wanted.width === 'number' && wanted.height !== undefined;
  const { size, onLoad } = useFileSize(declared ? undefined : url);
  const missing = !url || failed;

  const aspectRatio = declared
    ? Number(wanted.width) / Number(wanted.height)
    : size && size.width / size.height;
  if (!missing && !aspectRatio) return null;
  const width =
    wanted.width ?? (wanted.height && aspectRatio ? wanted.height * aspectRatio : size?.width);
  // Round corners would cut into a logo or a QR code.
  const isLarge = width === '100%' || Number(width) >= provisionalSize.width;

  const description = [label('pictureMissing'), name].filter(Boolean).join(': ');
  const content = missing ? (
    <Text style={styles.missing}>{description}</Text>
  ) : (
    <Image
      source={{ uri: url }}
      alt={name}
      aria-label={name || undefined}
      resizeMode="contain"
      onLoad={onLoad}
      onError={() => setFailed(true)}
      style={[styles.picture, isLarge && styles.rounded, { aspectRatio }]}
    />
  );
  const frame = missing ? undefined : [styles.frame, { width }];
  return link ? (
    <Touchable role="link" label={name || link} onPress={() => openExternalUrl(link)} style={frame}>
      {content}
    </Touchable>
  ) : (
    <View style={frame}>{content}</View>
  );
}

const provisionalSize = { width: 320, height: 180 };

/**
 * Returns a picture's natural size. Android's `getSize` fails for `data:` URLs
 * (ImageLoaderModule.kt uses `fetchEncodedImage`), so after an error the picture is rendered and
 * measured in `onLoad`.
 */
function useFileSize(url?: string) {
  const [size, setSize] = useState<Size>();
  useEffect(() => {
    if (!url) return;
    Image.getSize(
      url,
      (width, height) => setSize(width && height ? { width, height } : provisionalSize),
      () => setSize(provisionalSize),
    );
  }, [url]);
  const onLoad = ({ nativeEvent: { source } }: ImageLoadEvent) => {
    // A browser's event has no `source`.
    if (size === provisionalSize && source?.height) setSize(source);
  };
  return { size, onLoad };
}

const styles = StyleSheet.create({
  frame: { maxWidth: '100%' },
  picture: { width: '100%' },
  rounded: { borderRadius: wp(10) },
  missing: {
    ...type.note,
    borderColor: colors.line,
    borderRadius: wp(10),
    borderWidth: 1,
    color: colors.faint,
    paddingHorizontal: wp(12),
    paddingVertical: hp(12),
  },
});
