import { currentSettings } from '@/api/settings';
import { type ProductValidation, type RegistrationValidation } from '@/contract/settings';
import { useQuery } from '@/services/queries';

/** A market's settings of both types, which hold while the service's are not known. */
export interface SettingDefaults {
  registration: RegistrationValidation;
  product: ProductValidation;
}

export type RegistrationSettings = RegistrationValidation & ProductValidation;

/**
 * What the service asks of registrations at present, not an hour ago. A wizard reads it once, so that
 * all its steps go by the same rules. An answer replaces its type's defaults as a whole: a switch that
 * it doesn't name is off, a limit that it doesn't name doesn't hold.
 */
export function useRegistrationSettings(defaults: SettingDefaults): RegistrationSettings {
  const registration = useQuery(currentSettings('registration_validation')).data;
  const product = useQuery(currentSettings('product_validation')).data;
  return { ...(registration ?? defaults.registration), ...(product ?? defaults.product) };
}
