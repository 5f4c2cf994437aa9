import { currentSettings } from '@/api/settings';
import { type ProductValidation, type RegistrationValidation } from '@/contract/settings';
import { fetchQuery, useQuery } from '@/services/queries';
import { isNetworkError } from '@/services/requestError';

/** A market's settings of both types, which hold while the service's are not known. */
export interface SettingDefaults {
  registration: RegistrationValidation;
  product: ProductValidation;
}

export interface RegistrationSettings extends RegistrationValidation, ProductValidation {
  /**
   * Present while defaults stand in for settings that haven't loaded: requests those now. Rejects
   * when `registration_validation` gets no response, since that says whether a tyre has to be checked.
   */
  refetch?: () => Promise<RegistrationSettings>;
}

/**
 * What the service asks of registrations at present, not an hour ago. A wizard reads it once, so that
 * all its steps go by the same rules. An answer replaces its type's defaults as a whole: a switch that
 * it doesn't name is off, a limit that it doesn't name doesn't hold.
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
