import { lateDate, sizesAndInvitation } from '../../errorTexts';
import { tw as retailers } from '../../retailer/markets/tw';
import { ownTyres, plateOf, retailerStep, vehicleFacts } from './common';
import { type CustomerWizard } from './types';

export const tw: CustomerWizard = {
  defaults: retailers.defaults,
  vehicle: { plate: plateOf('TW') },
  tyres: ownTyres({
    ...retailers.tyres,
    entry: {
      ...retailers.tyres.entry,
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
