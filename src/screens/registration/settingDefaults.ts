import { type Market } from '@/services/marketTable';

import { type SettingDefaults } from './useRegistrationSettings';

const common: SettingDefaults = {
  registration: {
    tyre_min: 1,
    tyre_max: 4,
    purchase_valid_period: 30,
    purchase_proof_required: true,
  },
  product: { year_of_dotweek: 0 },
};

const withRegistration = (changes: SettingDefaults['registration']): SettingDefaults => ({
  ...common,
  registration: { ...common.registration, ...changes },
});

/** The settings that both wizards of a market use until the service's have loaded. */
export const settingDefaults: Record<Market, SettingDefaults> = {
  AU: withRegistration({ check_mileage_photo: true, mileage_limit: 99_999_999 }),
  IN: withRegistration({ mileage_limit: 99_999_999, invoice_number_required: true }),
  MY: common,
  JP: common,
  TW: common,
  KR: common,
  TH: withRegistration({ tyre_min: 4 }),
};

/** IN: the same for truck tyres. */
export const truckDefaults: SettingDefaults = {
  registration: { purchase_valid_period: 30 },
  product: {},
};
