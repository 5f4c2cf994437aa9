/*
 * Runs `getPushToken` through a table of permission states, checking both the token it returns and
 * the alert it shows. The mocked modules are shared by all rows, so each row sets its own device,
 * permission and project values before the call.
 */
import Constants from 'expo-constants';
import * as device from 'expo-device';
import * as push from 'expo-notifications';
import { Alert } from 'react-native';

import { getPushToken } from './pushToken';

// With `__esModule`, `import *` gives this very object and not a copy, so changing `isDevice` in a
// test reaches `getPushToken`.
jest.mock('expo-device', () => ({ __esModule: true, isDevice: true }));
jest.mock('expo-notifications', () => ({
  getPermissionsAsync: jest.fn(),
  requestPermissionsAsync: jest.fn(),
  getExpoPushTokenAsync: jest.fn(async () => ({ data: 'address' })),
}));
jest.mock('expo-constants', () => ({ expoConfig: { extra: { eas: {} } } }));

const alert = jest.spyOn(Alert, 'alert').mockImplementation();
const refused = 'Notifications Are Off';
const emulator = 'Must use physical device for Push Notifications';

const granted = { status: 'granted', canAskAgain: true };
const undecided = { status: 'undetermined', canAskAgain: true };
const denied = { status: 'denied', canAskAgain: false };
/** Android 13 reports this both before its first prompt and after one denial. */
const askable = { status: 'denied', canAskAgain: true };

// `after` is undefined where permission is already granted, because no request is made then. The
// Android 13 rows differ only in `after`: while `canAskAgain` stays true on both sides the alert
// appears, but once it turns false the user has refused before and sees none.
test.each`
  who                                      | isDevice | before       | after        | project | token        | alertTitle
  ${'allowed earlier'}                     | ${true}  | ${granted}   | ${undefined} | ${'p'}  | ${'address'} | ${undefined}
  ${'allowed when asked'}                  | ${true}  | ${undecided} | ${granted}   | ${'p'}  | ${'address'} | ${undefined}
  ${'refused when asked'}                  | ${true}  | ${undecided} | ${denied}    | ${'p'}  | ${undefined} | ${refused}
  ${'refused earlier'}                     | ${true}  | ${denied}    | ${denied}    | ${'p'}  | ${undefined} | ${undefined}
  ${'refused on Android 13'}               | ${true}  | ${askable}   | ${askable}   | ${'p'}  | ${undefined} | ${refused}
  ${'refused again on Android 13'}         | ${true}  | ${askable}   | ${denied}    | ${'p'}  | ${undefined} | ${undefined}
  ${'allowed in a build without a sender'} | ${true}  | ${granted}   | ${undefined} | ${''}   | ${undefined} | ${undefined}
  ${'an emulator'}                         | ${false} | ${granted}   | ${undefined} | ${'p'}  | ${undefined} | ${emulator}
`('$who: $token', async ({ isDevice, before, after, project, token, alertTitle }) => {
  // The spy keeps its calls between rows, so earlier alerts would be counted here.
  alert.mockClear();
  Object.assign(device, { isDevice });
  jest.mocked(push.getPermissionsAsync).mockResolvedValue(before);
  jest.mocked(push.requestPermissionsAsync).mockResolvedValue(after);
  Constants.expoConfig!.extra!.eas.projectId = project;

  expect(await getPushToken()).toBe(token);
  // Comparing the whole list also catches a second alert.
  expect(alert.mock.calls.map(([title]) => title)).toEqual(alertTitle ? [alertTitle] : []);
});
