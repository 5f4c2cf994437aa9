/*
 * Collects a form's photos and starts uploading each one as soon as it is taken. `useUploadImages`
 * owns the list, and `UploadImages` draws it, with each upload's state from `useProgress`. A retry
 * sends the same picture again, so the list stays as it is. On submit, `addresses` waits for the
 * uploads and then reads their URLs.
 */
import { useState } from 'react';
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';

import { uploadFeedbackPhoto } from '@/api/camera';
import { useTexts } from '@/i18n/useTexts';
import { takePhoto } from '@/services/camera';

import { Icon } from './Icon';
import { images } from './images';
import { Text } from './Text';
import { colors, minTouchSize, type, wp } from './theme';
import { Touchable } from './Touchable';
import { addressesOf, allStored, type Picture, send, startUpload, useProgress } from './uploads';

/** State for a form's pictures. Pass it to `UploadImages`, and call `addresses` on submit. */
export function useUploadImages(limit = 9) {
  const [pictures, setPictures] = useState<Picture[]>([]);
  // `addresses` uses the pictures of the render it came from. Call the latest one, since a photo
  // added while it waits isn't in its result.
  return {
    pictures,
    limit,
    // The grid keeps to `limit` by leaving out its last tile when the list is full. Another caller
    // of `add` has to check that itself.
    add: async () => {
      const photo = await takePhoto({ upload: false });
      if (!photo) return;
      const picture = startUpload(photo.localURL, uploadFeedbackPhoto);
      // The list may have changed while the camera was open. Appending to `pictures` from the
      // earlier render would undo that change.
      setPictures((list) => [...list, picture]);
    },
    // Places shift after a removal: without the first of three, the second is at 0. So a place is
    // valid only for the list it was rendered from.
    remove: (place: number) => setPictures((list) => list.filter((_, each) => each !== place)),
    clear: () => setPictures([]),

    /** Returns the URLs in order. If an upload fails, shows the error and returns undefined. */
    addresses: async (): Promise<string[] | undefined> =>
      (await allStored(pictures)) ? addressesOf(pictures) : undefined,
  };
}

interface Props {
  data: {
    pictures: readonly Picture[];
    limit: number;
    /**
     * The result is ignored, so an async function fits as well.
     */
    add: () => unknown;
    remove: (place: number) => void;
  };
  /** A tile's side length in design units. */
  size?: number;
}

/** A grid of pictures whose last tile adds another. */
export function UploadImages({ data: { pictures, limit, add, remove }, size = 100 }: Props) {
  const { label, t } = useTexts();
  // Has one entry per picture, at the same place. An `error` covers the photo with a retry button,
  // a missing `address` with a spinner, and a finished upload leaves it uncovered.
  const progress = useProgress(pictures);
  const tile = [styles.tile, { width: wp(size) }];
  // The upload's id is the preferred key, since it stays the same when an earlier picture is
  // removed. The fallback includes the place, so that two pictures with the same `uri` still get
  // different keys.
  return (
    <View style={styles.grid}>
      {pictures.map((picture, place) => (
        <View key={picture.upload?.id ?? `${place} ${picture.uri}`} style={tile}>
          <Image source={{ uri: picture.uri }} alt="" style={styles.photo} />
          {progress[place].error ? (
            <Touchable
              label={label('tryAgain')}
              onPress={() => void send(picture)}
              style={[styles.cover, styles.failed]}
            >
              <Icon source={images.warningIcon} size={20} />
              <Text style={styles.retry}>{label('tryAgain')}</Text>
            </Touchable>
          ) : (
            !progress[place].address && (
              <View role="progressbar" aria-label={t('loading')} style={styles.cover}>
                <ActivityIndicator aria-hidden color={colors.text} />
              </View>
            )
          )}
          <Touchable
            label={label('removePhoto')}
            onPress={() => remove(place)}
            style={styles.remove}
          >
            <View style={styles.cross}>
              <Icon source={images.deleteImgIcon} size={12} />
            </View>
          </Touchable>
        </View>
      ))}
      {pictures.length < limit && (
        <Touchable label={label('takePhoto')} onPress={add} style={[tile, styles.add]}>
          <Icon source={images.smartIcon} size={32} />
          <Text style={styles.count}>
            {pictures.length}/{limit}
          </Text>
        </Touchable>
      )}
    </View>
  );
}

/**
 * The tile doesn't clip its children, which would cut off the overhanging remove button. The photo
 * and the cover therefore round their own corners, with this same radius.
 */
const corner = wp(10);

/**
 * The remove button is rendered after the cover and so lies on top of it. A photo can be removed
 * while it is loading or after it has failed.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: wp(10) },
  tile: {
    aspectRatio: 1,
    backgroundColor: colors.shade,
    borderRadius: corner,
  },
  photo: { borderRadius: corner, height: '100%', width: '100%' },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    backgroundColor: colors.deepShade,
    borderRadius: corner,
    gap: 4,
    justifyContent: 'center',
  },
  // Keeps the retry label clear of the remove button's touch target.
  failed: { justifyContent: 'flex-end', paddingBottom: 8 },
  retry: { ...type.small, textAlign: 'center' },
  // The touch target overhangs the corner, so that a tap mid-tile doesn't remove the photo.
  remove: {
    alignItems: 'center',
    height: minTouchSize,
    justifyContent: 'center',
    position: 'absolute',
    right: -8,
    top: -8,
    width: minTouchSize,
  },
  cross: { backgroundColor: colors.shade, borderRadius: 12, padding: 6 },
  add: {
    alignItems: 'center',
    borderColor: colors.faint,
    borderStyle: 'dashed',
    borderWidth: 1,
    gap: 6,
    justifyContent: 'center',
  },
  count: { ...type.note, color: colors.soft },
});
