/*
 * Supplies the TH settings of the retailer wizard as data, combining shared parts with stricter
 * vehicle checks and its own tyre rules. The two plate parts have to be listed both for drafts and
 * for the request, because `draft.plateParts` and `submit.fields` are separate settings.
 */
import { consentTexts } from '@/components/forms/consents';
import { sendLabels } from '@/components/smsCode/sendLabels';
import { plateForms } from '@/components/vehicle/plates';

import { sizesAndInvitation } from '../../errorTexts';
import { settingDefaults } from '../../settingDefaults';
import { marketSteps } from '../../tyres/marketSteps';
import { customerStep, registrationFields, savedDraft } from './common';
import { type RetailerWizard } from './types';

/**
 * Spreads copy one level only, so `entry` and `manual` are each spread again; without that, their
 * other shared settings would be lost. A `rules` list replaces the shared one as a whole. No
 * consent is needed to send the SMS code, but Continue requires `terms`; `communication` stays
 * optional. `lateDate` isn't included, so error 5025 shows the service's own message, while 5014
 * leads back to the vehicle step.
 */
export const th: RetailerWizard = {
  customerStepTitle: 'register_tyre.header_step.consumer',
  tyresRecord: 'secondStep',
  defaults: settingDefaults.TH,
  draft: { ...savedDraft, plateParts: true },
  vehicle: {
    plate: plateForms.TH,
    category: 'required',
    categoryMissing: 'select_vehicle_category_tip',
    brandAndModelMissing: 'brand_model_required_tip',
    knownBy: ['categoryId', 'manufacturerId', 'modelId'],
    clearsTyres: true,
    alwaysChecked: true,
  },
  tyres: {
    ...marketSteps.TH,
    entry: {
      ...marketSteps.TH.entry,
      namedSearch: true,
      rules: [
        'complete',
        'notBlacklisted',
        'serialPhoto',
        'weekGivenWithDot',
        'serialGiven',
        'serialLength',
        'weekValid',
        'notTwice',
        'notRegistered',
        'known',
        'programme',
      ],
      manual: {
        ...marketSteps.TH.entry.manual,
        rules: ['complete', 'notBlacklisted', 'dotWeekInOrder', 'notTwice', 'programme'],
        opens: { dotWeekInOrder: 'dot', notTwice: 'dot' },
      },
    },
  },
  purchase: { proof: 'bySetting', inviteCode: true },
  customer: {
    ...customerStep,
    code: 'panel',
    sendLabels: sendLabels.toCustomerTH,
    codeRemark: 'common.tips.otp_remark_registration',
    consents: [
      { name: 'communication', parts: consentTexts.communication },
      { name: 'terms', parts: consentTexts.termsAndPrivacyTH },
    ],
    consentsToSend: [],
    consentsToContinue: ['terms'],
  },
  submit: {
    path: 'retailer/register/tyre',
    fields: [...registrationFields, 'plateHead', 'plateEnd', 'categoryId', 'mileage', 'inviteCode'],
    errorTexts: {
      ...sizesAndInvitation,
      5014: { text: 'registration.error_messages.5014', step: 'vehicle' },
    },
    successRoute: 'RegisterSuccess',
  },
};
