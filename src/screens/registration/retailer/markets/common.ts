/*
 * Holds the parts that the markets' wizards have in common: draft messages, the customer step and
 * the basic request fields. Markets spread these objects into their own.
 */
import { consentTexts } from '@/components/forms/consents';
import { sendLabels } from '@/components/smsCode/sendLabels';

import { type CustomerStep, type RetailerWizard, type Submit } from './types';

/** Defaults shared by most markets. Each market's file overrides what differs. */

export const savedDraft: RetailerWizard['draft'] = {
  saved: {
    vehicle: 'my_registrations_draft_retailer.save_draft_message',
    others: 'my_registrations_draft_retailer.save_draft_message',
  },
};

/**
 * Spreading is shallow, so a market that sets `rules` or `consents` replaces the whole list and
 * has to repeat the entries it wants to keep.
 */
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
