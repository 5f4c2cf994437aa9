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

const pass = async (milliseconds: number) => {
  act(() => jest.advanceTimersByTime(milliseconds));
  await settle();
};

test('an action makes what shows its topics load again, also when its reply is lost', async () => {
  const { sent } = await openScreen('Account', {
    as: 'retailer',
    faults: [{ path: 'register/tyre', lose: 'reply' }],
  });
  await expect(registerTyres('retailer/register/tyre', {} as RegisterTyres)).rejects.toBeDefined();
  await settle();
  expect(sent('case-and-registration/count')).toHaveLength(2);
  expect(sent('banner/list')).toHaveLength(1);
});

test('a screen below asks nothing after an action, and once when it is back in front', async () => {
  const { sent } = await openScreen('Account', { as: 'retailer', also: ['Settings'] });
  act(() => goTo('Settings'));
  await settle();
  invalidateTopics(['cases']);
  invalidateTopics(['registrations']);
  await settle();
  expect(sent('case-and-registration/count')).toHaveLength(1);
  act(() => rootNavigation.goBack());
  await settle();
  expect(sent('case-and-registration/count')).toHaveLength(2);
});

test('an answer outlives a restart for its time and its user; a failure is not kept', async () => {
  const check = 'tyre-registration-disable';
  const { sent, signIn } = await startService({
    as: 'retailer',
    faults: [refusing(check, 1, '', 1)],
  });
  const restart = async (later: number) => {
    queryClient.clear();
    const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + later);
    await fetchQuery(checkDisableTyreRegistration()).finally(() => clock.mockRestore());
    return sent(check).length;
  };
  await expect(restart(0)).rejects.toBeDefined();
  expect(await restart(0)).toBe(2);
  expect(await restart(3_000_000)).toBe(2);
  expect(await restart(3_700_000)).toBe(3);
  // That answer is stamped in the future now.
  expect(await restart(3_000_000)).toBe(4);
  expect(await restart(0)).toBe(5);
  await signIn('employee');
  expect(await restart(0)).toBe(6);
});

test('an empty list is an answer, but none to keep', async () => {
  const { sent } = await startService({ as: 'retailer', faults: [answering('categories', [], 1)] });
  expect(await fetchQuery(vehicleCategories())).toEqual([]);
  expect(await fetchQuery(vehicleCategories())).not.toEqual([]);
  await fetchQuery(vehicleCategories());
  expect(sent('categories')).toHaveLength(2);
});

test('nothing of a former user stays', async () => {
  const { signIn } = await startService({ as: 'retailer' });
  await Promise.all([fetchQuery(banners()), fetchQuery(retailerCounts())]);
  await signIn('employee');
  expect(queryClient.getQueryCache().getAll()).toEqual([]);
});

test('without a network the home says so and claims no count, until the service answers again', async () => {
  // React does its own work with these.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  const { recover, hold } = await openScreen('Account', {
    as: 'retailer',
    faults: [unreachable()],
  });
  expect(shows(t('timeout'))).toBe(true);
  expect(screen.getAllByText('–', { includeHiddenElements: true })).toHaveLength(2);

  recover();
  const answer = hold('');
  await pass(5_000);
  expect(shows(t('timeout'))).toBe(true);
  await answer();
  jest.useRealTimers();
  expect(shows(t('timeout'))).toBe(false);
  expect(screen.queryByText('–', { includeHiddenElements: true })).toBeNull();
});

test.each([[[null]], [{ odd: true }]])('the home stands with %j for its lists', async (data) => {
  const faults = [answering('banner/list', data), answering('adv/check/popup', data)];
  await openScreen('Account', { as: 'retailer', faults });
  expect(shows(t('homeindex.tyre_registration'))).toBe(true);
  expect(shows(t('common.error_messages.default'))).toBe(false);
});
