import { plateForms } from '@/components/vehicle/plates';

import { lateDate } from '../../errorTexts';
import { customerStep, defaults, registrationFields, savedDraft, tyreChecks } from './common';
import { type RetailerWizard } from './types';

export const au: RetailerWizard = {
  customerStepTitle: 'register_tyre.header_step.validate',
  tyresRecord: 'tyres',
  defaults: {
    ...defaults,
    registration: {
      ...defaults.registration,
      check_mileage_photo: true,
      mileage_limit: 99_999_999,
    },
  },
  draft: { ...savedDraft, nullsSent: true },
  vehicle: {
    plate: plateForms.AU,
    category: 'required',
    categoryMissing: 'required_items_tip',
    knownBy: [],
  },
  tyres: {
    shownAs: 'wheels',
    mileage: 'required',
    mileageMissing: 'required_items_tip',
    mileagePhoto: true,
    mileageLimited: true,
    entry: { serial: 'unlessDot', serialPhoto: true, dot: 'codeAndWeek', rules: tyreChecks },
  },
  purchase: { proof: 'bySetting' },
  customer: { ...customerStep, consentsToSend: ['terms'] },
  submit: {
    path: 'retailer/register/tyre',
    fields: [...registrationFields, 'categoryId', 'mileage', 'mileageImage'],
    errorTexts: lateDate,
    successRoute: 'RegisterSuccess',
  },
};
