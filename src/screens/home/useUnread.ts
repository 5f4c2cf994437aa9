import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';

import { unreadCount } from '@/api/messages';
import { t } from '@/i18n';
import { showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';

/** Whether messages wait to be read. When the service refuses to tell, the home says so while it is in front. */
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
