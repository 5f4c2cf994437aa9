import { sendLabels } from '@/components/smsCode/sendLabels';
import { plateForms } from '@/components/vehicle/plates';

import { lateDate, sizesAndInvitation } from '../../errorTexts';
import { customerStep, defaults, registrationFields, savedDraft } from './common';
import { type RetailerWizard } from './types';

export const tw: RetailerWizard = {
  customerStepTitle: 'register_tyre.header_step.validate',
  tyresRecord: 'tyres',
  defaults,
  draft: savedDraft,
  vehicle: {
    plate: plateForms.TW,
    plateMissing: 'plate_number_tip',
    category: 'none',
    knownBy: [],
  },
  tyres: {
    shownAs: 'list',
    title: 'register_tyre.add_tyre.title',
    mileage: 'none',
    sizesMatch: true,
    entryLock: true,
    entry: {
      serial: 'unlessDot',
      serialPhoto: true,
      dot: 'none',
      reportsSerials: true,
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
      manual: {
        parts: ['pattern', 'size'],
        rules: ['complete', 'notBlacklisted', 'notTwice', 'programme'],
        opens: { notBlacklisted: 'pattern', notTwice: 'pattern' },
      },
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
