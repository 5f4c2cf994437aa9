import { currentSettings } from '@/api/settings';
import { useQuery } from '@/services/queries';

/** Applies until the service's settings have loaded. */
const defaultLimit = 99_999_999;

/** Returns the maximum mileage for a case, or undefined if the service sets no limit. */
export function useMileageLimit(enabled = true): number | undefined {
  const settings = useQuery(enabled && currentSettings('registration_validation')).data;
  return settings ? settings.mileage_limit : defaultLimit;
}
