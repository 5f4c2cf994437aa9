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
  /** In bytes. The system doesn't always provide it. */
  fileSize?: number;
}

/** Phones can't open the picker during a screen transition, so they wait. */
export const pickerDelay = Platform.OS === 'web' ? 0 : 500;

/** What `openPickerEarly` has opened, until `pickPhoto` is called. */
let opened: ReturnType<typeof openPicker> | undefined;

/**
 * Call this in the press that opens the album page. A browser opens its file dialog only in a
 * press, so the dialog can't wait for that page's code.
 */
export function openPickerEarly() {
  if (Platform.OS === 'web') opened = openPicker();
}

/**
 * False where `pickPhoto` may never settle: a browser opens no dialog if the press was too long ago,
 * and an old one doesn't report that its dialog was cancelled.
 */
export const pickerAlwaysAnswers = Platform.OS !== 'web';

/**
 * Lets the user pick a photo from the device. Returns undefined if they cancel, and "notAPhoto" for
 * another kind of file, which only a browser's dialog lets them choose.
 */
export function pickPhoto() {
  const picked = opened ?? openPicker();
  opened = undefined;
  return picked;
}

async function openPicker(): Promise<PickedPhoto | 'notAPhoto' | undefined> {
  const inBrowser = Platform.OS === 'web';
  try {
    const { assets } = await launchImageLibraryAsync({
      mediaTypes: ['images'],
      quality: 1,
      preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
    });
    const photo = assets?.[0];
    if (!photo) return undefined;
    // The browser's picker lets videos and SVGs through, and gives width 0 for a file that it can't decode.
    const isPhoto = photo.type === 'image' && photo.mimeType !== 'image/svg+xml' && photo.width > 0;
    if (inBrowser && !isPhoto) return 'notAPhoto';
    return { ...photo, uri: trackPhoto(photo.uri) };
  } catch (error) {
    // The browser's picker throws for all other file types (ExponentImagePicker.web.ts).
    if (inBrowser) return 'notAPhoto';
    throw error;
  }
}
