import { type VehicleFieldSpec } from '@/components/vehicle/VehicleFields';
import { type ProfileFacts } from '@/contract/vehicles';
import { type TextKey } from '@/i18n';

import { type VehicleForm, type VehicleRule } from '../vehicleForm';
import { type PersonRule } from './rules';

/** All that a market's page for completing a profile does in its own way. */
export interface ProfileForm {
  /** From the top. A star is only a star: the rules say what is needed. */
  items: (PersonItem | VehicleItem)[];
  /** In their order, before anything is sent. */
  rules: ProfileRule[];
  /** Beside the name and the e-mail address. One that has no field goes back as it came. */
  sends: (keyof ProfileFacts)[];
  /** Absent where the page has nothing to do with vehicles. */
  vehicle?: FirstVehicle;
  /** A malformed address is told as soon as its field is left. */
  checksEmailAtOnce?: true;
  /** Said in place of sending, at the first press that passes the rules. */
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
  /** These hold up the vehicle only: the profile is saved by then. */
  lateRules?: VehicleRule[];
  /** A plate that the service doesn't know takes make, model and company car away. */
  unknownPlateClears?: true;
  /** Another category takes make and model away. */
  categoryClears?: true;
  /** Make and model have a star for as long as there is a plate. */
  starsWithPlate?: true;
}
