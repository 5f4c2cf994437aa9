import * as Linking from 'expo-linking';
import { openBrowserAsync } from 'expo-web-browser';

/** Shows a web page in a browser over the app; other addresses go to the app that they belong to. */
export async function showUrl(address: string): Promise<void> {
  if (/^https?:/i.test(address)) await openBrowserAsync(address);
  else await Linking.openURL(address);
}

/** Leaves the app for the one that the system has for this address. */
export async function openWithSystem(address: string): Promise<void> {
  await Linking.openURL(address);
}
