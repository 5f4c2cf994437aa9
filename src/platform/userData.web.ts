/** A page holds a photo in its memory until it is told to let go. */
const photos: string[] = [];

export function trackPhoto(uri: string): string {
  photos.push(uri);
  return uri;
}

export async function clearUserData(): Promise<void> {
  photos.splice(0).forEach((uri) => URL.revokeObjectURL(uri));
}
