import { currentSettings } from '@/api/settings';
import { useQuery } from '@/services/queries';

/** Whether stores have their own display name. Defaults to true until the setting has loaded. */
export function useStoreNames(enabled: boolean): boolean {
  const { data } = useQuery(enabled && currentSettings('display_name_setting'));
  return enabled && (!data || data.use_display_name === true);
}
