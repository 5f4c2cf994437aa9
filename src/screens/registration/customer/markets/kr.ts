/*
 * Configures customer registration for KR, which has its own path and success screen, keeps blanks
 * in the plate and accepts an invitation code.
 */
import { lateDate, sizesAndInvitation } from '../../errorTexts';
import { settingDefaults } from '../../settingDefaults';
import { marketSteps } from '../../tyres/marketSteps';
import { ownTyres, plateOf, retailerStep, vehicleFacts } from './common';
import { type CustomerWizard } from './types';

/**
 * Later entries of `errorTexts` win, so the texts for 5004 and 5100 replace any shared ones.
 * `tyresCarryMileagePhoto` makes `draftOf` save `localFile` as `mileageImage` too, which
 * `firstRecords` falls back on.
 */
export const kr: CustomerWizard = {
  defaults: settingDefaults.KR,
  vehicle: { plate: plateOf('KR'), keepsBlanks: true },
  tyres: ownTyres({
    ...marketSteps.KR,
    entry: {
      ...marketSteps.KR.entry,
      serial: 'unlessDot',
      serialPhoto: true,
      rules: [
        'complete',
        'serialPhoto',
        'notBlacklisted',
        'serialFull',
        'notTwice',
        'notRegistered',
        'known',
        'programme',
      ],
    },
  }),
  tyresCarryMileagePhoto: true,
  purchase: { proof: 'bySetting', inviteCode: true },
  retailer: { ...retailerStep, plainName: true },
  submit: {
    path: 'customer/kr/register/tyre',
    fields: [...vehicleFacts, 'mileage', 'mileageImage', 'inviteCode'],
    errorTexts: {
      ...lateDate,
      ...sizesAndInvitation,
      5004: { text: 'register_tyre.submit_tip.mileage_number' },
      5100: { text: 'register_tyre.submit_tip.mileage_photo' },
    },
    successRoute: 'KRConsumerRegisterSuccess',
  },
};
