import { formatPlate, isPlate } from '@/services/formats';

import { customerStep, lateDate, registrationFields, savedDraft, tyreDefaults } from './common';
import { type CustomerStep, type RetailerWizard } from './types';

const customer: CustomerStep = { ...customerStep, codeBanner: true };

/** Passenger tyres. */
export const india: RetailerWizard = {
  route: 'INRegisterPLT',
  customerStep: 'register_tyre.header_step.validate',
  tyresRecord: 'tyresDatasInLocalStore',
  draft: { saved: { ...savedDraft.saved, others: 'my_registartions_draft.tip' } },
  vehicle: {
    plate: {
      typed: (text) => formatPlate(text, { code: 'IN' }),
      left: (text) => formatPlate(text, { code: 'IN', letters: 'upper' }),
      valid: ({ plateNumber }) => isPlate(plateNumber, 'IN'),
    },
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
    defaults: { ...tyreDefaults, mileage_limit: 99_999_999, serial_number_required: true },
    entry: {
      serial: 'bySetting',
      serialPhoto: true,
      dot: 'required',
      scansQrCodes: true,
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
  customer: { ...customer, postalCodeIncomplete: 'common.placeholder.postalCode' },
  submit: {
    path: 'retailer/register/tyre',
    fields: [...registrationFields, 'categoryId', 'mileage', 'mileageImage', 'invoiceNumber'],
    refusals: lateDate,
    successRoute: 'RegisterSuccess',
    passesProgramType: true,
    joinsCampaigns: true,
  },
};

/**
 * Truck tyres: the customer comes first, then any number of serial numbers, then the purchase with
 * the sending. There are no drafts and no vehicle.
 */
export const truckCustomer: CustomerStep = {
  ...customer,
  rules: ['required', 'code', 'consents'],
  vehicleLimit: 'never',
};
