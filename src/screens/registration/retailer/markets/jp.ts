/*
 * Configures the retailer wizard for JP as plain data on top of the shared defaults.
 */
import { plateForms } from '@/components/vehicle/plates';

import { lateDate } from '../../errorTexts';
import { settingDefaults } from '../../settingDefaults';
import { marketSteps } from '../../tyres/marketSteps';
import { customerStep, registrationFields, savedDraft } from './common';
import { type RetailerWizard } from './types';

/**
 * The category is shown but may stay empty, while make and model are required. Because of
 * `missingFirst`, an invalid plate doesn't hold back the messages about a missing make or model.
 * With `code` set to 'none', the rules leave out 'code' and check the phone's format instead.
 */
export const jp: RetailerWizard = {
  customerStepTitle: 'register_tyre.header_step.validate',
  tyresRecord: 'tyres',
  defaults: settingDefaults.JP,
  draft: savedDraft,
  vehicle: {
    plate: plateForms.JP,
    category: 'optional',
    missingFirst: true,
    brandAndModelMissing: 'required_items_tip',
    knownBy: ['manufacturerId', 'modelId'],
  },
  tyres: { ...marketSteps.JP, entry: { ...marketSteps.JP.entry, namedSearch: true } },
  purchase: { proof: 'bySetting' },
  customer: {
    ...customerStep,
    code: 'none',
    rules: ['required', 'postalCode', 'phoneFormat', 'consents'],
  },
  submit: {
    path: 'retailer/jp/register/tyre',
    fields: [...registrationFields, 'categoryId', 'proofOfWarrantyPurchase', 'purchasePrice'],
    errorTexts: lateDate,
    successRoute: 'RegisterSuccess',
  },
};
