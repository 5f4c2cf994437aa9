import { type VehicleFieldSpec } from '@/components/vehicle/VehicleFields';
import { type ProfileFacts } from '@/contract/vehicles';
import { type TextKey } from '@/i18n';

import { type VehicleForm, type VehicleRule } from '../vehicleForm';
import { type PersonRule } from './rules';

/** A market's configuration of the profile completion screen. */
export interface ProfileForm {
  /**
   * The fields, from top to bottom. `required` only adds the asterisk; `rules` do the validation.
   */
  items: (PersonItem | VehicleItem)[];
  /** The validation rules, run in order before anything is sent. */
  rules: ProfileRule[];
  /**
   * The values sent in addition to name and e-mail. Those without a field are sent back unchanged.
   */
  sends: (keyof ProfileFacts)[];
  /** Undefined if the screen has no vehicle section. */
  vehicle?: FirstVehicle;
  /** Shows an invalid e-mail error as soon as the field loses focus. */
  checksEmailAtOnce?: true;
  /** A notice shown on the first valid submit. The form is sent on the next press. */
  notice?: TextKey;
  button: TextKey;
}

export type ProfileRule = PersonRule | VehicleRule;

export interface PersonItem {
  field:
    | 'name'
    | 'email'
    | 'address'
    | 'postalCode'
    | 'postalCodeAndCity'
    | 'gender'
    | 'birthYear'
    | 'birthDay'
    | 'expirationType'
    | 'inviteCode';
  required?: boolean;
  withoutIcon?: boolean;
}

export interface VehicleItem {
  field: 'vehicle';
  required?: boolean;
  items: (VehicleFieldSpec | { field: 'plate'; required?: boolean })[];
}

/** The vehicle is saved after the profile, if it has a plate. */
export interface FirstVehicle extends VehicleForm {
  /** Rules that run after the profile is saved, so they only block the vehicle. */
  lateRules?: VehicleRule[];
  /** Clears make, model and company car when the service doesn't know the plate. */
  unknownPlateClears?: true;
  /** Clears make and model when the category changes. */
  categoryClears?: true;
  /** Marks make and model as required while a plate is entered. */
  starsWithPlate?: true;
}
