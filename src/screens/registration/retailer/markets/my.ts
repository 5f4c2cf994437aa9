/*
 * Supplies the MY settings of the retailer wizard as plain data, built from parts that other
 * markets share. Each spread comes before the market's own keys, so the own value wins where both
 * have one. `registrationOf` reads `submit` and `tyres.entry` from it when the request is built.
 */
import { consentTexts } from '@/components/forms/consents';
import { plateForms } from '@/components/vehicle/plates';

import { lateDate, sizesAndInvitation } from '../../errorTexts';
import { settingDefaults } from '../../settingDefaults';
import { marketSteps } from '../../tyres/marketSteps';
import { customerStep, registrationFields, savedDraft } from './common';
import { type RetailerWizard } from './types';

/**
 * `submit.needs` stops an old draft that lacks a value: with `modelId` null, `registrationOf`
 * returns the brand and model error for the vehicle step, and with an empty `km` the mileage error
 * for the tyres step. `companyCar` is set twice for different purposes: under `vehicle` it belongs
 * to the form, and in `submit.fields` it puts the value in the request.
 */
export const my: RetailerWizard = {
  customerStepTitle: 'register_tyre.header_step.consumer',
  tyresRecord: 'secondStep',
  defaults: settingDefaults.MY,
  draft: savedDraft,
  vehicle: {
    plate: plateForms.MY,
    category: 'none',
    brandAndModelMissing: 'brand_model_required_tip',
    companyCar: true,
    knownBy: ['manufacturerId', 'modelId'],
    clearsTyres: true,
  },
  tyres: {
    ...marketSteps.MY,
    title: 'register_tyre.add_tyre.title',
    entry: { ...marketSteps.MY.entry, namedSearch: true },
  },
  purchase: { proof: 'bySetting', inviteCode: true },
  customer: {
    ...customerStep,
    nameLabel: 'register_tyre.step_two.customer_name',
    consents: [
      { name: 'communication', parts: consentTexts.communication },
      { name: 'terms', parts: consentTexts.termsAndPrivacy },
    ],
    rules: ['required', 'postalCode', 'phoneFormat', 'consents', 'code'],
  },
  submit: {
    path: 'retailer/register/tyre',
    fields: [...registrationFields, 'companyCar', 'mileage', 'inviteCode'],
    needs: {
      brandAndModel: { text: 'brand_model_required_tip', step: 'vehicle' },
      mileage: { text: 'register_tyre.step_three.mileage_input_placeholder', step: 'tyres' },
    },
    errorTexts: {
      ...lateDate,
      ...sizesAndInvitation,
      12006: { text: 'brand_model_required_tip' },
      12007: { text: 'brand_model_required_tip' },
      5004: { text: 'register_tyre.step_three.mileage_input_placeholder' },
    },
    successRoute: 'RegisterSuccess',
    passesProgramType: true,
  },
};
