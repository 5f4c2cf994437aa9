import { currentSettings } from '@/api/settings';
import { useQuery } from '@/services/queries';

/** Whether stores go by a name of their own in this programme. They do until it says otherwise. */
export function useStoreNames(enabled: boolean): boolean {
  const { data } = useQuery(enabled && currentSettings('display_name_setting'));
  return enabled && (!data || data.use_display_name === true);
}
