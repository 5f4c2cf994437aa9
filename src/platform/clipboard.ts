import { setStringAsync } from 'expo-clipboard';

/** Copies text to the clipboard, and returns whether that worked. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false);
