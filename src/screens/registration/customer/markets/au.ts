/*
 * Configures customer registration for AU from the shared parts, changing only `anyMileage` in the
 * market's tyres step. On submit, the listed vehicle and mileage fields are picked from the values
 * of `marketFields`.
 */
import { lateDate } from '../../errorTexts';
import { settingDefaults } from '../../settingDefaults';
import { marketSteps } from '../../tyres/marketSteps';
import { ownTyres, plateOf, retailerStep, vehicleFacts } from './common';
import { type CustomerWizard } from './types';

export const au: CustomerWizard = {
  defaults: settingDefaults.AU,
  vehicle: { plate: plateOf('AU') },
  tyres: ownTyres({ ...marketSteps.AU, anyMileage: true }),
  purchase: { proof: 'bySetting' },
  retailer: retailerStep,
  submit: {
    path: 'customer/register/tyre',
    fields: [...vehicleFacts, 'mileage', 'mileageImage'],
    errorTexts: lateDate,
    successRoute: 'ConsumerRegisterSuccess',
  },
};
