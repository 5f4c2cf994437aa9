/*
 * Tests `useUploadImages` together with the grid that displays its pictures. The camera and the
 * upload call are mocked, so a test decides when and how each upload ends. One test takes three
 * photos through a failure, a retry and a removal, and the other checks that waiting for an upload
 * has a time limit.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';

import * as api from '@/api/camera';
import * as camera from '@/services/camera';
import * as prompt from '@/services/prompt';
import { RequestError } from '@/services/requestError';

import { UploadImages, useUploadImages } from './UploadImages';

const showPrompt = jest.spyOn(prompt, 'showPrompt').mockReturnValue(undefined);

test('returns the URLs in the order chosen, and only if every upload succeeded', async () => {
  // Holds the resolvers of each file's uploads, one per attempt: `uploads.b[0]` ends the first
  // attempt and `uploads.b[1]` the retry.
  const uploads: Record<string, ((end: string | Promise<string>) => void)[]> = {};
  jest
    .spyOn(api, 'uploadFeedbackPhoto')
    .mockImplementation(
      (file) => new Promise((end) => (uploads[file] = [...(uploads[file] ?? []), end])),
    );
  const { result } = renderHook(() => useUploadImages(3));
  for (const localURL of ['a', 'b', 'c']) {
    jest.spyOn(camera, 'takePhoto').mockResolvedValueOnce({ localURL });
    await act(() => result.current.add());
  }

  // "b" fails while the form is waiting for it, and the others finish out of order.
  const first = result.current.addresses();
  // Resolving with a rejected promise rejects the upload, so the stored resolver can also simulate
  // a failure.
  await act(async () => {
    uploads.c[0]('https://c');
    uploads.b[0](
      Promise.reject(new RequestError('refused', { serverMessage: 'The store is full.' })),
    );
    uploads.a[0]('https://a');
  });
  expect(await first).toBeUndefined();
  expect(showPrompt).toHaveBeenCalledWith({ message: 'The store is full.' });

  const { rerender } = render(<UploadImages data={result.current} />);
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  await act(async () => uploads.b[1]('https://b'));
  expect(await result.current.addresses()).toEqual(['https://a', 'https://b', 'https://c']);

  rerender(<UploadImages data={result.current} />);
  // Three pictures fill the limit of 3, so the tile for adding one is gone.
  expect(screen.queryByRole('button', { name: 'Take a photo' })).toBeNull();
  fireEvent.press(screen.getAllByRole('button', { name: 'Remove the photo' })[0]);
  expect(await result.current.addresses()).toEqual(['https://b', 'https://c']);
});

test('an upload that hangs holds the user up for half a minute only', async () => {
  jest.useFakeTimers();
  jest.spyOn(api, 'uploadFeedbackPhoto').mockReturnValue(new Promise(() => undefined));
  jest.spyOn(camera, 'takePhoto').mockResolvedValueOnce({ localURL: 'd' });
  const { result } = renderHook(() => useUploadImages());
  await act(() => result.current.add());
  // Not awaited here, because the promise settles only after the fake clock has moved.
  const addresses = result.current.addresses();
  await act(() => jest.advanceTimersByTimeAsync(30_000));
  expect(await addresses).toBeUndefined();
  jest.useRealTimers();
});
