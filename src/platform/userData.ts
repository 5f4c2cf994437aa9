import { Directory, Paths } from 'expo-file-system';

/** The cache folders in which the camera, the image picker and the image manipulator save files. */
const photoFolders = ['Camera', 'ImagePicker', 'ImageManipulator'];

/** Marks a photo for removal by `clearUserData`. A no-op on phones, which delete whole folders. */
export const trackPhoto = (uri: string): string => uri;

/** Removes the user's photos and notifications, which aren't in storage. Never rejects. */
export async function clearUserData(): Promise<void> {
  await Promise.allSettled([...photoFolders.map(removeFolder), dismissNotifications()]);
}

async function removeFolder(name: string) {
  const folder = new Directory(Paths.cache, name);
  if (folder.exists) folder.delete();
}

const dismissNotifications = async () =>
  (await import('expo-notifications')).dismissAllNotificationsAsync();
