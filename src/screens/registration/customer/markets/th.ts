import { sizesAndInvitation } from '../../errorTexts';
import { th as retailers } from '../../retailer/markets/th';
import { retailerStep, vehicleFacts } from './common';
import { my } from './my';
import { type CustomerWizard } from './types';

export const th: CustomerWizard = {
  defaults: retailers.defaults,
  vehicle: { plateParts: true, needsMakeAndModel: true, locksRegistered: true, keepsMileage: true },
  tyres: { ...my.tyres, entry: { ...my.tyres.entry, plainSerialTip: true } },
  purchase: { proof: 'bySetting', inviteCode: true },
  retailer: retailerStep,
  submit: {
    path: 'customer/register/tyre',
    fields: [...vehicleFacts, 'plateHead', 'plateEnd', 'mileage', 'mileageImage', 'inviteCode'],
    blank: ['mileageImage', 'invoiceNumber'],
    errorTexts: {
      ...sizesAndInvitation,
      5014: { text: 'registration.error_messages.5014', step: 'tyres' },
    },
    successRoute: 'ConsumerRegisterSuccess',
  },
};
