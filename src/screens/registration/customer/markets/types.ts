import { type TextKey } from '@/i18n';

import { type ErrorText } from '../../errorTexts';
import { type PurchaseStep } from '../../purchaseRules';
import { type Submission } from '../../submission';
import { type TyresStep } from '../../tyres/types';
import { type SettingDefaults } from '../../useRegistrationSettings';
import { type MarketField } from '../marketFields';

export const stepNames = ['tyres', 'purchase', 'retailer'] as const;
export type StepName = (typeof stepNames)[number];

/** All that a market's wizard for customers does in its own way. */
export interface CustomerWizard {
  /** What holds while the service's settings are not known. */
  defaults: SettingDefaults;
  vehicle: VehicleRules;
  tyres: TyresStep;
  /** KR: every tyre, and the draft, names the mileage's photo as `mileageImage`. */
  tyresCarryMileagePhoto?: true;
  purchase: PurchaseStep;
  retailer: {
    /** The step's name in the bar of steps. */
    title: TextKey;
    /** He is shown and sent by his `name`, also where he has a `displayName`. */
    plainName?: true;
  };
  submit: Submit;
}

export interface VehicleRules {
  /** What a plate must look like; any will do without it. */
  plate?: (plateNumber: string) => boolean;
  /** The plate counts as it is on file, with its blanks. */
  keepsBlanks?: true;
  /** Records and drafts name the plate's two parts as well. */
  plateParts?: true;
  needsMakeAndModel?: true;
  /** One that has an active registration can't be chosen. */
  locksRegistered?: true;
  /** Another vehicle takes the tyres with it, but leaves the mileage. */
  keepsMileage?: true;
  /** IN: chosen on a page with a search, and remembered as `selectedPlateNumber`. */
  searchable?: true;
}

export interface Submit extends Submission<StepName> {
  /** What the market sends besides that which all send, where it has a value. */
  fields: MarketField[];
  /** Sent as empty texts where they have none. */
  blank?: (MarketField | 'invoiceNumber')[];
  /** The mileage is looked at once more before anything is sent. */
  needsMileage?: ErrorText<StepName>;
  /** The programme can keep customers from sending. */
  mayBeDisabled?: true;
}
