import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

import { trackPhoto } from './userData';

/** Saves a photo as an upright JPEG, resized to `width` if given, and returns its URI. */
export async function compressPhoto(uri: string, quality: number, width?: number): Promise<string> {
  const work = ImageManipulator.manipulate(uri);
  if (width) work.resize({ width });
  const picture = await work.renderAsync();
  return trackPhoto((await picture.saveAsync({ compress: quality, format: SaveFormat.JPEG })).uri);
}
