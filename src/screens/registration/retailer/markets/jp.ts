import { plateForms } from '@/components/vehicle/plates';

import { lateDate } from '../../errorTexts';
import { customerStep, defaults, registrationFields, savedDraft } from './common';
import { type RetailerWizard } from './types';

export const jp: RetailerWizard = {
  customerStepTitle: 'register_tyre.header_step.validate',
  tyresRecord: 'tyres',
  defaults,
  draft: savedDraft,
  vehicle: {
    plate: plateForms.JP,
    category: 'optional',
    missingFirst: true,
    brandAndModelMissing: 'required_items_tip',
    knownBy: ['manufacturerId', 'modelId'],
  },
  tyres: {
    shownAs: 'wheels',
    mileage: 'none',
    entry: {
      serial: 'none',
      dot: 'none',
      pastesPrevious: true,
      namedSearch: true,
      rules: ['complete', 'notBlacklisted', 'programme'],
    },
  },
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
