import { type TextKey } from '@/i18n';

import { type ErrorText } from '../../errorTexts';
import { type PurchaseStep } from '../../purchaseRules';
import { type Submission } from '../../submission';
import { type TyresStep } from '../../tyres/types';
import { type SettingDefaults } from '../../useRegistrationSettings';
import { type MarketField } from '../marketFields';

export const stepNames = ['tyres', 'purchase', 'retailer'] as const;
export type StepName = (typeof stepNames)[number];

/** A market's configuration of the customer registration wizard. */
export interface CustomerWizard {
  /** Used until the service's settings have loaded. */
  defaults: SettingDefaults;
  vehicle: VehicleRules;
  tyres: TyresStep;
  /** KR: each tyre and the draft also include the mileage photo, as `mileageImage`. */
  tyresCarryMileagePhoto?: true;
  purchase: PurchaseStep;
  retailer: {
    /** The title in the step bar. */
    title: TextKey;
    /** Shows and sends the retailer's `name` even if there is a `displayName`. */
    plainName?: true;
  };
  submit: Submit;
}

export interface VehicleRules {
  /** Validates the plate. If omitted, any plate is accepted. */
  plate?: (plateNumber: string) => boolean;
  /** Keeps the spaces in the plate instead of removing them. */
  keepsBlanks?: true;
  /** Records and drafts also include `plateHead` and `plateEnd`. */
  plateParts?: true;
  needsMakeAndModel?: true;
  /** A vehicle with an active registration can't be chosen. */
  locksRegistered?: true;
  /** Changing the vehicle clears the tyres but keeps the mileage. */
  keepsMileage?: true;
  /** IN: the vehicle list has a search field, and the choice is stored as `selectedPlateNumber`. */
  searchable?: true;
}

export interface Submit extends Submission<StepName> {
  /** The market's extra request fields. Those without a value are omitted. */
  fields: MarketField[];
  /** Fields that are sent as an empty string when they have no value. */
  blank?: (MarketField | 'invoiceNumber')[];
  /** If set, the mileage is checked again on submit, and this error is shown if it is missing. */
  needsMileage?: ErrorText<StepName>;
  /** The service can disable registration for customers. */
  mayBeDisabled?: true;
}
