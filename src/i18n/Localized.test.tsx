import { act, render, screen } from '@testing-library/react-native';
import { memo } from 'react';
import { Text } from 'react-native';

import { Localized, setLocale, t } from './index';

// Memoised as the React compiler would: nothing that it is given ever changes.
const Reward = memo(function Reward() {
  return <Text>{t('win')}</Text>;
});

test('what is on the screen follows a change of language', async () => {
  await setLocale('en');
  render(
    <Localized>
      <Reward />
    </Localized>,
  );
  screen.getByText('Winning');
  await act(() => setLocale('ms_MY'));
  screen.getByText('Reward');
});
