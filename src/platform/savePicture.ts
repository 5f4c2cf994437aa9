import { setImageAsync } from 'expo-clipboard';
import { File } from 'expo-file-system';
import { type View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

/**
 * Saves a picture of a view in the device's album and, if it can, on the clipboard too. Says whether
 * it is in the album. The view needs `collapsable={false}`; it may lie outside the screen.
 */
export async function savePicture(view: View, name: string): Promise<boolean> {
  try {
    // Its mere import needs the device's album, which the pages beside this one can do without.
    const { Asset, requestPermissionsAsync } = await import('expo-media-library');
    const writeOnly = true;
    if (!(await requestPermissionsAsync(writeOnly, [])).granted) return false;
    const path = await captureRef(view, { fileName: name, format: 'jpg', quality: 0.9 });
    const uri = path.startsWith('/') ? `file://${path}` : path;
    copyPicture(uri).catch(() => undefined);
    await Asset.create(uri);
    return true;
  } catch {
    return false;
  }
}

const copyPicture = async (uri: string) => setImageAsync(await new File(uri).base64());
