import { lateDate, sizesAndInvitation } from '../../errorTexts';
import { defaults } from '../../retailer/markets/common';
import { kr as retailers } from '../../retailer/markets/kr';
import { ownTyres, plateOf, retailerStep, vehicleFacts } from './common';
import { type CustomerWizard } from './types';

export const kr: CustomerWizard = {
  defaults,
  vehicle: { plate: plateOf('KR'), keepsBlanks: true },
  tyres: ownTyres({
    ...retailers.tyres,
    mileagePhoto: 'first',
    entry: {
      serial: 'unlessDot',
      plainSerialTip: true,
      serialPhoto: true,
      dot: 'code',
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
