import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';

import { aMinute } from '@/services/timeout';

/**
 * Runs the action when the user comes back to the app and this screen is in front: by default only
 * after five minutes, since a phone also reports a permission dialog or a call as leaving the app.
 */
export function useOnForeground(action: () => unknown, awayMs = 5 * aMinute) {
  const navigation = useNavigation();
  const run = useEffectEvent(action);
  useEffect(() => {
    let leftAt = Infinity;
    const listener = AppState.addEventListener('change', (state) => {
      if (state !== 'active') {
        // iOS reports two states on the way out.
        leftAt = Math.min(leftAt, Date.now());
        return;
      }
      if (Date.now() - leftAt >= awayMs && navigation.isFocused()) run();
      leftAt = Infinity;
    });
    return () => listener.remove();
  }, [awayMs, navigation]);
}
