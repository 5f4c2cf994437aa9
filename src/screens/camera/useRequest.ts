import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';

import { photoRequests, scanRequests } from '@/services/camera';

/** Returns the id of the photo or scan request that this screen was opened for. */
export function useRequest({ request }: { request: string }): string {
  const navigation = useNavigation();
  useEffect(() => {
    // The browser's Forward button can reopen this screen after its request has ended.
    if (!photoRequests.optionsOf(request) && !scanRequests.optionsOf(request)) navigation.goBack();
    // Runs on mount only, because a finished request is also removed before its screen closes.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);
  return request;
}
