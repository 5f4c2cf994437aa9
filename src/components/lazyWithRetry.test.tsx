/*
 * Checks that a chunk which fails to download twice is retried behind the Suspense fallback until
 * it loads.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Suspense } from 'react';
import { Text, View } from 'react-native';

import { lazyWithRetry } from './lazyWithRetry';

test('a page opened offline loads as soon as the network is back', async () => {
  jest.useFakeTimers();
  const lost = Object.assign(new Error('Loading module failed.'), { name: 'AsyncRequireError' });
  const load = jest.fn(async () => ({ default: () => <Text>Here</Text> }));
  load.mockRejectedValueOnce(lost).mockRejectedValueOnce(lost);
  const Page = lazyWithRetry(load);
  render(
    <View>
      <Suspense fallback={<Text>Waiting</Text>}>
        <Page />
      </Suspense>
    </View>,
  );
  // The second try fails at 1500 ms and the third is due at 3000 ms, so at 2000 ms the fallback
  // still shows.
  await act(() => jest.advanceTimersByTimeAsync(2000));
  screen.getByText('Waiting');
  await screen.findByText('Here', {}, { timeout: 4000 });
  expect(load).toHaveBeenCalledTimes(3);
});
