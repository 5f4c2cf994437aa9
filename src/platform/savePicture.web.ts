import { type View } from 'react-native';

/** In a browser the snapshot is saved as a download. */
export async function savePicture(view: View, name: string): Promise<boolean> {
  try {
    const picture = capture(view);
    copyPicture(picture).catch(() => undefined);
    const href = await picture;
    Object.assign(document.createElement('a'), { href, download: `${name}.jpg` }).click();
    return true;
  } catch {
    return false;
  }
}

async function capture(view: View) {
  // Imported lazily, because the library is large and rarely needed.
  const { captureRef } = await import('react-native-view-shot');
  return captureRef(view, { format: 'jpg', quality: 0.9, result: 'data-uri' });
}

/** Safari only writes to the clipboard in a press, so this can't wait for the picture. */
async function copyPicture(address: Promise<string>) {
  await navigator.clipboard.write([new ClipboardItem({ 'image/png': asPng(address) })]);
}

/** Browsers accept no JPEG on the clipboard. */
async function asPng(address: Promise<string>) {
  const picture = Object.assign(new Image(), { src: await address });
  await picture.decode();
  const canvas = new OffscreenCanvas(picture.width, picture.height);
  canvas.getContext('2d')?.drawImage(picture, 0, 0);
  return canvas.convertToBlob();
}
