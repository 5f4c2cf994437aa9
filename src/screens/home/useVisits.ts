import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';

import { useOnForeground } from '@/components/useOnForeground';
import { endAllFlows } from '@/flow/onDevice';
import { withTimeout } from '@/services/timeout';
import { useStayTime } from '@/services/useStayTime';

import { refreshHome } from './refreshHome';

export interface Visits {
  /** Counts the home screen's refreshes: on focus, on pull and on return from the background. */
  refreshes: number;
  /** Handles pull-to-refresh. Resolves when the data has loaded, or after ten seconds. */
  pull: () => Promise<unknown>;
}

export function useVisits(): Visits {
  const [refreshes, setRefreshes] = useState(0);

  const refresh = useCallback(() => {
    setRefreshes((last) => last + 1);
    return refreshHome();
  }, []);

  useStayTime('homepage');
  useFocusEffect(
    useCallback(() => {
      void refresh();
      endAllFlows();
    }, [refresh]),
  );

  useOnForeground(refresh);

  const pull = () => withTimeout(refresh(), 10_000).catch(() => undefined);
  return { refreshes, pull };
}
