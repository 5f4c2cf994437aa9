import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

import { rootNavigation } from '@/services/navigation';
import { isRequestPageOnTop } from '@/services/pageRequests';

/**
 * Runs whenever the user comes back to this screen from another; not when it opens, nor when he has
 * only fetched something for it: a photo, a code, a retailer.
 */
export function useOnReturn(action: () => unknown) {
  const navigation = useNavigation();
  const run = useEffectEvent(action);
  useEffect(() => {
    let away = false;
    const subscriptions = [
      rootNavigation.addListener('state', () => {
        away ||= !navigation.isFocused() && !isRequestPageOnTop();
      }),
      navigation.addListener('focus', () => {
        if (away) run();
        away = false;
      }),
    ];
    return () => subscriptions.forEach((unsubscribe) => unsubscribe());
  }, [navigation]);
}
