import { lateDate } from '../../errorTexts';
import { jp as retailers } from '../../retailer/markets/jp';
import { ownTyres, plateOf, retailerStep, vehicleFacts } from './common';
import { type CustomerWizard } from './types';

export const jp: CustomerWizard = {
  defaults: retailers.defaults,
  vehicle: { plate: plateOf('JP') },
  tyres: ownTyres(retailers.tyres),
  purchase: { proof: 'bySetting' },
  retailer: retailerStep,
  submit: {
    path: 'customer/jp/register/tyre',
    fields: [...vehicleFacts, 'proofOfWarrantyPurchase', 'purchasePrice'],
    errorTexts: lateDate,
    successRoute: 'ConsumerRegisterSuccess',
  },
};
