/*
 * Configures customer registration for JP, which has its own path and lists no mileage fields.
 * `proofOfWarrantyPurchase` and `purchasePrice` drop out of the request when the purchase record
 * has no value for them.
 */
import { lateDate } from '../../errorTexts';
import { settingDefaults } from '../../settingDefaults';
import { marketSteps } from '../../tyres/marketSteps';
import { ownTyres, plateOf, retailerStep, vehicleFacts } from './common';
import { type CustomerWizard } from './types';

export const jp: CustomerWizard = {
  defaults: settingDefaults.JP,
  vehicle: { plate: plateOf('JP') },
  tyres: ownTyres(marketSteps.JP),
  purchase: { proof: 'bySetting' },
  retailer: retailerStep,
  submit: {
    path: 'customer/jp/register/tyre',
    fields: [...vehicleFacts, 'proofOfWarrantyPurchase', 'purchasePrice'],
    errorTexts: lateDate,
    successRoute: 'ConsumerRegisterSuccess',
  },
};
