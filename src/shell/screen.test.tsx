/*
 * Tests the entries made by `screen` and `firstScreen` by rendering their components without a
 * navigator, passing just a bare `route`. The cases cover a language change in an open screen and
 * recovery from a page that throws while rendering.
 */
import { act, fireEvent, render, screen as page } from '@testing-library/react-native';
import { type ComponentType } from 'react';
import { Text, TextInput } from 'react-native';

import { setLocale, t } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { query } from '@/services/defineQuery';
import { useQuery } from '@/services/queries';

import { firstScreen, screen, type ScreenEntry } from './screen';

const Reward = () => <TextInput placeholder={useTexts().t('win')} />;

test('an open screen follows a change of language and keeps what was typed in it', async () => {
  await setLocale('en');
  const { component: Screen } = screen(async () => ({ default: Reward }));
  render(<Screen route={{ params: undefined }} />);
  const field = await page.findByPlaceholderText('Winning');
  await act(() => setLocale('ms_MY'));
  // Comparing the elements themselves proves that the input was updated in place. A remounted one
  // would show the new placeholder too, but would have lost its text.
  expect(page.getByPlaceholderText('Reward') === field).toBe(true);
});

test.each<[string, (page: ComponentType) => ScreenEntry]>([
  ['a page', (Page) => screen(async () => ({ default: Page }))],
  ['the first page', firstScreen],
])('%s that throws shows an error and can be retried', async (_, entry) => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  // While this is undefined, `Customer` throws on `reply!.name`; setting it before the press lets
  // the retry succeed.
  let reply: { name: string } | undefined;
  const Customer = () => <Text>{reply!.name}</Text>;
  const { component: Screen } = entry(Customer);
  render(<Screen route={{ params: undefined }} />);
  await page.findByText(t('common.error_messages.default'));
  reply = { name: 'Kim' };
  fireEvent.press(page.getByRole('button', { name: 'Try again' }));
  page.getByText('Kim');
});

test('a retry does not reuse the cached response that crashed the page', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  // The first reply is an empty list, so `data?.[0].name` throws. It stays fresh for 60 seconds,
  // so without a cache reset the retry would read it again and never reach the second reply.
  const replies = [[], [{ name: 'Kim' }]];
  const customers = query(async () => replies.shift() ?? [], { staleTime: 60_000 });
  function Customer() {
    const { data } = useQuery(customers());
    return <Text>{data?.[0].name}</Text>;
  }
  const { component: Screen } = firstScreen(Customer);
  render(<Screen route={{ params: undefined }} />);
  fireEvent.press(await page.findByRole('button', { name: 'Try again' }));
  await page.findByText('Kim');
});
