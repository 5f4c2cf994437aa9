import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';

import { photoRequests, scanRequests } from '@/services/camera';
import { type RouteParams } from '@/services/routes';

/** The request that the screen was opened for. */
export function useRequest(): string {
  const navigation = useNavigation();
  const { request } = useRoute<RouteProp<RouteParams, 'MyCamera' | 'MyScan' | 'MyAlbum'>>().params;
  useEffect(() => {
    // A browser's "forward" brings back a screen that nobody waits for any more.
    if (!photoRequests.ask(request) && !scanRequests.ask(request)) navigation.goBack();
    // Only as the screen opens: at its end, too, the request is gone before the screen is.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);
  return request;
}
