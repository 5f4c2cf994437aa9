import { type View } from 'react-native';

/** A browser's album is its folder of downloads. */
export async function savePicture(view: View, name: string): Promise<boolean> {
  try {
    // What draws a page into a picture is large, and few ever need it.
    const { captureRef } = await import('react-native-view-shot');
    const picture = await captureRef(view, { format: 'jpg', quality: 0.9, result: 'data-uri' });
    Object.assign(document.createElement('a'), { href: picture, download: `${name}.jpg` }).click();
    copyPicture(picture).catch(() => undefined);
    return true;
  } catch {
    return false;
  }
}

/** Of all formats, browsers take only PNG on the clipboard. */
async function copyPicture(address: string) {
  const picture = Object.assign(new Image(), { src: address });
  await picture.decode();
  const canvas = new OffscreenCanvas(picture.width, picture.height);
  canvas.getContext('2d')?.drawImage(picture, 0, 0);
  await navigator.clipboard.write([new ClipboardItem({ 'image/png': canvas.convertToBlob() })]);
}
