import Constants from 'expo-constants';
import * as device from 'expo-device';
import * as push from 'expo-notifications';
import { Alert } from 'react-native';

import { getPushToken } from './pushToken';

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

test.each`
  who                                      | isDevice | before            | asked        | project | token        | told
  ${'allowed earlier'}                     | ${true}  | ${'granted'}      | ${undefined} | ${'p'}  | ${'address'} | ${undefined}
  ${'allowed when asked'}                  | ${true}  | ${'undetermined'} | ${'granted'} | ${'p'}  | ${'address'} | ${undefined}
  ${'refused when asked'}                  | ${true}  | ${'undetermined'} | ${'denied'}  | ${'p'}  | ${undefined} | ${refused}
  ${'refused earlier'}                     | ${true}  | ${'denied'}       | ${'denied'}  | ${'p'}  | ${undefined} | ${undefined}
  ${'allowed in a build without a sender'} | ${true}  | ${'granted'}      | ${undefined} | ${''}   | ${undefined} | ${undefined}
  ${'an emulator'}                         | ${false} | ${'granted'}      | ${undefined} | ${'p'}  | ${undefined} | ${emulator}
`('$who: $token', async ({ isDevice, before, asked, project, token, told }) => {
  alert.mockClear();
  Object.assign(device, { isDevice });
  jest.mocked(push.getPermissionsAsync).mockResolvedValue({ status: before } as never);
  jest.mocked(push.requestPermissionsAsync).mockResolvedValue({ status: asked } as never);
  Constants.expoConfig!.extra!.eas.projectId = project;

  expect(await getPushToken()).toBe(token);
  expect(alert.mock.calls.map(([title]) => title)).toEqual(told ? [told] : []);
});
