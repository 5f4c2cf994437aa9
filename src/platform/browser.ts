import * as Linking from 'expo-linking';
import { openBrowserAsync } from 'expo-web-browser';

/** Opens a web URL in the in-app browser, and any other URL in the app that handles it. */
export async function showUrl(address: string): Promise<void> {
  if (/^https?:/i.test(address)) await openBrowserAsync(address);
  else await Linking.openURL(address);
}

/** Opens a URL in the app that the system has registered for it. */
export async function openWithSystem(address: string): Promise<void> {
  await Linking.openURL(address);
}
