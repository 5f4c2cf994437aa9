import { useEffect, useState } from 'react';

import { type ProductValidation, type RegistrationValidation } from '@/contract/settings';
import { readSettings } from '@/services/settings';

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
  const [answers, setAnswers] = useState<Partial<SettingDefaults>>({});
  useEffect(() => {
    const take = (answer: Partial<SettingDefaults>) =>
      setAnswers((earlier) => ({ ...earlier, ...answer }));
    void readSettings('registration_validation').then(
      (registration) => registration && take({ registration }),
    );
    void readSettings('product_validation').then((product) => product && take({ product }));
  }, []);
  return {
    ...(answers.registration ?? defaults.registration),
    ...(answers.product ?? defaults.product),
  };
}
