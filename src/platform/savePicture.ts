import { setImageAsync } from 'expo-clipboard';
import { File } from 'expo-file-system';
import { type View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

/**
 * Saves a snapshot of a view to the photo library and, if possible, to the clipboard. Returns
 * whether it was saved. The view needs `collapsable={false}`, and may be off-screen.
 */
export async function savePicture(view: View, name: string): Promise<boolean> {
  try {
    // Imported lazily, because the import alone needs the native module, which other pages don't.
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
