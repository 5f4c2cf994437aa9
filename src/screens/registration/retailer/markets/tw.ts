/*
 * Supplies the TW settings of the retailer wizard as data. The market has its own request path and
 * success route, and takes neither a category nor a consent list of its own.
 */
import { sendLabels } from '@/components/smsCode/sendLabels';
import { plateForms } from '@/components/vehicle/plates';

import { lateDate, sizesAndInvitation } from '../../errorTexts';
import { settingDefaults } from '../../settingDefaults';
import { marketSteps } from '../../tyres/marketSteps';
import { customerStep, registrationFields, savedDraft } from './common';
import { type RetailerWizard } from './types';

/**
 * With `knownBy` empty, no particular value is required for locking the fields of a vehicle on
 * file. `categoryId` and `mileage` are not among the extra fields named here, whereas both plate
 * parts are, beside the full `plateNumber` that `registrationOf` adds for every market.
 */
export const tw: RetailerWizard = {
  customerStepTitle: 'register_tyre.header_step.validate',
  tyresRecord: 'tyres',
  defaults: settingDefaults.TW,
  draft: savedDraft,
  vehicle: {
    plate: plateForms.TW,
    plateMissing: 'plate_number_tip',
    category: 'none',
    knownBy: [],
  },
  tyres: {
    ...marketSteps.TW,
    entry: {
      ...marketSteps.TW.entry,
      rules: [
        'complete',
        'serialPhoto',
        'notBlacklisted',
        'serialGiven',
        'serialFull',
        'notTwice',
        'notRegistered',
        'known',
        'programme',
      ],
    },
  },
  purchase: { proof: 'bySetting', inviteCode: true },
  customer: {
    ...customerStep,
    code: 'phoneRow',
    sendLabels: sendLabels.toCustomerTW,
    codeRemark: 'common.tips.otp_remark_registration',
  },
  submit: {
    path: 'retailer/tw/register/tyre',
    fields: [...registrationFields, 'plateHead', 'plateEnd', 'inviteCode'],
    errorTexts: { ...lateDate, ...sizesAndInvitation },
    successRoute: 'TWRegisterSuccess',
  },
};
