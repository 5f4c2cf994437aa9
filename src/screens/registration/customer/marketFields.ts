import { type RegisterOwnTyres } from '@/contract/registration';
import { type CustomerVehicle } from '@/contract/vehicles';

import { type CustomerRecords } from './customerRecords';

/** The request fields that a market can list in `submit.fields`, each with its value. */
export const marketFields = (
  vehicle: CustomerVehicle,
  tyres: CustomerRecords['tyres'],
  purchase: CustomerRecords['purchase'],
  invites: boolean,
) =>
  ({
    plateHead: tyres.plateHead,
    plateEnd: tyres.plateEnd,
    categoryId: vehicle.categoryId,
    categroyText: vehicle.categoryName,
    manufacturerId: vehicle.manufacturerId,
    manufacturerText: vehicle.manufacturerName,
    modelId: vehicle.modelId,
    modelText: vehicle.modelName,
    mileage: tyres.milageNumber,
    mileageImage: tyres.photo,
    // Don't send a code while its field is hidden: the user couldn't clear it if it were rejected.
    inviteCode: (invites && purchase.inviteCode) || '',
    proofOfWarrantyPurchase: purchase.warrantyUrl,
    purchasePrice: purchase.purchasePrice,
  }) satisfies Partial<RegisterOwnTyres>;

export type MarketField = keyof ReturnType<typeof marketFields>;
