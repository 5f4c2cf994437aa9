import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';

import { unreadCount } from '@/api/messages';
import { t } from '@/i18n';
import { showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';

/**
 * Whether there are unread messages. Shows an error if the service rejects the request while the
 * home screen is focused.
 */
export function useUnread(): boolean {
  const navigation = useNavigation();
  const { data = 0, error, fetching } = useQuery(unreadCount());
  const refused = !fetching && error?.kind === 'refused' && !error.sessionEnded;
  useEffect(() => {
    if (refused && navigation.isFocused()) showLoadError();
  }, [refused, error, navigation]);
  return data > 0;
}

const showLoadError = () => showPrompt({ message: t('get_data_fail') });
