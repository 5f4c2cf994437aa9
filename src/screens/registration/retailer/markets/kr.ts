/*
 * Configures the retailer wizard for KR as plain data: shared defaults, with its own tyre rules,
 * consent texts and error messages. The vehicle and draft code read these values to decide what to
 * show, check and send.
 */
import { consentTexts } from '@/components/forms/consents';
import { plateForms } from '@/components/vehicle/plates';

import { lateDate, sizesAndInvitation } from '../../errorTexts';
import { settingDefaults } from '../../settingDefaults';
import { marketSteps } from '../../tyres/marketSteps';
import { customerStep, registrationFields, savedDraft } from './common';
import { type RetailerWizard } from './types';

/**
 * The category field is hidden, yet the list is still loaded, so a lone category gets selected and
 * can be sent as `categoryId`. 'marketing' is offered here but isn't in the inherited
 * `consentsToSend`; it reaches the request as `readPiiPolicy`. The nested spread in `defaults`
 * keeps the other registration settings, which a bare `registration` object would drop.
 */
export const kr: RetailerWizard = {
  customerStepTitle: 'register_tyre.header_step.validate',
  tyresRecord: 'tyres',
  defaults: {
    ...settingDefaults.KR,
    registration: {
      ...settingDefaults.KR.registration,
      check_mileage: true,
      check_mileage_photo: true,
    },
  },
  draft: savedDraft,
  vehicle: {
    plate: plateForms.KR,
    category: 'hidden',
    missingFirst: true,
    brandAndModelMissing: 'required_items_tip',
    knownBy: ['manufacturerId', 'modelId'],
  },
  tyres: {
    ...marketSteps.KR,
    entry: {
      ...marketSteps.KR.entry,
      serial: 'bySetting',
      serialPlaceholder: 'common.placeholder.vehicleInfo.serialNumber',
      namedSearch: true,
      rules: [
        'complete',
        'notBlacklisted',
        'serialFullWhereRequired',
        'notTwice',
        'notRegistered',
        'known',
        'programme',
      ],
    },
  },
  purchase: { proof: 'bySetting', inviteCode: true },
  customer: {
    ...customerStep,
    consents: [
      { name: 'communication', parts: consentTexts.communicationKR },
      { name: 'terms', parts: consentTexts.privacyKR },
      { name: 'marketing', parts: consentTexts.marketingKR },
    ],
    recommendsMarketing: true,
  },
  submit: {
    path: 'retailer/kr/register/tyre',
    fields: [
      ...registrationFields,
      'categoryId',
      'mileage',
      'mileageImage',
      'inviteCode',
      'readPiiPolicy',
    ],
    errorTexts: {
      ...lateDate,
      ...sizesAndInvitation,
      5004: { text: 'register_tyre.submit_tip.mileage_number' },
      5100: { text: 'register_tyre.submit_tip.mileage_photo' },
    },
    successRoute: 'KRRegisterSuccess',
  },
};
