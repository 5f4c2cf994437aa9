import { plateForms } from '@/components/vehicle/plates';

import { lateDate } from '../../errorTexts';
import { settingDefaults } from '../../settingDefaults';
import { marketSteps } from '../../tyres/marketSteps';
import { customerStep, registrationFields, savedDraft } from './common';
import { type CustomerStep, type RetailerWizard } from './types';

/** Passenger tyres. */
export const india: RetailerWizard = {
  customerStepTitle: 'register_tyre.header_step.validate',
  tyresRecord: 'tyres',
  defaults: {
    ...settingDefaults.IN,
    product: { ...settingDefaults.IN.product, serial_number_required: true },
  },
  draft: {
    saved: { ...savedDraft.saved, others: 'my_registartions_draft.tip' },
    vehicleAlone: true,
  },
  vehicle: {
    plate: plateForms.IN,
    category: 'required',
    categoryMissing: 'required_items_tip',
    knownBy: [],
  },
  tyres: {
    ...marketSteps.IN,
    entry: {
      ...marketSteps.IN.entry,
      serial: 'bySetting',
      namedSearch: true,
      rules: [
        'complete',
        'serialPhoto',
        'notBlacklisted',
        'dotGiven',
        'weekGiven',
        'serialFullWhereRequired',
        'notTwice',
        'weekValid',
        'notRegistered',
        'known',
        'extendedWarranty',
      ],
    },
  },
  purchase: { proof: 'required', invoiceNumber: true },
  customer: { ...customerStep, postalCodeIncomplete: 'common.placeholder.postalCode' },
  submit: {
    path: 'retailer/register/tyre',
    fields: [...registrationFields, 'categoryId', 'mileage', 'mileageImage', 'invoiceNumber'],
    errorTexts: lateDate,
    successRoute: 'RegisterSuccess',
    passesProgramType: true,
    joinsCampaigns: true,
  },
};

/** The customer step of the truck tyre wizard, which has no address fields. */
export const truckCustomer: CustomerStep = {
  ...customerStep,
  rules: ['required', 'code', 'consents'],
};
