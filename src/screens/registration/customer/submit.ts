/*
 * Builds the body of a customer's registration request from the wizard's records, or reports the
 * first thing that is missing. `registrationOf` checks the required values, then joins the sender,
 * the common fields and the market's extra fields.
 */
import { type RetailerInfo, shownName } from '@/contract/locator';
import { type RegisterOwnTyres } from '@/contract/registration';
import { type StepError } from '@/flow/useFlow';
import { type TextKey } from '@/i18n';
import { pick } from '@/services/pick';

import { errorOf } from '../errorTexts';
import { type CustomerRecords, itemsOf } from './customerRecords';
import { marketFields } from './marketFields';
import { type CustomerWizard, type StepName } from './markets/types';
import { sender } from './sender';

/**
 * Each half declares the other key as `undefined`, so testing `body` or `error` tells the compiler
 * which one is present.
 */
type Checked =
  { body: RegisterOwnTyres; error?: undefined } | { body?: undefined; error: StepError<StepName> };

interface ScreenState {
  /** The selected retailer. */
  retailer?: RetailerInfo;
  /** False if the service has disabled the invitation code field. */
  invites?: boolean;
}

export const retailerName = (
  { retailer }: CustomerWizard,
  shop: { name?: string; displayName?: string },
) => (retailer.plainName ? (shop.name ?? '') : shownName(shop));

/**
 * Returns the request body, or the first error. Required values are checked again because an old
 * draft may lack them.
 */
export function registrationOf(
  wizard: CustomerWizard,
  { vehicle: { data: vehicle } = {}, tyres, purchase }: Partial<CustomerRecords>,
  { retailer, invites = true }: ScreenState,
): Checked {
  // The order of the checks decides which error is shown: if both the retailer and the vehicle are
  // missing, the user hears about the retailer first.
  const { fields, blank = [], needsMileage } = wizard.submit;
  const missing = (text: TextKey, step?: StepName) => ({ error: errorOf({ text, step }) });
  if (!retailer) return missing('consumer_register_tyre.select_retailer_tip');
  if (!vehicle || !tyres?.plateNumber) return missing('consumer_register_tyre.choose_car', 'tyres');
  if (!purchase?.purchaseDate) return missing('required_items_tip', 'purchase');
  if (needsMileage && !tyres.milageNumber) return { error: errorOf(needsMileage) };

  // Values are computed for every market field, and `pick` then takes those that the wizard lists.
  const values = marketFields(vehicle, tyres, purchase, invites);
  const body: RegisterOwnTyres = {
    ...sender(),
    customerVehicleId: vehicle.id,
    plateNumber: tyres.plateNumber,
    registrationItems: itemsOf(wizard, tyres),
    proofOfPurchase: purchase.purchaseUrl || purchase.proof,
    purchaseDate: purchase.purchaseDate,
    comments: purchase.otherComment,
    invoiceNumber: purchase.invoiceNumber,
    retailerId: retailer.id,
    retailerName: retailerName(wizard, retailer),
    ...pick(values, fields),
  };
  // This must follow `pick`, because `??` keeps a value already in the body. For TH, a missing
  // `mileageImage` becomes an empty string, while an existing photo is sent unchanged.
  return {
    body: { ...body, ...Object.fromEntries(blank.map((field) => [field, body[field] ?? ''])) },
  };
}
