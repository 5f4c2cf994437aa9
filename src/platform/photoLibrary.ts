import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker';
import { Platform } from 'react-native';

import { trackPhoto } from './userData';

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

/**
 * Lets the user choose one photo of the device's own. Returns undefined if they cancel, and
 * "notAPhoto" for another kind of file, which only a browser's dialog lets them choose.
 */
export async function pickPhoto(): Promise<PickedPhoto | 'notAPhoto' | undefined> {
  const inBrowser = Platform.OS === 'web';
  try {
    const { assets } = await launchImageLibraryAsync({
      mediaTypes: ['images'],
      quality: 1,
      preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
    });
    const photo = assets?.[0];
    if (!photo) return undefined;
    // The browser's picker lets a video through, and gives width 0 for a file that it can't decode.
    if (inBrowser && (photo.type !== 'image' || !photo.width)) return 'notAPhoto';
    return { ...photo, uri: trackPhoto(photo.uri) };
  } catch (error) {
    // It throws for every other type of file (ExponentImagePicker.web.ts).
    if (inBrowser) return 'notAPhoto';
    throw error;
  }
}

/** Writes a JPEG of this width, or of the photo's own, the right way up. */
export async function compressPhoto(uri: string, quality: number, width?: number): Promise<string> {
  const work = ImageManipulator.manipulate(uri);
  if (width) work.resize({ width });
  const picture = await work.renderAsync();
  return trackPhoto((await picture.saveAsync({ compress: quality, format: SaveFormat.JPEG })).uri);
}
