export interface RecentPhoto {
  /** A file that can be shown and uploaded. */
  uri: string;
  filename: string;
}

/** Lists the device's photos, newest first. If it returns none, `pickPhoto` still works. */
export async function recentPhotos(count = 50): Promise<RecentPhoto[] | 'refused'> {
  // Imported lazily, so that pages with a picker don't depend on the library when they load.
  const { AssetField, getPermissionsAsync, MediaType, Query, requestPermissionsAsync } =
    await import('expo-media-library');
  // This throws on Android where the manifest lacks READ_MEDIA_IMAGES (expo-media-library,
  // SystemPermissionsDelegate.kt). That isn't a denial, and the settings wouldn't help.
  const before = await getPermissionsAsync(false, ['photo']).catch(() => undefined);
  if (!before) return [];
  const permission = await requestPermissionsAsync(false, ['photo']).catch(() => before);
  if (!permission.granted) return 'refused';
  const assets = await new Query()
    .eq(AssetField.MEDIA_TYPE, MediaType.IMAGE)
    .orderBy({ key: AssetField.CREATION_TIME, ascending: false })
    .limit(count)
    .exe();
  // A photo that is only in the cloud may have no file. Skip it and show the others.
  const photos = await Promise.allSettled(assets.map((asset) => asset.getInfo()));
  return photos.flatMap((photo) =>
    photo.status === 'fulfilled' ? [{ uri: photo.value.uri, filename: photo.value.filename }] : [],
  );
}
