import { type View } from 'react-native';

/** In a browser the snapshot is saved as a download. */
export async function savePicture(view: View, name: string): Promise<boolean> {
  try {
    // Imported lazily, because the library is large and rarely needed.
    const { captureRef } = await import('react-native-view-shot');
    const picture = await captureRef(view, { format: 'jpg', quality: 0.9, result: 'data-uri' });
    Object.assign(document.createElement('a'), { href: picture, download: `${name}.jpg` }).click();
    copyPicture(picture).catch(() => undefined);
    return true;
  } catch {
    return false;
  }
}

/** Converts the image first, because browsers only accept PNG on the clipboard. */
async function copyPicture(address: string) {
  const picture = Object.assign(new Image(), { src: address });
  await picture.decode();
  const canvas = new OffscreenCanvas(picture.width, picture.height);
  canvas.getContext('2d')?.drawImage(picture, 0, 0);
  await navigator.clipboard.write([new ClipboardItem({ 'image/png': canvas.convertToBlob() })]);
}
