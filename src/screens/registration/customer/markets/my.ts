/*
 * Configures customer registration for MY, which requires a make, a model and a mileage. It lists
 * no vehicle facts, so the request identifies the vehicle by `customerVehicleId` and the plate.
 */
import { lateDate, sizesAndInvitation } from '../../errorTexts';
import { settingDefaults } from '../../settingDefaults';
import { marketSteps } from '../../tyres/marketSteps';
import { ownTyres, plateOf, retailerStep } from './common';
import { type CustomerWizard } from './types';

/**
 * `needsMileage` stops a request without mileage before it is sent and names the tyres step. Code
 * 5004 shows the same text if the refusal comes from the service instead.
 */
export const my: CustomerWizard = {
  defaults: settingDefaults.MY,
  vehicle: { plate: plateOf('MY'), needsMakeAndModel: true, keepsMileage: true },
  tyres: ownTyres(marketSteps.MY),
  purchase: { proof: 'bySetting', inviteCode: true },
  retailer: retailerStep,
  submit: {
    path: 'customer/register/tyre',
    fields: ['mileage', 'mileageImage', 'inviteCode'],
    needsMileage: { text: 'register_tyre.step_three.mileage_input_placeholder', step: 'tyres' },
    errorTexts: {
      ...lateDate,
      ...sizesAndInvitation,
      310001: {
        title: 'invitation.verification.error.title',
        text: 'invitation.verification.error.notQualifiedError',
      },
      12006: { text: 'customer_brand_model_required_tip' },
      12007: { text: 'customer_brand_model_required_tip' },
      5004: { text: 'register_tyre.step_three.mileage_input_placeholder' },
    },
    successRoute: 'ConsumerRegisterSuccess',
  },
};
