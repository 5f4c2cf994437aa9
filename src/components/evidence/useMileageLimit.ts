import { currentSettings } from '@/api/settings';
import { useQuery } from '@/services/queries';

/** Holds while the service's settings aren't known. */
const defaultLimit = 99_999_999;

/** The greatest mileage that a case may name; none where the service's settings set none. */
export function useMileageLimit(enabled = true): number | undefined {
  const settings = useQuery(enabled && currentSettings('registration_validation')).data;
  return settings ? settings.mileage_limit : defaultLimit;
}
