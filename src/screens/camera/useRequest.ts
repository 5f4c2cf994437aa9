import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';

import { photoRequests, scanRequests } from '@/services/camera';

/** The request that the screen was opened for. */
export function useRequest({ request }: { request: string }): string {
  const navigation = useNavigation();
  useEffect(() => {
    // A browser's "forward" brings back a screen that nobody waits for any more.
    if (!photoRequests.optionsOf(request) && !scanRequests.optionsOf(request)) navigation.goBack();
    // Only as the screen opens: at its end, too, the request is gone before the screen is.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);
  return request;
}
