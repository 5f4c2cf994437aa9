/*
 * Configures customer registration for IN, with a searchable vehicle list, campaigns and its own
 * tyre rules. `invoiceNumber` isn't listed in `fields` because `registrationOf` puts it in the
 * body itself.
 */
import { lateDate } from '../../errorTexts';
import { settingDefaults } from '../../settingDefaults';
import { marketSteps } from '../../tyres/marketSteps';
import { ownTyres, plateOf, vehicleFacts } from './common';
import { type CustomerWizard } from './types';

/**
 * `entry` is spread again because the outer spread is shallow: without it, the other entry
 * settings of `marketSteps.IN` would be lost. `rules` replaces the shared list and doesn't extend
 * it.
 */
export const india: CustomerWizard = {
  defaults: settingDefaults.IN,
  vehicle: { plate: plateOf('IN'), searchable: true },
  tyres: ownTyres({
    ...marketSteps.IN,
    entry: {
      ...marketSteps.IN.entry,
      serial: 'unlessDot',
      rules: [
        'complete',
        'serialPhoto',
        'notBlacklisted',
        'dotGiven',
        'serialFullUnlessDot',
        'weekGiven',
        'weekValid',
        'notTwice',
        'notRegistered',
        'known',
        'extendedWarranty',
      ],
    },
  }),
  purchase: { proof: 'bySetting', invoiceNumber: true },
  retailer: { title: 'register_tyre.header_step.select_retailer' },
  submit: {
    path: 'customer/register/tyre',
    fields: [...vehicleFacts, 'mileage', 'mileageImage'],
    mayBeDisabled: true,
    errorTexts: lateDate,
    successRoute: 'ConsumerRegisterSuccess',
    passesProgramType: true,
    joinsCampaigns: true,
  },
};
