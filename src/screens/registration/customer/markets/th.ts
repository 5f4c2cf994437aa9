/*
 * Configures customer registration for TH, where the plate is also recorded and sent as a head and
 * an end, and no plate check is set.
 */
import { sizesAndInvitation } from '../../errorTexts';
import { settingDefaults } from '../../settingDefaults';
import { marketSteps } from '../../tyres/marketSteps';
import { ownTyres, retailerStep, vehicleFacts } from './common';
import { type CustomerWizard } from './types';

/**
 * `lateDate` isn't included, so code 5025 shows the service's own message.
 */
export const th: CustomerWizard = {
  defaults: settingDefaults.TH,
  vehicle: { plateParts: true, needsMakeAndModel: true, locksRegistered: true, keepsMileage: true },
  tyres: ownTyres(marketSteps.TH),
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
