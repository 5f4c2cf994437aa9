import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';

import { recordActivity } from './activity';
import { userId } from './session';

/** Reports how many seconds the page was focused, each time it loses focus. */
export function useStayTime(sourcePage: string, userAs: 'customerId' | 'relatedId' = 'customerId') {
  useFocusEffect(
    useCallback(() => {
      const start = Date.now();
      return () =>
        recordActivity({
          eventType: 'stay_time',
          detail: Math.floor((Date.now() - start) / 1000),
          sourcePage,
          [userAs]: userId(),
        });
    }, [sourcePage, userAs]),
  );
}
