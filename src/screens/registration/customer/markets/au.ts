import { lateDate } from '../../errorTexts';
import { au as retailers } from '../../retailer/markets/au';
import { ownTyres, plateOf, retailerStep, vehicleFacts } from './common';
import { type CustomerWizard } from './types';

export const au: CustomerWizard = {
  defaults: retailers.defaults,
  vehicle: { plate: plateOf('AU') },
  tyres: ownTyres({ ...retailers.tyres, mileagePhoto: 'first', anyMileage: true }),
  purchase: { proof: 'bySetting' },
  retailer: retailerStep,
  submit: {
    path: 'customer/register/tyre',
    fields: [...vehicleFacts, 'mileage', 'mileageImage'],
    errorTexts: lateDate,
    successRoute: 'ConsumerRegisterSuccess',
  },
};
