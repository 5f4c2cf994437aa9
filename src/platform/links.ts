import * as Linking from 'expo-linking';
import {
  addNotificationResponseReceivedListener,
  getLastNotificationResponse,
  type NotificationResponse,
  setNotificationHandler,
} from 'expo-notifications';

// Show notifications that arrive while the app is in the foreground, without sound.
setNotificationHandler({
  handleNotification: async () => ({
    shouldShowBanner: true,
    shouldShowList: true,
    shouldPlaySound: false,
    shouldSetBadge: false,
  }),
});

const urlOf = (response: NotificationResponse | null): string | undefined => {
  const url = response?.notification.request.content.data?.url;
  return typeof url === 'string' ? url : undefined;
};

/** The URL of the link or tapped notification that launched the app. */
export const launchLink = async (): Promise<string | null | undefined> =>
  (await Linking.getInitialURL()) ?? urlOf(getLastNotificationResponse());

/** Calls back for every link and every notification tapped from now on. */
export function addTappedLinkListener(callback: (url: string | undefined) => void): () => void {
  const links = Linking.addEventListener('url', ({ url }) => callback(url));
  const taps = addNotificationResponseReceivedListener((response) => callback(urlOf(response)));
  return () => {
    links.remove();
    taps.remove();
  };
}
