import { NavigationContainer, StackActions, useRoute } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect, useImperativeHandle } from 'react';
import { Animated, Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { Layout } from '@/shell/Layout';
import { type ScannedCode } from '@/contract/codes';
import { t } from '@/i18n';
import { type CameraProps } from '@/platform/camera';
import * as library from '@/platform/photoLibrary';
import { openScan, scanCode, takePhoto } from '@/services/camera';
import { rootNavigation } from '@/services/navigation';
import { Refusal } from '@/services/refusal';
import * as requests from '@/services/requests';
import { type RouteParams } from '@/services/routes';

import { MyAlbum, MyCamera, MyScan, QRCodeScanner } from '.';

/** What the camera sees: given to the test by the camera that stands in for the device's. */
let show: (code: ScannedCode) => void;
const takePicture = jest.fn(async () => 'file:///odometer.jpg');

function MockCamera({ ref, onCode, onReady }: CameraProps) {
  useImperativeHandle(ref, () => ({ takePicture }));
  useEffect(() => {
    show = (code) => onCode?.(code);
  });
  useEffect(() => {
    onReady?.({ light: true, zoom: true, facing: true });
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);
  return null;
}

jest.mock('@/platform/camera', () => ({
  askForCamera: async () => 'granted',
  whenCameraAllowed: () => () => undefined,
  get Camera() {
    return MockCamera;
  },
}));
jest.mock('@/platform/codeReader', () => ({ readCode: async () => undefined }));
jest.mock('@/platform/photoLibrary', () => ({ pickerDelay: 0, pickPhoto: jest.fn() }));

const pickPhoto = jest.mocked(library.pickPhoto);
const upload = jest.spyOn(requests, 'upload');
const refused = () => new Refusal('refused', { code: 5, words: 'The store is full.' });
const stored = 'https://service/1.jpg';

const Stack = createNativeStackNavigator<RouteParams>();

const start = { name: 'AuRegistrationTyre', params: { draft: { id: 1 } } };
const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

function Wizard() {
  return <Text>Wizard {JSON.stringify(useRoute().params)}</Text>;
}

// An endless animation would keep the clock of a test from ever running out.
jest
  .spyOn(Animated, 'loop')
  .mockReturnValue({ start: jest.fn(), stop: jest.fn(), reset: jest.fn() });

beforeEach(async () => {
  jest.clearAllMocks();
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <NavigationContainer ref={rootNavigation} initialState={{ routes: [start] }}>
        <Stack.Navigator>
          <Stack.Screen name="AuRegistrationTyre" component={Wizard} />
          <Stack.Screen name="Navigation" component={Wizard} />
          <Stack.Screen name="MyCamera" component={MyCamera} />
          <Stack.Screen name="MyAlbum" component={MyAlbum} />
          <Stack.Screen name="MyScan" component={MyScan} />
          <Stack.Screen name="QRCodeScanner" component={QRCodeScanner} />
        </Stack.Navigator>
        <Layout />
      </NavigationContainer>
    </SafeAreaProvider>,
  );
  await act(async () => undefined);
});

const routes = () =>
  rootNavigation.getRootState()?.routes.map(({ name, params }) => [name, params] as const);
const wizard = [start.name, start.params];

/** Starts what opens a screen, and waits for that screen. */
async function begin<T>(ask: () => Promise<T>): Promise<Promise<T>[]> {
  const asked: Promise<T>[] = [];
  await act(async () => void asked.push(ask()));
  return asked;
}
const press = (name: string) =>
  act(async () => void fireEvent.press(screen.getAllByRole('button', { name }).at(-1)!));

const pause = (milliseconds: number) =>
  act(() => new Promise<void>((over) => setTimeout(over, milliseconds)));

describe('a scan', () => {
  const serial = { data: '2819004512', type: 'code128' };

  test('gives the first code, once the scanner has closed above an untouched screen', async () => {
    const [asked] = await begin(scanCode);
    await act(async () => {
      show(serial);
      show({ data: 'another', type: 'qr' });
    });
    expect(await asked).toEqual(serial);
    expect(routes()).toEqual([wizard]);
  });

  test('gives nothing when the user leaves', async () => {
    const [asked] = await begin(scanCode);
    await press('Back');
    expect(await asked).toBeUndefined();
  });

  test.each([
    ['Navigation', [wizard, ['Navigation', { code: serial.data, type: serial.type }]]],
    ['AuRegistrationTyre', [['AuRegistrationTyre', { code: serial.data, type: serial.type }]]],
  ] as const)('hands its code to the route %s', async (backPage, expected) => {
    const [asked] = await begin(() => openScan({ backPage }));
    await act(async () => show(serial));
    await asked;
    expect(routes()).toEqual(expected);
  });

  test('reads a code from a picture, with the help of the service', async () => {
    pickPhoto.mockResolvedValue({ uri: 'file:///tyre.jpg', width: 0, height: 0 });
    upload.mockRejectedValueOnce(refused()).mockResolvedValueOnce(serial);
    const [asked] = await begin(scanCode);
    await press('Choose from Album');
    await pause(20);
    await press('Select Another Image');
    expect(await asked).toEqual(serial);
    expect(upload).toHaveBeenLastCalledWith(
      'account/zxing/parse',
      { uri: 'file:///tyre.jpg' },
      expect.anything(),
    );
    expect(routes()).toEqual([wizard]);
  });

  test('of one kind ignores the others, and merges its code into the opener’s parameters', async () => {
    const params = { pathFrom: 'AuRegistrationTyre', codeType: 'qr' };
    await act(async () => rootNavigation.dispatch(StackActions.push('QRCodeScanner', params)));
    await act(async () => show(serial));
    expect(routes()).toHaveLength(2);
    await act(async () => show({ data: 'R-1', type: 'qr' }));
    expect(routes()).toEqual([
      ['AuRegistrationTyre', { draft: { id: 1 }, code: 'R-1', type: 'qr' }],
    ]);
  });

  test('reminds five times that a code can be typed, and never after it has closed', async () => {
    // React does its own work with setImmediate.
    jest.useFakeTimers({ doNotFake: ['setImmediate'] });
    const tip = () => screen.queryByText(t('QRcode_scan_timeout_tip')) !== null;
    const [asked] = await begin(scanCode);
    const shown: number[] = [];
    for (let second = 1; second <= 200; second += 1) {
      const before = tip();
      await act(async () => jest.advanceTimersByTime(1000));
      if (tip() && !before) shown.push(second);
    }
    expect(shown).toEqual([10, 30, 60, 100, 150]);

    await press('Back');
    await asked;
    void (await begin(scanCode));
    await press('Back');
    await act(async () => jest.advanceTimersByTime(10_000));
    expect(tip()).toBe(false);
    jest.useRealTimers();
  });
});

describe('a photo', () => {
  const open = async (source: string, ask = () => takePhoto()) => {
    const [asked] = await begin(ask);
    await press(source);
    await pause(250);
    return { asked };
  };

  test('whose upload fails stays and can be sent again', async () => {
    upload.mockRejectedValueOnce(refused()).mockRejectedValueOnce(new Error('offline'));
    upload.mockResolvedValueOnce(stored);
    const { asked } = await open('Take Photo');
    await press('Take a photo');
    await press('Done');
    screen.getByText('The store is full.');
    await press('Try again');
    screen.getByText(t('common.error_messages.default'));
    await press('Try again');
    expect(await asked).toEqual({ localURL: 'file:///odometer.jpg', httpURL: stored });
    expect(takePicture).toHaveBeenCalledTimes(1);
    expect(routes()).toEqual([wizard]);
  });

  test('is handed over as it is when the caller sends it', async () => {
    const { asked } = await open('Take Photo', () => takePhoto({ upload: false }));
    await press('Take a photo');
    await press('Done');
    expect(await asked).toEqual({ localURL: 'file:///odometer.jpg' });
    expect(upload).not.toHaveBeenCalled();
  });

  test('chosen in the album from within the camera closes both', async () => {
    pickPhoto.mockResolvedValue({ uri: 'file:///invoice.jpg', width: 0, height: 0 });
    upload.mockResolvedValue(stored);
    const { asked } = await open('Take Photo');
    await press('Choose from Album');
    await pause(20);
    expect(await asked).toEqual({ localURL: 'file:///invoice.jpg', httpURL: stored });
    expect(routes()).toEqual([wizard]);
  });

  test('is none when the user leaves the sheet, the picker or the camera', async () => {
    const [asked] = await begin(takePhoto);
    await press('Cancel');
    expect(await asked).toBeUndefined();

    pickPhoto.mockResolvedValue(undefined);
    expect(await (await open('Choose from Album')).asked).toBeUndefined();

    const { asked: third } = await open('Take Photo');
    await press('Close');
    expect(await third).toBeUndefined();
    expect(routes()).toEqual([wizard]);
  });
});
