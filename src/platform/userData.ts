import { Directory, Paths } from 'expo-file-system';

/** Where the camera, the picker and what makes photos smaller put their files, in the app's cache. */
const photoFolders = ['Camera', 'ImagePicker', 'ImageManipulator'];

/** Hands on the address of a photo that `clearUserData` is to take. A phone finds its own by folder. */
export const trackPhoto = (uri: string): string => uri;

/** Takes what a user leaves beside the app's store: his photos, and his notifications. Never fails. */
export async function clearUserData(): Promise<void> {
  await Promise.allSettled([...photoFolders.map(removeFolder), dismissNotifications()]);
}

async function removeFolder(name: string) {
  const folder = new Directory(Paths.cache, name);
  if (folder.exists) folder.delete();
}

const dismissNotifications = async () =>
  (await import('expo-notifications')).dismissAllNotificationsAsync();
