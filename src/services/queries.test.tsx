/*
 * Runs queries against a simulated service and counts requests with `sent`, which tells a cached
 * answer from a fetched one. Some tests open the Account screen, where actions and focus decide
 * when a query runs again; others call `fetchQuery` directly to follow stored data, empty lists
 * and a change of user. The final two check what the home screen shows when requests fail or
 * return malformed data.
 */
import { act } from '@testing-library/react-native';

import { banners, retailerCounts } from '@/api/home';
import { checkDisableTyreRegistration, registerTyres } from '@/api/registration';
import { vehicleCategories } from '@/api/vehicles';
import { type RegisterTyres } from '@/contract/registration';
import { t } from '@/i18n';
import {
  answering,
  openScreen,
  refusing,
  screen,
  settle,
  shows,
  startService,
  unreachable,
} from '@/testing';

import { invalidateTopics } from './changes';
import { goTo, rootNavigation } from './navigation';
import { fetchQuery, queryClient } from './queries';

/**
 * Needs fake timers. Settling afterwards lets the work that the timers started finish.
 */
const pass = async (milliseconds: number) => {
  act(() => jest.advanceTimersByTime(milliseconds));
  await settle();
};

test('an action refetches the queries of its topics, even if its response is lost', async () => {
  const { sent } = await openScreen('Account', {
    as: 'retailer',
    faults: [{ path: 'register/tyre', lose: 'reply' }],
  });
  await expect(registerTyres('retailer/register/tyre', {} as RegisterTyres)).rejects.toBeDefined();
  await settle();
  // One request came from opening the screen and one from the action. The banners don't depend on
  // its topics, so they stay at one.
  expect(sent('case-and-registration/count')).toHaveLength(2);
  expect(sent('banner/list')).toHaveLength(1);
});

test('after an action, an unfocused screen refetches only once, when it is focused again', async () => {
  const { sent } = await openScreen('Account', { as: 'retailer', also: ['Settings'] });
  act(() => goTo('Settings'));
  await settle();
  // Both topics affect the counts, yet returning to the page adds one request, not two.
  invalidateTopics(['cases']);
  invalidateTopics(['registrations']);
  await settle();
  expect(sent('case-and-registration/count')).toHaveLength(1);
  act(() => rootNavigation.goBack());
  await settle();
  expect(sent('case-and-registration/count')).toHaveLength(2);
});

test('stored data survives a restart until it is stale or the user changes; errors are not stored', async () => {
  const check = 'tyre-registration-disable';
  const { sent, signIn } = await startService({
    as: 'retailer',
    faults: [refusing(check, 1, '', 1)],
  });
  const restart = async (later: number) => {
    // Empties the memory cache, so only the stored copy can spare a request. The clock is moved
    // for this one fetch, so offsets don't add up between calls.
    queryClient.clear();
    const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + later);
    await fetchQuery(checkDisableTyreRegistration()).finally(() => clock.mockRestore());
    return sent(check).length;
  };
  await expect(restart(0)).rejects.toBeDefined();
  expect(await restart(0)).toBe(2);
  expect(await restart(3_000_000)).toBe(2);
  // The copy from the second call was still used at 3,000 seconds old; at 3,700 it is fetched
  // again.
  expect(await restart(3_700_000)).toBe(3);
  // The stored data now has a timestamp in the future.
  expect(await restart(3_000_000)).toBe(4);
  expect(await restart(0)).toBe(5);
  await signIn('employee');
  expect(await restart(0)).toBe(6);
});

test('an empty list is returned, but fetched again the next time', async () => {
  const { sent } = await startService({ as: 'retailer', faults: [answering('categories', [], 1)] });
  expect(await fetchQuery(vehicleCategories())).toEqual([]);
  expect(await fetchQuery(vehicleCategories())).not.toEqual([]);
  await fetchQuery(vehicleCategories());
  expect(sent('categories')).toHaveLength(2);
});

test('the cache is cleared when the user changes', async () => {
  const { signIn } = await startService({ as: 'retailer' });
  await Promise.all([fetchQuery(banners()), fetchQuery(retailerCounts())]);
  await signIn('employee');
  expect(queryClient.getQueryCache().getAll()).toEqual([]);
});

test('offline, the home screen shows an error and no counts until the service responds again', async () => {
  // React's scheduler needs the real versions of these.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  const { recover, hold } = await openScreen('Account', {
    as: 'retailer',
    faults: [unreachable()],
  });
  expect(shows(t('timeout'))).toBe(true);
  expect(screen.getAllByText('–', { includeHiddenElements: true })).toHaveLength(2);

  recover();
  // Replies are held back while five seconds pass, to show that the error stays until an answer
  // arrives, not just until a retry starts.
  const release = hold('');
  await pass(5_000);
  expect(shows(t('timeout'))).toBe(true);
  await release();
  jest.useRealTimers();
  expect(shows(t('timeout'))).toBe(false);
  expect(screen.queryByText('–', { includeHiddenElements: true })).toBeNull();
});

// Each inner array is one run's argument list, so `data` is `[null]` first and then `{ odd: true
// }`.
test.each([[[null]], [{ odd: true }]])('the home screen tolerates %j as a list', async (data) => {
  const faults = [answering('banner/list', data), answering('adv/check/popup', data)];
  await openScreen('Account', { as: 'retailer', faults });
  expect(shows(t('homeindex.tyre_registration'))).toBe(true);
  expect(shows(t('common.error_messages.default'))).toBe(false);
});
