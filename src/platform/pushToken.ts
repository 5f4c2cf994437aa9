import Constants from 'expo-constants';
import { Alert, Linking, Platform } from 'react-native';

import { t } from '@/i18n';

/**
 * Returns this device's push token, if available, asking for permission if needed. The modules are
 * imported lazily, so that screen tests don't need them.
 */
export async function getPushToken(): Promise<string | undefined> {
  const [push, { isDevice }] = await Promise.all([
    import('expo-notifications'),
    import('expo-device'),
  ]);
  if (Platform.OS === 'android') {
    await push.setNotificationChannelAsync('default', {
      name: 'default',
      importance: push.AndroidImportance.MAX,
      vibrationPattern: [0, 250, 250, 250],
      lightColor: '#FF231F7C',
    });
  }
  if (!isDevice) {
    Alert.alert('Must use physical device for Push Notifications');
    return undefined;
  }

  const before = await push.getPermissionsAsync();
  const after = before.status === 'granted' ? before : await push.requestPermissionsAsync();
  if (after.status !== 'granted') {
    // Show the alert only after the first denial. Android 13+ reports "denied" even before its
    // first prompt, and can ask again until the second denial (expo-notifications,
    // NotificationPermissionsModule.kt; expo-modules-core, PermissionsService.kt).
    if (before.status === 'undetermined' || (before.canAskAgain && after.canAskAgain))
      showDeniedAlert();
    return undefined;
  }

  const projectId: string | undefined = Constants.expoConfig?.extra?.eas?.projectId;
  if (!projectId) return undefined;
  return (await push.getExpoPushTokenAsync({ projectId })).data;
}

const showDeniedAlert = () =>
  Alert.alert(
    t('notifications.permission.denied_title'),
    t('notifications.permission.denied_body'),
    [
      { text: t('notifications.permission.action_ignore'), style: 'cancel' },
      {
        text: t('notifications.permission.action_settings'),
        onPress: () => void Linking.openSettings(),
      },
    ],
  );
