import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker';
import { Platform } from 'react-native';

import { usersPhoto } from './traces';

export interface PickedPhoto {
  uri: string;
  width: number;
  height: number;
  /** Bytes; the system doesn't always tell. */
  fileSize?: number;
}

/**
 * A phone can't open its picker while a screen still slides in. A browser opens one only right
 * after a press.
 */
export const pickerDelay = Platform.OS === 'web' ? 0 : 500;

/** Lets the user choose one photo of the device's own; nothing when they leave without one. */
export async function pickPhoto(): Promise<PickedPhoto | undefined> {
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: ['images'],
    quality: 1,
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  });
  const photo = assets?.[0];
  return photo && { ...photo, uri: usersPhoto(photo.uri) };
}

/** Writes a JPEG of this width, or of the photo's own, the right way up. */
export async function compressPhoto(uri: string, quality: number, width?: number): Promise<string> {
  const work = ImageManipulator.manipulate(uri);
  if (width) work.resize({ width });
  const picture = await work.renderAsync();
  return usersPhoto((await picture.saveAsync({ compress: quality, format: SaveFormat.JPEG })).uri);
}
