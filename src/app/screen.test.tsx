/*
 * Checks that `screen` redraws its content when the locale changes.
 */
import { act, render, screen as page } from '@testing-library/react-native';
import { Text } from 'react-native';

import { setLocale, t } from '@/i18n';

import { screen } from './screen';

/**
 * Calls `t` without subscribing to the locale, so only a redraw forced by `screen` can change its
 * text.
 */
const Reward = () => <Text>{t('win')}</Text>;

test('an open screen follows a change of language', async () => {
  await setLocale('en');
  const { component: Screen } = screen(async () => ({ default: Reward }));
  render(<Screen />);
  await page.findByText('Winning');
  await act(() => setLocale('ms_MY'));
  page.getByText('Reward');
});
