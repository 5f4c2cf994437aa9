/** A photo stays in memory until its object URL is revoked. */
const photos: string[] = [];

export function trackPhoto(uri: string): string {
  photos.push(uri);
  return uri;
}

export async function clearUserData(): Promise<void> {
  photos.splice(0).forEach((uri) => URL.revokeObjectURL(uri));
}
