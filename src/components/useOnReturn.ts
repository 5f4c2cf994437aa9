import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

import { rootNavigation } from '@/services/navigation';
import { isRequestPageOnTop } from '@/services/pageRequests';

import { useOnForeground } from './useOnForeground';

/**
 * Runs the action whenever the user returns to this screen, also from the background (see
 * `useOnForeground`). It doesn't run on mount, or after a screen that only picks something for this
 * one, such as a photo, a code or a retailer. `fromBackground` is true after another app.
 */
export function useOnReturn(action: (fromBackground: boolean) => unknown, awayMs?: number) {
  useOnForeground(() => action(true), awayMs);
  const navigation = useNavigation();
  const run = useEffectEvent(action);
  useEffect(() => {
    let away = false;
    const subscriptions = [
      rootNavigation.addListener('state', () => {
        away ||= !navigation.isFocused() && !isRequestPageOnTop();
      }),
      navigation.addListener('focus', () => {
        if (away) run(false);
        away = false;
      }),
    ];
    return () => subscriptions.forEach((unsubscribe) => unsubscribe());
  }, [navigation]);
}
