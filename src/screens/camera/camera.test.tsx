/*
 * Tests scanning and taking photos from the service functions down to the result, with real
 * screens and navigation but a mocked camera, code reader and photo library. A test opens a screen
 * from the same start screen, presses buttons by their labels and moves fake timers forward. It
 * then checks what the caller receives, which routes are left and what was sent to the simulated
 * service.
 */
import { act } from '@testing-library/react-native';
import { useEffect, useImperativeHandle } from 'react';
import { Animated } from 'react-native';

import { Spinner } from '@/components/Loading';
import { type ScannedCode } from '@/contract/camera';
import { t } from '@/i18n';
import { askForCamera, type CameraProps } from '@/platform/camera';
import * as library from '@/platform/photoLibrary';
import { scanCode, takePhoto } from '@/services/camera';
import { goTo, resetTo, rootNavigation } from '@/services/navigation';
import {
  actAndSettle,
  advanceTime,
  answering,
  openComponent,
  press,
  refusing,
  screen,
  type Service,
  unreachable,
} from '@/testing';

/** Simulates the camera detecting a code. Set by `MockCamera`. */
let show: (code: ScannedCode) => void;
/**
 * Shared by all tests so that shots can be counted. Clearing the mocks resets the count but keeps
 * this implementation.
 */
const takePicture = jest.fn(async () => 'file:///odometer.jpg');

function MockCamera({ ref, onCode, onReady }: CameraProps) {
  useImperativeHandle(ref, () => ({ takePicture }));
  // Has no dependency list, so it runs after every render and `show` calls the latest `onCode`.
  useEffect(() => {
    show = (code) => onCode?.(code);
  });
  // Reports every ability once on mounting, which enables the shutter and the optional controls.
  useEffect(() => {
    onReady?.({ light: true, zoom: true, facing: true });
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);
  return null;
}

// Jest moves this call above the imports. The getter puts off the look-up of `MockCamera` until
// the property is read.
jest.mock('@/platform/camera', () => ({
  askForCamera: jest.fn(async () => 'granted'),
  whenCameraAllowed: () => () => undefined,
  get Camera() {
    return MockCamera;
  },
}));
// Never finds a code, so reading a picture has to go on to the service.
jest.mock('@/platform/codeReader', () => ({ readCode: async () => undefined }));
jest.mock('@/platform/photoLibrary', () => ({
  pickerAlwaysAnswers: true,
  pickerDelay: 0,
  openPickerEarly: jest.fn(),
  pickPhoto: jest.fn(),
}));

const pickPhoto = jest.mocked(library.pickPhoto);
/**
 * Matches on part of the path, so the tests don't depend on the full address of a stored file.
 */
const stored = expect.stringContaining('/files/');
const start = { name: 'AuRegistrationTyre', params: { draft: { id: 1 } } } as const;

// An endless animation would keep the fake timers from ever running out.
jest
  .spyOn(Animated, 'loop')
  .mockReturnValue({ start: jest.fn(), stop: jest.fn(), reset: jest.fn() });

let service: Service;

// The fake timers must be installed before the app opens, so that the timers it starts are fake as
// well. The reset then leaves the start screen as the only route.
beforeEach(async () => {
  jest.clearAllMocks();
  jest.useFakeTimers();
  service = await openComponent(<></>, {
    as: 'retailer',
    also: ['MyCamera', 'MyAlbum', 'MyScan', 'QRCodeScanner'],
  });
  await actAndSettle(() => resetTo(start.name, start.params));
});

/**
 * Drops the generated route keys, so that a stack can be compared with plain names and params.
 */
const routes = () =>
  rootNavigation.getRootState()?.routes.map(({ name, params }) => [name, params] as const);
/**
 * A stack of just this entry means that the screens opened on top have closed and the start
 * screen's params are unchanged.
 */
const wizard = [start.name, start.params];

/** Calls a function that opens a screen, and waits for the screen to render. */
async function begin<T>(action: () => Promise<T>): Promise<Promise<T>[]> {
  // The array keeps the promise from being awaited on return. An async function that returned it
  // directly would settle only once the user had finished, so the test could never press anything.
  const result: Promise<T>[] = [];
  await actAndSettle(() => result.push(action()));
  return result;
}

describe('a scan', () => {
  const serial = { data: '2819004512', type: 'code128' };

  test('returns the first code and closes the scanner, leaving the opening screen unchanged', async () => {
    const [result] = await begin(scanCode);
    // Both codes arrive without a wait between them, so the second one comes when the request is
    // already finished.
    await act(async () => {
      show(serial);
      show({ data: 'another', type: 'qr' });
    });
    expect(await result).toEqual(serial);
    expect(routes()).toEqual([wizard]);
  });

  test('returns undefined when the user goes back', async () => {
    const [result] = await begin(scanCode);
    await press('Back');
    expect(await result).toBeUndefined();
  });

  test('falls back to the service to read a code from a picture', async () => {
    pickPhoto.mockResolvedValue({ uri: 'file:///tyre.jpg', width: 0, height: 0 });
    // The first picture is refused and the second one is answered with the code, which makes two
    // requests in all.
    service.fail(refusing('zxing/parse', 1002, 'No code.', 1));
    service.fail(answering('zxing/parse', serial));
    const [result] = await begin(scanCode);
    await press('Choose from Album');
    await advanceTime(20);
    await press('Select Another Image');
    expect(await result).toEqual(serial);
    expect(service.sent('zxing/parse')).toHaveLength(2);
    expect(routes()).toEqual([wizard]);
  });

  test('ignores other code types, and merges the code into the opening screen’s params', async () => {
    const params = { pathFrom: 'AuRegistrationTyre', codeType: 'qr' } as const;
    await actAndSettle(() => goTo('QRCodeScanner', params));
    // A code128 isn't accepted in QR mode, so the scanner must still be on top of the start
    // screen.
    await act(async () => show(serial));
    expect(routes()).toHaveLength(2);
    await act(async () => show({ data: 'R-1', type: 'qr' }));
    expect(routes()).toEqual([
      ['AuRegistrationTyre', { draft: { id: 1 }, code: 'R-1', type: 'qr' }],
    ]);
  });

  test('reminds the user five times that a code can be typed, and never after it has closed', async () => {
    const tip = () => screen.queryByText(t('QRcode_scan_timeout_tip')) !== null;
    const [result] = await begin(scanCode);
    const shown: number[] = [];
    // Moves one second at a time and records only the change from hidden to shown. The waits grow
    // from 10 to 50 seconds, which gives 10, 30, 60, 100 and 150; running on to 200 shows that no
    // sixth reminder comes in that time.
    for (let second = 1; second <= 200; second += 1) {
      const before = tip();
      await act(async () => jest.advanceTimersByTime(1000));
      if (tip() && !before) shown.push(second);
    }
    expect(shown).toEqual([10, 30, 60, 100, 150]);

    await press('Back');
    await result;
    // Only the opening is awaited, as the result isn't needed. Leaving at once and letting 10
    // seconds pass would reveal a first reminder that outlived the scanner.
    void (await begin(scanCode));
    await press('Back');
    await act(async () => jest.advanceTimersByTime(10_000));
    expect(tip()).toBe(false);
  });
});

describe('a photo', () => {
  // Opens the source sheet and presses a row. The 250 ms outlast the 200 ms that the sheet waits
  // before it answers. The object around `result` keeps the caller's `await` from waiting for the
  // photo too.
  const open = async (source: string, action = () => takePhoto()) => {
    const [result] = await begin(action);
    await press(source);
    await advanceTime(250);
    return { result };
  };

  test('is cancelled when the permission request times out after 20 seconds', async () => {
    // This promise never settles, so only the camera screen's limit of 20,000 ms can end the wait.
    jest.mocked(askForCamera).mockReturnValueOnce(new Promise(() => undefined));
    const { result } = await open('Take Photo');
    await advanceTime(20_000);
    screen.getByText(t('common.error_messages.camera_permission_timeout'));
    expect(screen.root.findAllByType(Spinner)).toHaveLength(0);
    await press(t('confirm'));
    expect(await result).toBeUndefined();
    expect(routes()).toEqual([wizard]);
  });

  test('shows no endless spinner when the permission request fails', async () => {
    jest.mocked(askForCamera).mockRejectedValueOnce(new Error('No activity'));
    await open('Take Photo');
    expect(screen.root.findAllByType(Spinner)).toHaveLength(0);
  });

  test('is kept when its upload fails, and can be retried', async () => {
    // Two different failures come first: a refusal with its own message, then an unreachable
    // service, which shows the timeout text. The third attempt succeeds, and the single call of
    // `takePicture` proves that the retries reuse the photo.
    service.fail(refusing('file/upload', 5, 'The store is full.', 1));
    service.fail(unreachable('file/upload', 1));
    const { result } = await open('Take Photo');
    await press('Take a photo');
    await press('Done');
    screen.getByText('The store is full.');
    await press('Try again');
    screen.getByText(t('timeout'));
    await press('Try again');
    expect(await result).toEqual({ localURL: 'file:///odometer.jpg', httpURL: stored });
    expect(takePicture).toHaveBeenCalledTimes(1);
    expect(routes()).toEqual([wizard]);
  });

  test('is returned without an upload if the caller opts out', async () => {
    const { result } = await open('Take Photo', () => takePhoto({ upload: false }));
    await press('Take a photo');
    await press('Done');
    expect(await result).toEqual({ localURL: 'file:///odometer.jpg' });
    expect(service.sent('file/upload')).toEqual([]);
  });

  test('picked in the album from the camera closes both screens', async () => {
    pickPhoto.mockResolvedValue({ uri: 'file:///invoice.jpg', width: 0, height: 0 });
    const { result } = await open('Take Photo');
    await press('Choose from Album');
    await advanceTime(20);
    expect(await result).toEqual({ localURL: 'file:///invoice.jpg', httpURL: stored });
    expect(routes()).toEqual([wizard]);
  });

  test('can be given up while the phone fetches it, and is then ignored', async () => {
    // Keeps the resolver of the pending pick, so that the test can deliver the photo after the
    // user has cancelled.
    let arrive: (photo: library.PickedPhoto) => void = () => undefined;
    pickPhoto.mockReturnValueOnce(new Promise((resolve) => (arrive = resolve)));
    const { result } = await open('Take Photo');
    await press('Choose from Album');
    await advanceTime(20);
    screen.getByText(t('loading'));
    await press('Cancel');
    await actAndSettle(() => arrive({ uri: 'file:///late.jpg', width: 0, height: 0 }));
    await press('Take a photo');
    await press('Done');
    expect(await result).toEqual({ localURL: 'file:///odometer.jpg', httpURL: stored });
    // A second upload would mean that the late photo had been sent as well.
    expect(service.sent('file/upload')).toHaveLength(1);
  });

  test('from the album can be chosen anew or given up after an error', async () => {
    // The first pick fails before there is a photo, and the second gets one whose upload is
    // refused, so both kinds of error appear in turn.
    pickPhoto.mockRejectedValueOnce(new Error('No network'));
    pickPhoto.mockResolvedValue({ uri: 'file:///invoice.jpg', width: 0, height: 0 });
    service.fail(refusing('file/upload', 5, 'The store is full.'));
    const { result } = await open('Choose from Album');
    screen.getByText(/The photo couldn’t be loaded/);
    await press('Select Another Image');
    screen.getByText('The store is full.');
    await press('Close');
    expect(await result).toBeUndefined();
    expect(routes()).toEqual([wizard]);
  });

  test('from the album that wasn’t sent makes way for the next one, but not for a cancelled choice', async () => {
    const photo = (uri: string) => ({ uri, width: 0, height: 0 });
    // The picks are, in order, a photo whose upload fails, a cancelled choice and a new photo.
    // After the cancelled one 'Try again' must still be there, as the old photo is kept.
    pickPhoto.mockResolvedValueOnce(photo('file:///old.jpg'));
    pickPhoto.mockResolvedValueOnce(undefined);
    pickPhoto.mockResolvedValueOnce(photo('file:///new.jpg'));
    service.fail(refusing('file/upload', 5, 'The store is full.', 1));
    const { result } = await open('Choose from Album');
    await press('Select Another Image');
    screen.getByText('Try again');
    // Holding the upload stops the test while the new photo is being sent. The retry title must be
    // gone by then, before `release` lets the upload finish.
    const release = service.hold('file/upload');
    await press('Select Another Image');
    expect(screen.queryByText('Try again')).toBeNull();
    await release();
    expect(await result).toEqual({ localURL: 'file:///new.jpg', httpURL: stored });
  });

  test('is undefined when the user leaves the sheet, the picker or the camera', async () => {
    const [result] = await begin(takePhoto);
    await press('Cancel');
    expect(await result).toBeUndefined();

    pickPhoto.mockResolvedValue(undefined);
    // The inner `await` opens the album, and the outer one waits for the result.
    expect(await (await open('Choose from Album')).result).toBeUndefined();

    const { result: third } = await open('Take Photo');
    await press('Close');
    expect(await third).toBeUndefined();
    expect(routes()).toEqual([wizard]);
  });
});
