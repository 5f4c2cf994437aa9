import { type RegisterTyres } from '@/contract/registration';
import { type StepError } from '@/flow/useFlow';
import { t } from '@/i18n';
import { deviceInfo } from '@/services/device';
import { pick } from '@/services/pick';
import { accountId, login, userId } from '@/services/session';

import { errorOf } from '../errorTexts';
import { acceptedPositions, registrationItems } from '../tyres/wheels';
import { marketFields } from './marketFields';
import { type RetailerWizard, type StepName } from './markets/types';
import { type CustomerRecord, factsOnFile, type RetailerRecords } from './retailerRecords';

type SubmitError = StepError<StepName>;

type Checked =
  { body: RegisterTyres; error?: undefined } | { body?: undefined; error: SubmitError };

/**
 * Returns the request body, or the first error. Required values are checked again because an old
 * draft may lack them.
 */
export function registrationOf(
  { submit, tyres: { entry } }: Pick<RetailerWizard, 'submit' | 'tyres'>,
  { vehicle, tyres, purchase, customer }: Partial<RetailerRecords>,
): Checked {
  const incomplete = (step: StepName) => ({ error: { message: t('required_items_tip'), step } });
  if (!vehicle?.plateNumber) return incomplete('vehicle');
  if (!tyres || acceptedPositions(tyres.tyreData).length === 0) return incomplete('tyres');
  if (!purchase?.purchaseDate) {
    return { error: { message: t('register_tyre.step_four.purchase_date_tip'), step: 'purchase' } };
  }
  if (!customer) return incomplete('customer');
  const { brandAndModel, mileage } = submit.needs ?? {};
  if (brandAndModel && !(vehicle.brandId && vehicle.modelId))
    return { error: errorOf(brandAndModel) };
  if (mileage && !tyres.km) return { error: errorOf(mileage) };

  const values = marketFields({ vehicle, tyres, purchase, customer });
  const body = {
    ...partiesOf(customer),
    registrationItems: registrationItems(tyres.tyreData, tyres.km, entry),
    plateNumber: vehicle.plateNumber,
    // In drafts of earlier app versions, `uploadUrl` may be that of a photo that was replaced.
    proofOfPurchase: purchase.proof,
    purchaseDate: purchase.purchaseDate,
    ...pick(values, submit.fields),
  };
  return { body };
}

/** The customer, retailer and device fields of the request, for both passenger and truck tyres. */
export function partiesOf(customer: CustomerRecord) {
  const { role, retailer } = login() ?? {};
  if (!role || !retailer)
    throw new Error('Only retailers and their employees register for others.');
  // Drafts saved by earlier app versions may have the former owner's ids with another customer.
  const isOnFile = factsOnFile(customer).length > 0;
  return {
    accountId: accountId(),
    customerId: (isOnFile && customer.customerId) || null,
    customerName: customer.name,
    customerVehicleId: (isOnFile && customer.customerVehiclesId) || null,
    email: (isOnFile && customer.email) || null,
    city: customer.city,
    postalCode: customer.postalCode,
    address: customer.address,
    phone: customer.phone,
    operatorId: userId(),
    operatorType: role,
    retailerId: retailer.id,
    retailerName: retailer.name,
    ...deviceInfo(),
  };
}
