/*
 * Describes the bodies of the four registration requests, as tables that give each field the
 * reader checking it. `common` goes into the two sent by a store and `own` into the two sent by a
 * customer, which differ in the operator types they allow. The handlers pass a table to `body`, so
 * a new field reaches them only once it is listed here.
 */
import { deviceFields } from '@/contract/device';
import {
  type OwnItem,
  type RegisterOwnTruckTyres,
  type RegisterOwnTyres,
  type RegisterTruckTyres,
  type RegisterTyres,
  type RegistrationItem,
  type TruckTyreItem,
} from '@/contract/registration';
import { type Role } from '@/contract/session';

import {
  anyText,
  anything,
  type Fields,
  flag,
  id,
  list,
  nullable,
  number,
  oneOf,
  optional,
  record,
  text,
} from '../read';

/** What the registrations of passenger and of truck tyres have in common. */
const common = {
  ...deviceFields,
  accountId: number,
  customerId: nullable(id),
  customerName: text,
  customerVehicleId: nullable(id),
  email: nullable(anyText),
  city: optional(anyText),
  postalCode: optional(anyText),
  address: optional(anyText),
  operatorId: optional(id),
  operatorType: oneOf<Role>('RETAILER', 'SUBACCOUNT'),
  phone: text,
  proofOfPurchase: optional(anyText),
  retailerId: id,
  retailerName: anyText,
};

/**
 * The keys are the request's own field names and must keep their spelling, `wheelPostion`
 * included. The position is text from '1' to '4', not a number. `ownTyres` reuses these fields, so
 * a change here also affects customers' registrations.
 */
const item = record<RegistrationItem>({
  initalMileage: optional(anyText),
  wheelPostion: oneOf('1', '2', '3', '4'),
  productAspect: id,
  productDot: nullable(anyText),
  productRim: id,
  productPattern: text,
  productSection: id,
  productId: nullable(anyText),
  internalProductId: nullable(id),
  serialNumberImage: anyText,
  articleCode: anyText,
  dotWeek: anyText,
  origin: anyText,
  plantCode: anyText,
});

/**
 * The plate number is required, but the ids of category, manufacturer and model may be null.
 */
export const passengerTyres: Fields<RegisterTyres> = {
  ...common,
  registrationItems: list(item),
  purchaseDate: text,
  plateNumber: text,
  plateHead: optional(text),
  plateEnd: optional(text),
  categoryId: nullable(id),
  manufacturerId: nullable(id),
  modelId: nullable(id),
  companyCar: optional(flag),
  mileage: optional(anyText),
  mileageImage: optional(anyText),
  comments: optional(anyText),
  inviteCode: optional(anyText),
  invoiceNumber: optional(anyText),
  readPiiPolicy: optional(flag),
  proofOfWarrantyPurchase: optional(anyText),
  purchasePrice: optional(anyText),
};

/**
 * Shorthands for the product details of a truck tyre, which may be null: `fact` for ids and `name`
 * for texts.
 */
const fact = nullable(id);
const name = nullable(anyText);

/**
 * Used for stores and customers alike. Unlike a passenger tyre, it has a required `serialNumber`
 * and no wheel position.
 */
const truckItem = record<TruckTyreItem>({
  serialNumber: text,
  productId: text,
  productAspect: fact,
  productDot: name,
  productRim: fact,
  productPattern: name,
  productSection: fact,
  internalProductId: fact,
  articleCode: name,
  articleText: name,
  dotWeek: name,
  origin: name,
  plantCode: name,
  ttsProgramTos: optional(list(anything)),
});

/**
 * Asks for no plate or model. The only trace of a vehicle is the nullable `customerVehicleId` from
 * `common`.
 */
export const truckTyres: Fields<RegisterTruckTyres> = {
  ...common,
  registrationItems: list(truckItem),
  purchaseDate: anyText,
  invoiceNumber: anyText,
};

const optionalText = optional(anyText);

/** The common fields of a registration sent by a customer. */
const own = {
  ...deviceFields,
  accountId: number,
  customerId: id,
  customerName: optionalText,
  email: optionalText,
  phone: optionalText,
  operatorId: id,
  operatorType: oneOf('CUSTOMER'),
  proofOfPurchase: optionalText,
  invoiceNumber: optionalText,
  retailerId: id,
  retailerName: text,
};

/**
 * `productId` stands after the spread so that its reader replaces the one in `item`.
 * `customerVehicleId` can't be null here, because the handler takes make and model from the stored
 * vehicle.
 */
export const ownTyres: Fields<RegisterOwnTyres> = {
  ...own,
  registrationItems: list(
    record<OwnItem>({ ...item.fields, productId: optionalText, mileageImage: optionalText }),
  ),
  customerVehicleId: id,
  plateNumber: text,
  plateHead: optionalText,
  plateEnd: optionalText,
  categoryId: optional(id),
  categroyText: optionalText,
  manufacturerId: optional(id),
  manufacturerText: optionalText,
  modelId: optional(id),
  modelText: optionalText,
  mileage: optionalText,
  mileageImage: optionalText,
  purchaseDate: text,
  comments: optionalText,
  inviteCode: optionalText,
  proofOfWarrantyPurchase: optionalText,
  purchasePrice: optionalText,
};

/**
 * `selectRetailer` tells the handler whether to use `retailerId`, which `own` requires in either
 * case.
 */
export const ownTruckTyres: Fields<RegisterOwnTruckTyres> = {
  ...own,
  registrationItems: list(truckItem),
  purchaseDate: optionalText,
  selectRetailer: flag,
  retailerCity: anyText,
};
