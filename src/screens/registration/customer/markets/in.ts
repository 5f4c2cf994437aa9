import { lateDate } from '../../errorTexts';
import { defaults } from '../../retailer/markets/common';
import { india as retailers } from '../../retailer/markets/in';
import { ownTyres, plateOf, vehicleFacts } from './common';
import { type CustomerWizard } from './types';

export const india: CustomerWizard = {
  defaults: { ...retailers.defaults, product: defaults.product },
  vehicle: { plate: plateOf('IN'), searchable: true },
  tyres: ownTyres({
    ...retailers.tyres,
    entry: {
      ...retailers.tyres.entry,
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
