import { type ConsentPart } from '@/components/forms/ConsentBox';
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

/** A market's configuration of the retailer registration wizard. */
export interface RetailerWizard {
  customerStepTitle: TextKey;
  /** Which storage key the tyres step's record is saved under. */
  tyresRecord: 'tyres' | 'secondStep';
  /** Used until the service's settings have loaded. */
  defaults: SettingDefaults;
  draft: {
    /** The message after saving a draft on the vehicle step, and on the other steps. */
    saved: { vehicle: TextKey; others: TextKey };
    /** The draft includes `plateHead` and `plateEnd` when saved after the vehicle step. */
    plateParts?: true;
    /** AU: `id`, `customerName` and `phone` are sent as null instead of being omitted. */
    nullsSent?: true;
    /** IN: a draft saved on the vehicle step has no item for a customer who isn't known yet. */
    vehicleAlone?: true;
  };
  vehicle: VehicleStep;
  tyres: TyresStep;
  purchase: PurchaseStep;
  customer: CustomerStep;
  submit: Submit;
}

export interface VehicleStep {
  /** A two-part plate is looked up only when both parts are filled in. */
  plate: PlateForm;
  /** The error for an empty plate. Defaults to the general "required items" message. */
  plateMissing?: TextKey;
  /** Reports a missing manufacturer or model before an invalid plate. */
  missingFirst?: true;
  /** A `hidden` category has no field. It comes from the vehicle on file or the only option. */
  category: 'none' | 'hidden' | 'optional' | 'required';
  /** The error for a missing required category. */
  categoryMissing?: TextKey;
  /** The error for a missing manufacturer or model. If omitted, both are optional. */
  brandAndModelMissing?: TextKey;
  companyCar?: true;
  /** The fields of a vehicle on file are locked only if it has all of these values. */
  knownBy: ('categoryId' | 'manufacturerId' | 'modelId')[];
  /** Clears the entered tyres when the look-up finds a vehicle. */
  clearsTyres?: true;
  /**
   * Continue looks up the plate even if its owner is known, to find out whether the vehicle is
   * already registered (error 5014). Skipped if `allow_register_with_active_program` is on.
   */
  alwaysChecked?: true;
}

/** The checkboxes of the customer step. */
export type Consent = 'communication' | 'terms' | 'marketing';

/** The validation rules implemented in `CustomerStep.tsx`. `required` checks name and phone. */
export type CustomerRule = 'required' | 'postalCode' | 'phoneFormat' | 'consents' | 'code';

export interface CustomerStep {
  nameLabel: TextKey;
  /**
   * Where the button that sends the SMS code is: beside the code field, in the phone number's row,
   * or in a separate panel. With `none`, no code is needed.
   */
  code: 'inline' | 'phoneRow' | 'panel' | 'none';
  sendLabels: SendLabels;
  /** A note below the code field. */
  codeRemark?: TextKey;
  consents: { name: Consent; parts: readonly ConsentPart[] }[];
  /** The consents that are required to send the SMS code, and to submit the registration. */
  consentsToSend: Consent[];
  consentsToContinue: Consent[];
  /** KR: if the marketing consent isn't ticked, a prompt recommends it before the code is sent. */
  recommendsMarketing?: true;
  /** The error for an incomplete postal code. */
  postalCodeIncomplete: TextKey;
  /** The rules that Continue runs, in order. The service then verifies the SMS code. */
  rules: CustomerRule[];
}

export interface Submit extends Submission<StepName> {
  /** The market's extra request fields. */
  fields: MarketField[];
  /** Values that are checked again on submit, each with the error to show if it is missing. */
  needs?: Partial<Record<'brandAndModel' | 'mileage', ErrorText<StepName>>>;
}
