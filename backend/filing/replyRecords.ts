/*
 * Turns stored tyres, covers, warranties and cases into the objects that replies carry.
 * `tyreRecord` does most of the work: it flattens a tyre and its registration into one record, and
 * `caseRecord` starts from that record when it nests the tyre in a case. Retailers are kept only
 * as ids on a registration, so their details are looked up in the programme's list at each
 * conversion. The functions change none of their arguments.
 */
import { type Context } from 'hono';

import { type CustomerCase } from '@/contract/cases';
import {
  type CaseRetailer,
  type CaseType,
  type FiledCase,
  type RegisteredTyre,
  tyreFields,
  type TyreProgramme,
} from '@/contract/filing';
import { type Id, record } from '@/contract/read';

import { retailers } from '../locator/retailers';
import { type Cover, type Tyre } from '../registration/registrations';
import { type Warranty } from '../registration/warranties';
import { type Programme } from '../shared/programme';
import { onThisHost } from '../shared/replies';
import { isPast } from '../shared/time';
import { type Case } from './cases';

/* Converts stored registrations and cases to their response format. */

export function tyreRecord(programme: Programme, tyre: Tyre): RegisteredTyre {
  // Owner, vehicle and retailer belong to the registration, so tyres of one registration repeat
  // the same values.
  const { registration } = tyre;
  // Null becomes undefined, which JSON leaves out. The wheel position also loses 0 and anything
  // that isn't a number: '3' goes out as 3, '0' not at all.
  return {
    id: tyre.id,
    status: tyre.status,
    productId: tyre.productId,
    internalProductId: tyre.internalProductId ?? undefined,
    productDot: asText(tyre.productDot),
    dotWeek: asText(tyre.dotWeek),
    productPattern: asText(tyre.productPattern),
    productSection: asText(tyre.productSection),
    productAspect: asText(tyre.productAspect),
    productRim: asText(tyre.productRim),
    wheelPostion: Number(tyre.wheelPostion) || undefined,
    initalMileage: tyre.initalMileage,
    brandName: tyre.brandName,
    programs: tyre.covers.map((cover) => coverRecord(tyre, cover)),
    plateNumber: registration.vehicle?.plateNumber,
    invoiceNumber: registration.invoiceNumber,
    customerId: registration.customer.id,
    customerTyreRegistrationId: registration.id,
    operatorId: registration.operatorId,
    operatorType: registration.operatorType,
    retailerId: registration.retailerId,
    retailer: retailerRecord(programme, registration.retailerId),
  };
}

/** The tyre as it is nested in a case: without id, status or owner. */
export const tyreFacts = (tyre: RegisteredTyre) => record(tyreFields)(tyre, 'lenient');

/**
 * Only null and undefined are skipped, so the number 0 still becomes '0'.
 */
const asText = (value?: Id | null) => value?.toString();

/**
 * The id joins both ids, since one warranty can cover several tyres: tyre 12 with warranty 5 gives
 * '12-5'. Use goes before expiry in `status`: a used-up cover is 7 even when its date has passed,
 * an unused one is 3 after that date and 1 before.
 */
const coverRecord = (tyre: Tyre, { warranty, expiredAt, usedUp }: Cover): TyreProgramme => ({
  id: `${tyre.id}-${warranty.id}`,
  programId: warranty.id,
  name: warranty.name,
  type: warranty.type,
  expiredAt,
  expired: isPast(expiredAt),
  status: usedUp ? 7 : isPast(expiredAt) ? 3 : 1,
});

/**
 * Compares as numbers, so '21' and 21 find the same shop. An id that isn't numeric becomes NaN,
 * equals nothing and gives undefined.
 */
export const retailerById = (programme: Programme, id: Id) =>
  retailers(programme).find((shop) => shop.id === Number(id));

/**
 * Without a shop the result is undefined, so the field drops out of the reply.
 */
function retailerRecord(programme: Programme, id: Id): CaseRetailer | undefined {
  const shop = retailerById(programme, id);
  return shop && { id: shop.id, retailerId: shop.retailerId, ...retailerContact(programme, id) };
}

/**
 * Unlike `retailerRecord`, this returns an object for an unknown id too, with all five fields
 * undefined, so callers can spread it without a check.
 */
export function retailerContact(programme: Programme, id: Id) {
  const { name, displayName, address1, city, ralloMobile } = retailerById(programme, id) ?? {};
  return { name, displayName, address1, city, ralloMobile };
}

export const caseTypeRecord = (c: Context, warranty: Warranty): CaseType => ({
  id: warranty.id,
  name: warranty.name,
  type: warranty.type,
  description: warranty.description ?? undefined,
  imageUrl: onThisHost(c, `/pictures/${warranty.logo}.jpg`),
});

/**
 * The tyre's id goes out as `registrationItemId`, the name under which a filing request sends it.
 */
export const filedRecord = ({ id, caseNumber, expiresAt, tyre }: Case): FiledCase => ({
  id,
  caseNumber,
  expiresAt,
  customerId: tyre.registration.customer.id,
  registrationId: tyre.registration.id,
  registrationItemId: tyre.id,
});

export function caseRecord(programme: Programme, one: Case): CustomerCase {
  const { id, caseNumber, ochComplaintNumber, status, createdAt, expiresAt, warranty, tyre } = one;
  const { customer, vehicle } = tyre.registration;
  // Converted first because `tyreFacts` takes the reply format, not the stored tyre. The three
  // fields picked from it below are set on the nested tyre explicitly, whatever `tyreFacts` keeps.
  // `program` stays undefined for a case without a warranty.
  const registered = tyreRecord(programme, tyre);
  const { invoiceNumber, brandName, programs } = registered;
  return {
    id,
    caseNumber,
    ochComplaintNumber,
    status,
    statusInCustomerView: status,
    createdAt,
    expiresAt,
    plateNumber: vehicle?.plateNumber,
    customerId: customer.id,
    customerName: customer.name,
    phone: customer.phone,
    program: warranty && { id: warranty.id, type: warranty.type },
    registrationItem: { ...tyreFacts(registered), invoiceNumber, brandName, programs },
  };
}
