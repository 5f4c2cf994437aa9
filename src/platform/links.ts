import * as Linking from 'expo-linking';
import {
  addNotificationResponseReceivedListener,
  getLastNotificationResponse,
  type NotificationResponse,
  setNotificationHandler,
} from 'expo-notifications';

// A notification that arrives while the app is in front shows itself and makes no noise.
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

/** The address, or the tapped notification, with which the system has started the app. */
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
