/*
 * Maps the wizard's records to the names that the registration request uses, such as `brandId` to
 * `manufacturerId` and `km` to `mileage`. Some values that weren't entered become '' or false,
 * while the plate parts and the ids may stay undefined.
 */
import { type RegisterTyres } from '@/contract/registration';

import { type RetailerRecords } from './retailerRecords';

/** The request fields that a market can list in `submit.fields`, each with its value. */
export const marketFields = ({ vehicle, tyres, purchase, customer }: RetailerRecords) =>
  ({
    plateHead: vehicle.plateHead,
    plateEnd: vehicle.plateEnd,
    categoryId: vehicle.categoryId,
    manufacturerId: vehicle.brandId,
    modelId: vehicle.modelId,
    companyCar: vehicle.companyCar ?? false,
    mileage: tyres.km,
    mileageImage: tyres.photo,
    comments: purchase.otherComment,
    inviteCode: purchase.inviteCode ?? '',
    invoiceNumber: purchase.invoiceNumber ?? '',
    proofOfWarrantyPurchase: purchase.warrantyUrl ?? '',
    purchasePrice: purchase.purchasePrice ?? '',
    readPiiPolicy: customer.consents?.includes('marketing') ?? false,
  }) satisfies Partial<RegisterTyres>;

/**
 * Derived from the object above, so a key added there can be listed by markets without a second
 * declaration.
 */
export type MarketField = keyof ReturnType<typeof marketFields>;
