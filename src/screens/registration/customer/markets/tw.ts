/*
 * Configures customer registration for TW, with its own path, success screen and tyre rules. The
 * request carries the vehicle facts and the invitation code, but `fields` lists no mileage.
 */
import { lateDate, sizesAndInvitation } from '../../errorTexts';
import { settingDefaults } from '../../settingDefaults';
import { marketSteps } from '../../tyres/marketSteps';
import { ownTyres, plateOf, retailerStep, vehicleFacts } from './common';
import { type CustomerWizard } from './types';

/**
 * `rules` replaces the list from `marketSteps.TW`, while the inner spread keeps the other entry
 * settings.
 */
export const tw: CustomerWizard = {
  defaults: settingDefaults.TW,
  vehicle: { plate: plateOf('TW') },
  tyres: ownTyres({
    ...marketSteps.TW,
    entry: {
      ...marketSteps.TW.entry,
      rules: [
        'complete',
        'serialPhoto',
        'notBlacklisted',
        'serialGiven',
        'serialLength',
        'notTwice',
        'notRegistered',
        'known',
        'programme',
      ],
    },
  }),
  purchase: { proof: 'bySetting', inviteCode: true },
  retailer: retailerStep,
  submit: {
    path: 'customer/tw/register/tyre',
    fields: [...vehicleFacts, 'inviteCode'],
    errorTexts: { ...lateDate, ...sizesAndInvitation },
    successRoute: 'TWConsumerRegisterSuccess',
  },
};
