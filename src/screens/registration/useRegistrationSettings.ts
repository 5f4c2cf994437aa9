import { currentSettings } from '@/api/settings';
import { type ProductValidation, type RegistrationValidation } from '@/contract/settings';
import { fetchQuery, useQuery } from '@/services/queries';
import { isNetworkError } from '@/services/requestError';

/** A market's fallback settings, used until the service's settings have loaded. */
export interface SettingDefaults {
  registration: RegistrationValidation;
  product: ProductValidation;
}

export interface RegistrationSettings extends RegistrationValidation, ProductValidation {
  /**
   * Fetches the missing settings; only present while defaults are in use. Rejects if
   * `registration_validation` gets no response, because that setting decides which checks apply.
   */
  refetch?: () => Promise<RegistrationSettings>;
}

/**
 * Returns the service's current registration settings. Call it once per wizard, so that all steps
 * use the same rules. Loaded settings replace their defaults and are not merged with them: a
 * missing flag is off, and a missing limit doesn't apply.
 */
export function useRegistrationSettings(defaults: SettingDefaults): RegistrationSettings {
  const registration = useQuery(currentSettings('registration_validation')).data;
  const product = useQuery(currentSettings('product_validation')).data;
  if (registration && product) return { ...registration, ...product };

  const refetch = async () => {
    const loaded = await Promise.all([
      registration ??
        fetchQuery(currentSettings('registration_validation')).catch((error: unknown) => {
          if (isNetworkError(error)) throw error;
          return defaults.registration;
        }),
      product ?? fetchQuery(currentSettings('product_validation')).catch(() => defaults.product),
    ]);
    return { ...loaded[0], ...loaded[1] };
  };
  return { ...(registration ?? defaults.registration), ...(product ?? defaults.product), refetch };
}
