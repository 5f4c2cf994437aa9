/*
 * Replaces `get` with a mock to check what `cityOf` gives: the city, an empty text when the reply
 * holds none, or undefined when the look-up failed or was overtaken.
 */
import { cityOf } from './places';
import * as requests from './requests';

const answer = (city?: string) => ({
  code: 0,
  success: true,
  data: city ? [{ postalCode: '', city }] : [],
  message: '',
});

test('a city counts only for the postal code that was asked for last', async () => {
  const get = jest.spyOn(requests, 'get');
  let answerLate: (reply: unknown) => void = () => undefined;
  // Stays pending until `answerLate` is called, so the second look-up finishes first.
  get.mockReturnValueOnce(new Promise<never>((resolve) => (answerLate = resolve as () => void)));
  const first = cityOf('110001');
  get.mockResolvedValueOnce(answer('Mumbai'));
  expect(await cityOf('400001')).toBe('Mumbai');
  answerLate(answer('New Delhi'));
  expect(await first).toBeUndefined();

  get.mockResolvedValueOnce(answer());
  expect(await cityOf('999999')).toBe('');
  get.mockRejectedValueOnce(new Error('no network'));
  expect(await cityOf('400001')).toBeUndefined();
});
