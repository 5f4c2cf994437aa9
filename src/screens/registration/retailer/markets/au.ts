/*
 * Configures the retailer wizard for AU as plain data, mostly from shared defaults.
 */
import { plateForms } from '@/components/vehicle/plates';

import { lateDate } from '../../errorTexts';
import { settingDefaults } from '../../settingDefaults';
import { marketSteps } from '../../tyres/marketSteps';
import { customerStep, registrationFields, savedDraft } from './common';
import { type RetailerWizard } from './types';

/**
 * Without `brandAndModelMissing`, the vehicle step asks for a category but accepts an empty make
 * and model. `nullsSent` makes `draftOf` send null for a missing id, name or phone. Only 'terms'
 * is listed for sending, although the customer step shows both consents.
 */
export const au: RetailerWizard = {
  customerStepTitle: 'register_tyre.header_step.validate',
  tyresRecord: 'tyres',
  defaults: settingDefaults.AU,
  draft: { ...savedDraft, nullsSent: true },
  vehicle: {
    plate: plateForms.AU,
    category: 'required',
    categoryMissing: 'required_items_tip',
    knownBy: [],
  },
  tyres: marketSteps.AU,
  purchase: { proof: 'bySetting' },
  customer: { ...customerStep, consentsToSend: ['terms'] },
  submit: {
    path: 'retailer/register/tyre',
    fields: [...registrationFields, 'categoryId', 'mileage', 'mileageImage'],
    errorTexts: lateDate,
    successRoute: 'RegisterSuccess',
  },
};
