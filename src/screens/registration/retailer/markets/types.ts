import { type ConsentPiece } from '@/components/forms/ConsentBox';
import { type SendLabels } from '@/components/smsCode/sendLabels';
import { type PlateForm } from '@/components/vehicle/plates';
import { type TextKey } from '@/i18n';

import { type ErrorText } from '../../errorTexts';
import { type PurchaseStep } from '../../purchaseRules';
import { type Submission } from '../../submission';
import { type TyresStep } from '../../tyres/types';
import { type SettingDefaults } from '../../useRegistrationSettings';
import { type MarketField } from '../marketFields';

export const stepNames = ['vehicle', 'tyres', 'purchase', 'customer'] as const;
export type StepName = (typeof stepNames)[number];

/** All that a market's wizard does in its own way. */
export interface RetailerWizard {
  customerStepTitle: TextKey;
  /** Which of the flow's keys on the device holds the tyres step's record. */
  tyresRecord: 'tyres' | 'secondStep';
  /** What holds while the service's settings are not known. */
  defaults: SettingDefaults;
  draft: {
    /** What is said when the draft is saved; for IN from the tyres step on. */
    saved: { vehicle: TextKey; others: TextKey };
    /** The draft itself names the two parts of the plate, from the tyres step on. */
    plateParts?: true;
    /** AU: `id`, `customerName` and `phone` are sent as null when there is none. */
    nullsSent?: true;
  };
  vehicle: VehicleStep;
  tyres: TyresStep;
  purchase: PurchaseStep;
  customer: CustomerStep;
  submit: Submit;
}

export interface VehicleStep {
  /** Of two parts nothing is looked up while one of them is empty. */
  plate: PlateForm;
  /** What is said of an empty plate, where that isn't the usual request to complete the form. */
  plateMissing?: TextKey;
  /** A missing manufacturer or model is told before a plate's wrong form. */
  missingFirst?: true;
  /** `hidden`: never shown, and taken from the vehicle on file or a lone category. */
  category: 'none' | 'hidden' | 'optional' | 'required';
  /** What is said when a required category is missing. */
  categoryMissing?: TextKey;
  /** What is said when the manufacturer or the model is missing; both are optional without it. */
  brandAndModelMissing?: TextKey;
  companyCar?: true;
  /** A vehicle on file counts as known when it has all of these; its fields are locked then. */
  knownBy: ('categoryId' | 'manufacturerId' | 'modelId')[];
  /** A vehicle on file takes the tyres entered so far with it. */
  clearsTyres?: true;
  /**
   * Continue asks again for the plate, also when its owner is known, since the service may say that
   * the vehicle is registered already (5014). `allow_register_with_active_program` spares that.
   */
  alwaysChecked?: true;
}

/** The boxes of the customer step. */
export type Consent = 'communication' | 'terms' | 'marketing';

/** Checks of the customer step; each is a function there. `required` is name and phone. */
export type CustomerRule = 'required' | 'postalCode' | 'phoneFormat' | 'consents' | 'code';

export interface CustomerStep {
  nameLabel: TextKey;
  /**
   * How the SMS code is entered: with the button that sends it beside it, with that button in the
   * phone number's row, in a panel of its own, or not at all.
   */
  code: 'inline' | 'phoneRow' | 'panel' | 'none';
  sendLabels: SendLabels;
  /** A line below the code. */
  codeRemark?: TextKey;
  consents: { name: Consent; words: readonly ConsentPiece[] }[];
  /** The boxes that must be ticked before a code is sent, and before the registration is. */
  consentsToSend: Consent[];
  consentsToContinue: Consent[];
  /** KR: who doesn't tick the marketing consent is asked once more before a code is sent. */
  recommendsMarketing?: true;
  /** What is said about a postal code that isn't complete. */
  postalCodeIncomplete: TextKey;
  /** The checks of Continue in their order; the service checks the code itself after them. */
  rules: CustomerRule[];
}

export interface Submit extends Submission<StepName> {
  /** What the market sends besides that which all send. */
  fields: MarketField[];
  /** Looked at once more before anything is sent. */
  needs?: Partial<Record<'brandAndModel' | 'mileage', ErrorText<StepName>>>;
}
