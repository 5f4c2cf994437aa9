import { plateForms } from '@/components/vehicle/plates';

import { lateDate } from '../../errorTexts';
import { type SettingDefaults } from '../../useRegistrationSettings';
import { customerStep, defaults, registrationFields, savedDraft } from './common';
import { type CustomerStep, type RetailerWizard } from './types';

/** Passenger tyres. */
export const india: RetailerWizard = {
  customerStepTitle: 'register_tyre.header_step.validate',
  tyresRecord: 'tyres',
  defaults: {
    registration: {
      ...defaults.registration,
      mileage_limit: 99_999_999,
      invoice_number_required: true,
    },
    product: { ...defaults.product, serial_number_required: true },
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
    shownAs: 'wheels',
    mileage: 'bySetting',
    mileageMissing: 'required_items_tip',
    mileagePhoto: true,
    mileageLimited: true,
    entry: {
      serial: 'bySetting',
      serialPhoto: true,
      dot: 'required',
      scansQrCodes: true,
      scanOnlyBySetting: true,
      plainPatterns: true,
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

export const truckDefaults: SettingDefaults = {
  registration: { purchase_valid_period: 30 },
  product: {},
};
