import { useState } from 'react';
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';

import { uploadPhoto } from '@/api/camera';
import { useTexts } from '@/i18n/useTexts';
import { type PhotoGroup, takePhoto } from '@/services/camera';
import { failureWords } from '@/services/refusal';
import { withLoading } from '@/services/loading';
import { showPrompt } from '@/services/prompt';

import { Icon } from './Icon';
import { images } from './images';
import { Text } from './Text';
import { colors, thumb, type, wp } from './theme';
import { Touchable } from './Touchable';

type Stored =
  | { httpURL: string; failure?: undefined }
  | { httpURL?: undefined; /** Words for the user. */ failure: string };

interface Picture {
  id: number;
  localURL: string;
  /** How its upload ends; `stored` says the same once it has. */
  upload: Promise<Stored>;
  stored?: Stored;
}

let chosen = 0;

/**
 * The pictures of a form. Each is stored at the service as soon as it is chosen, while the user
 * goes on with the form. Give the result to `UploadImages`, and call `addresses` when sending.
 */
export function useUploadImages(limit = 9, group: PhotoGroup = 'case') {
  const [pictures, setPictures] = useState<Picture[]>([]);

  const send = (id: number, localURL: string): Picture => {
    const upload = uploadPhoto(localURL, group).then(
      (httpURL): Stored => ({ httpURL }),
      (failure): Stored => ({ failure: failureWords(failure) }),
    );
    void upload.then((stored) =>
      // The user may have removed the picture, or added others, in the meantime.
      setPictures((list) => list.map((each) => (each.id === id ? { ...each, stored } : each))),
    );
    return { id, localURL, upload };
  };

  return {
    pictures,
    limit,
    add: async () => {
      const photo = await takePhoto({ upload: false });
      if (photo) {
        const picture = send(++chosen, photo.localURL);
        setPictures((list) => [...list, picture]);
      }
    },
    retry: ({ id, localURL }: Picture) => {
      const again = send(id, localURL);
      setPictures((list) => list.map((each) => (each.id === id ? again : each)));
    },
    remove: ({ id }: Picture) => setPictures((list) => list.filter((each) => each.id !== id)),

    /**
     * The addresses of all pictures in the order of choice, after waiting for those on their way.
     * Nothing when one couldn't be stored: the user has been told then, and the form must not go
     * without it.
     */
    addresses: async (): Promise<string[] | undefined> => {
      const running = Promise.all(pictures.map(({ upload }) => upload));
      const all = await (pictures.every(({ stored }) => stored) ? running : withLoading(running));
      const failed = all.find(({ failure }) => failure);
      if (failed) showPrompt({ message: failed.failure });
      return failed ? undefined : all.flatMap(({ httpURL }) => httpURL ?? []);
    },
  };
}

/** A grid of pictures, the last tile of which adds another. */
export function UploadImages({ data }: { data: ReturnType<typeof useUploadImages> }) {
  const { label, t } = useTexts();
  const { pictures, limit, add, retry, remove } = data;
  return (
    <View style={styles.grid}>
      {pictures.map((picture) => (
        <View key={picture.id} style={styles.tile}>
          <Image source={{ uri: picture.localURL }} alt="" style={styles.photo} />
          {!picture.stored && (
            <View role="progressbar" aria-label={t('loading')} style={styles.cover}>
              <ActivityIndicator color={colors.text} />
            </View>
          )}
          {picture.stored?.failure && (
            <Touchable
              label={label('tryAgain')}
              hitSlop={0}
              onPress={() => retry(picture)}
              style={styles.cover}
            >
              <Icon source={images.warningIcon} size={22} />
              <Text style={styles.retry}>{label('tryAgain')}</Text>
            </Touchable>
          )}
          <Touchable
            label={label('removePhoto')}
            hitSlop={0}
            onPress={() => remove(picture)}
            style={styles.remove}
          >
            <View style={styles.cross}>
              <Icon source={images.deleteImgIcon} size={12} />
            </View>
          </Touchable>
        </View>
      ))}
      {pictures.length < limit && (
        <Touchable label={label('takePhoto')} onPress={add} style={[styles.tile, styles.add]}>
          <Icon source={images.reverseCameraIcon} size={30} />
          <Text style={styles.count}>
            {pictures.length}/{limit}
          </Text>
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: wp(10) },
  tile: {
    aspectRatio: 1,
    backgroundColor: colors.box,
    borderRadius: wp(10),
    overflow: 'hidden',
    width: wp(100),
  },
  photo: { height: '100%', width: '100%' },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
    gap: 4,
    justifyContent: 'center',
  },
  retry: { ...type.small, textAlign: 'center' },
  remove: {
    alignItems: 'flex-end',
    height: thumb,
    padding: 6,
    position: 'absolute',
    right: 0,
    top: 0,
    width: thumb,
  },
  cross: { backgroundColor: colors.shade, borderRadius: 12, padding: 6 },
  add: { alignItems: 'center', gap: 6, justifyContent: 'center' },
  count: { ...type.note, color: colors.soft },
});
