import { consentTexts } from '@/components/forms/consents';
import { sendLabels } from '@/components/smsCode/sendLabels';

import { type TyreRule } from '../../tyres/types';
import { type SettingDefaults } from '../../useRegistrationSettings';
import { type CustomerStep, type RetailerWizard, type Submit } from './types';

/** Defaults shared by most markets. Each market's file overrides what differs. */

export const savedDraft: RetailerWizard['draft'] = {
  saved: {
    vehicle: 'my_registrations_draft_retailer.save_draft_message',
    others: 'my_registrations_draft_retailer.save_draft_message',
  },
};

export const defaults: SettingDefaults = {
  registration: {
    tyre_min: 1,
    tyre_max: 4,
    purchase_valid_period: 30,
    purchase_proof_required: true,
  },
  product: { year_of_dotweek: 0 },
};

export const tyreChecks: TyreRule[] = [
  'complete',
  'serialPhoto',
  'notBlacklisted',
  'weekGivenWithDot',
  'serialGiven',
  'serialLength',
  'weekValid',
  'notTwice',
  'notRegistered',
  'known',
  'programme',
];

export const customerStep: CustomerStep = {
  nameLabel: 'register_tyre.step_two.name',
  code: 'inline',
  sendLabels: sendLabels.usual,
  consents: [
    { name: 'communication', parts: consentTexts.communication },
    { name: 'terms', parts: consentTexts.privacy },
  ],
  consentsToSend: ['communication', 'terms'],
  consentsToContinue: ['communication', 'terms'],
  postalCodeIncomplete: 'required_items_tip',
  rules: ['required', 'postalCode', 'code', 'consents'],
};

/** The fields that every registration of passenger tyres sends. */
export const registrationFields: Submit['fields'] = ['manufacturerId', 'modelId', 'comments'];
