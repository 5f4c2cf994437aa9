import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';

import { recordActivity } from '@/services/activity';
import { clearRetailerWizard } from '@/services/registration';
import { withTimeout } from '@/services/requests';
import { userId } from '@/services/session';
import { removeItems } from '@/services/storage';

import { refreshHome } from './data';

/** What other pages leave behind for their own next steps. At home all of them are over. */
const leftBehind = ['notificationSearchKey', 'internalProductId', 'ConsumerServiceCardStatus'];

export interface Visits {
  /** How often the home has been refreshed: at every return to it and every pull. */
  pass: number;
  pulled: boolean;
  pull: () => void;
}

export function useVisits(): Visits {
  const [pass, setPass] = useState(0);
  const [pulled, setPulled] = useState(false);

  const refresh = useCallback(() => {
    setPass((last) => last + 1);
    return refreshHome();
  }, []);

  useFocusEffect(
    useCallback(() => {
      const start = Date.now();
      void refresh();
      clearRetailerWizard();
      removeItems(leftBehind);
      return () =>
        recordActivity({
          eventType: 'stay_time',
          detail: Math.floor((Date.now() - start) / 1000),
          sourcePage: 'homepage',
          customerId: userId(),
        });
    }, [refresh]),
  );

  const pull = async () => {
    setPulled(true);
    await withTimeout(refresh(), 10_000).catch(() => undefined);
    setPulled(false);
  };
  return { pass, pulled, pull };
}
