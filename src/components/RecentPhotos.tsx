/*
 * Shows a grid that starts with a camera tile, followed by the device's recent photos. The photos
 * are read once the page has mounted, so the camera tile is usable before they arrive. Choosing a
 * photo uploads it behind a blocking loading overlay and then hands the resulting address to the
 * parent, which is responsible for leaving the page. Failures while reading or uploading are shown
 * as prompts.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet } from 'react-native';

import { uploadPhoto } from '@/api/camera';
import { useTexts } from '@/i18n/useTexts';
import { type RecentPhoto, recentPhotos } from '@/platform/recentPhotos';
import { type PhotoGroup, takePhoto } from '@/services/camera';
import { withLoading } from '@/services/loading';
import { showError } from '@/services/prompt';

import { Icon } from './Icon';
import { images } from './images';
import { showPermissionDenied } from './permissionDenied';
import { Screen } from './Screen';
import { colors } from './theme';
import { Touchable } from './Touchable';
import { useBusy } from './useBusy';

interface Props {
  group: PhotoGroup;
  /** Uploads a photo under its original file name. */
  keepsNames?: boolean;
  /** Receives the uploaded picture's URL and should leave the page. Errors it throws are shown. */
  onStored: (address: string) => unknown;
}

/** A page for choosing one of the device's recent photos or taking a new one. */
export function RecentPhotos({ group, keepsNames, onStored }: Props) {
  const { label, t } = useTexts();
  const { goBack } = useNavigation();
  const [photos, setPhotos] = useState<RecentPhoto[]>([]);
  // `goBack` is a dependency, so the photos are read again if the navigation object supplies a new
  // function.
  useEffect(() => {
    recentPhotos().then(
      (found) => (found === 'refused' ? showPermissionDenied('photos', goBack) : setPhotos(found)),
      showError,
    );
  }, [goBack]);

  // `onStored` runs inside the loading callback, so a promise it returns is waited for and its
  // errors reach the same handler as upload errors. `name` is set only if `keepsNames` is true and
  // the photo has a non-empty file name.
  const [, choose] = useBusy((uri: string, name?: string) =>
    withLoading(async () => onStored(await uploadPhoto(uri, group, name)), {
      blocking: true,
    }).catch(showError),
  );
  async function take() {
    const address = (await takePhoto({ group }))?.httpURL;
    // Without an address nothing is stored, and the page stays open for another choice.
    if (address) await choose(address);
  }

  return (
    <Screen title={t('switch_avatar.recents')} background={images.imageBg} scroll={false}>
      <ScrollView contentContainerStyle={styles.grid}>
        <Touchable label={label('takePhoto')} onPress={take} style={styles.tile}>
          <Icon source={images.smartIcon} size={40} />
        </Touchable>
        {photos.map(({ uri, filename }) => (
          <Touchable
            key={uri}
            label={filename}
            onPress={() => choose(uri, (keepsNames && filename) || undefined)}
            style={styles.tile}
          >
            <Image source={{ uri }} alt="" resizeMethod="resize" style={styles.photo} />
          </Touchable>
        ))}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  tile: {
    alignItems: 'center',
    aspectRatio: 1,
    backgroundColor: colors.box,
    borderColor: colors.page,
    borderWidth: 1,
    justifyContent: 'center',
    width: '33.33%',
  },
  photo: { height: '100%', width: '100%' },
});
