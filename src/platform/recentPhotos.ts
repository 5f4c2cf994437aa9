export interface RecentPhoto {
  /** A file that can be shown and uploaded. */
  uri: string;
  filename: string;
}

/** The device's newest photos, the newest first. Where there are none to list, `pickPhoto` is left. */
export async function recentPhotos(count = 50): Promise<RecentPhoto[] | 'refused'> {
  // Here, so that the pages beside a picker don't depend on the library.
  const { AssetField, getPermissionsAsync, MediaType, Query, requestPermissionsAsync } =
    await import('expo-media-library');
  // This throws on Android where the manifest lacks READ_MEDIA_IMAGES (expo-media-library,
  // SystemPermissionsDelegate.kt). The user has refused nothing then, and the settings wouldn't help.
  const before = await getPermissionsAsync(false, ['photo']).catch(() => undefined);
  if (!before) return [];
  const permission = await requestPermissionsAsync(false, ['photo']).catch(() => before);
  if (!permission.granted) return 'refused';
  const assets = await new Query()
    .eq(AssetField.MEDIA_TYPE, MediaType.IMAGE)
    .orderBy({ key: AssetField.CREATION_TIME, ascending: false })
    .limit(count)
    .exe();
  // A photo that lies in the cloud alone may have no file; the others are shown all the same.
  const photos = await Promise.allSettled(assets.map((asset) => asset.getInfo()));
  return photos.flatMap((photo) =>
    photo.status === 'fulfilled' ? [{ uri: photo.value.uri, filename: photo.value.filename }] : [],
  );
}
