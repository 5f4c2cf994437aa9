/*
 * Holds each programme's registrations and answers questions about them: which tyres exist, which
 * serial numbers are taken, which plans apply. The list starts with the market's examples, built
 * by `fromExample`, and `saveRegistration` puts new ones in front. Both make their tyres with
 * `newTyre`, which derives the covers from the market's warranties and the date of registration.
 * Each tyre points back to its registration, so these objects are circular and can't be turned
 * into JSON as they are.
 */
import { RegistrationItemStatus } from '@/contract/filing';
import { type Id } from '@/contract/read';
import { type RegisteredTyres, type WarrantyPlan } from '@/contract/registration';
import { type Account, type Customer, type Role } from '@/contract/session';
import { type RegistrationValidation } from '@/contract/settings';
import { type Market } from '@/services/marketTable';

import { welcome } from '../rewards/campaigns';
import { countFriend } from '../rewards/invitations';
import { seededUser } from '../shared/people';
import { newId, perMarket, type Programme } from '../shared/programme';
import { settings } from '../shared/settings';
import { daysFrom, isPast } from '../shared/time';
import { asOwner, type Vehicle, vehiclesOf } from '../vehicles/data';
import { type Example, examplePlate, examplesOf, exampleTyreId } from './examples';
import { productOf } from './products';
import { warrantiesFor, type Warranty } from './warranties';

/** A stored registration. Mutate it and its nested objects to update them. */
export interface Registration {
  id: number;
  registeredAt: string;
  customer: Customer;
  /** Undefined for truck tyres. */
  vehicle?: Vehicle;
  /** 0 for truck tyres bought from a dealer outside the programme. */
  retailerId: number;
  /**
   * The person who registered the tyres, whereas `retailerId` is the store. In the examples it is
   * the subaccount's id if there is one, otherwise the retailer's.
   */
  operatorId?: Id;
  operatorType: Role;
  invoiceNumber?: string;
  proofOfPurchase?: string;
  mileage?: string;
  mileageImage?: string;
  inviteCode?: string;
  tyres: Tyre[];
}

/** The details of a tyre in a registration. */
interface TyreFacts {
  /** The serial number, or an empty string. */
  productId: string;
  /**
   * Missing if the serial number led to no product; in TW, `saveRegistration` then puts the tyre
   * under review.
   */
  internalProductId?: Id | null;
  productDot?: string | null;
  dotWeek?: string | null;
  productPattern?: string | null;
  productSection?: Id | null;
  productAspect?: Id | null;
  productRim?: Id | null;
  articleCode?: string | null;
  wheelPostion?: Id;
  initalMileage?: string;
  serialNumberImage?: string;
  brandName?: string;
}

export interface Tyre extends TyreFacts {
  id: number;
  registration: Registration;
  status: RegistrationItemStatus;
  /**
   * Empty if no warranty programme covers the tyre.
   */
  covers: Cover[];
}

/** One tyre's cover under a warranty programme. */
export interface Cover {
  warranty: Warranty;
  expiredAt: string;
  /**
   * Ends the cover even if `expiredAt` is still to come.
   */
  usedUp?: boolean;
}

export const isUsable = ({ expiredAt, usedUp }: Cover) => !usedUp && !isPast(expiredAt);

/** Newest first. */
export const registrations = perMarket<Registration[]>((programme) =>
  examplesOf(programme.market).map((example, place) => fromExample(programme, example, place)),
);

/**
 * These are the stored objects, not copies, so changing a tyre here changes its registration.
 */
export const registeredTyres = (programme: Programme): Tyre[] =>
  registrations(programme).flatMap(({ tyres }) => tyres);

/**
 * Stored ids are numbers, hence the conversion. Text that isn't a number becomes NaN, which equals
 * nothing, so the result is undefined.
 */
export const tyreById = (programme: Programme, id: Id): Tyre | undefined =>
  registeredTyres(programme).find((tyre) => tyre.id === Number(id));

/** Whether a serial number is in a stored registration, or its product is marked `registered`. */
export const isRegistered = (programme: Programme, serialNumber: string): boolean =>
  Boolean(productOf(serialNumber)?.registered) ||
  (serialNumber !== '' &&
    registeredTyres(programme).some(({ productId }) => productId === serialNumber));

export const rulesOf = (programme: Programme): RegistrationValidation =>
  settings(programme).registration_validation;

/** The programmes that cover at least one of a registration's tyres. */
export function plansOf({ tyres }: Registration): WarrantyPlan[] {
  // The map is keyed by the warranty object itself, so tyres must share that object to be merged:
  // four tyres with the same two warranties have eight covers but give two plans. If their expiry
  // dates differ, the last tyre's date is the one shown.
  const covers = tyres.flatMap((tyre) => tyre.covers);
  return [...new Map(covers.map((cover) => [cover.warranty, cover])).values()].map(
    ({ warranty: { name, type }, expiredAt }) => ({ name, type, expireDate: expiredAt }),
  );
}

type RegistrationInput = Omit<
  Registration,
  'id' | 'registeredAt' | 'customer' | 'retailerId' | 'tyres'
> & {
  retailerId: Id;
  registrationItems: (Omit<TyreFacts, 'productId'> & { productId: string | null })[];
};

/**
 * Checks nothing itself, so callers must have validated `sent`. The reply says 'all' only if every
 * tyre has at least one cover; a single tyre without one makes it 'partial'.
 */
export function saveRegistration(
  programme: Programme,
  { account, customer, vehicle }: { account: Account; customer: Customer; vehicle?: Vehicle },
  sent: RegistrationInput,
): RegisteredTyres {
  const { market } = programme;
  const { operatorId, operatorType, invoiceNumber, proofOfPurchase } = sent;
  const { mileage, mileageImage, inviteCode } = sent;
  // This changes the caller's vehicle, and also clears the flag in markets that don't lock.
  // `checkWarranty` reads it at the next registration.
  if (vehicle) vehicle.underWarranty = locksVehicles(market);
  const registration: Registration = {
    id: newId(programme),
    registeredAt: new Date().toISOString(),
    customer,
    retailerId: Number(sent.retailerId),
    operatorId,
    operatorType,
    invoiceNumber,
    proofOfPurchase,
    vehicle,
    mileage,
    mileageImage,
    inviteCode,
    tyres: [],
  };
  // The tyres are added afterwards because each needs a reference to the finished registration,
  // whose date and vehicle `newTyre` reads.
  registration.tyres = sent.registrationItems.map((facts) => ({
    ...newTyre(market, registration, newId(programme), {
      ...facts,
      productId: facts.productId ?? '',
    }),
    // In TW, a tyre whose serial number is unknown needs a manual review.
    ...(market === 'TW' &&
      !facts.internalProductId && { status: RegistrationItemStatus.IN_REVIEW }),
  }));
  // This must run before the new registration is added, or the customer would always seem to have
  // an earlier one and would never be welcomed.
  if (!registrations(programme).some((earlier) => earlier.customer.id === customer.id)) {
    welcome(programme, { account });
  }
  registrations(programme).unshift(registration);
  if ('inviteCode' in sent && sent.inviteCode) countFriend(programme, sent.inviteCode, customer);
  return {
    id: registration.id,
    accountId: account.id,
    customerId: customer.id,
    acquireProgramType: registration.tyres.every(({ covers }) => covers.length) ? 'all' : 'partial',
  };
}

/**
 * `facts` comes after the brand, so a brand that was sent wins, but before the id, status and
 * covers, which it therefore can't replace.
 */
function newTyre(market: Market, registration: Registration, id: number, facts: TyreFacts): Tyre {
  const { registeredAt, vehicle } = registration;
  // A registration without a vehicle is taken to be for truck tyres, so `vehicle` must be set
  // before this call.
  const warranties = warrantiesFor(market, { pattern: facts.productPattern, truck: !vehicle });
  return {
    brandName: 'MARVEK',
    ...facts,
    id,
    registration,
    status: RegistrationItemStatus.ACTIVE,
    covers: warranties.map((warranty) => ({
      warranty,
      expiredAt: daysFrom(registeredAt, warranty.days),
    })),
  };
}

/** Whether the market allows no further registration for a vehicle that has one. */
const locksVehicles = (market: Market) => market === 'TH' || market === 'TW';

/**
 * `place` is the example's position in the list and sets its age: place 0 was registered 7 days
 * ago, place 4 was registered 8 days ago. This keeps the list newest first.
 */
function fromExample(programme: Programme, example: Example, place: number): Registration {
  const { market } = programme;
  const { number } = example;
  const { customer } = seededUser(programme, example.owner);
  const { role, retailer, retailerSubAccount } = seededUser(programme, example.by);
  if (!customer || !retailer) throw new Error(`Example ${number} needs a customer and a retailer.`);
  // The market's first vehicle serves as the template for each example's car, which then gets its
  // own id and plate.
  const [car] = vehiclesOf(market, () => asOwner(customer));
  const registration: Registration = {
    id: 100_000 + number,
    registeredAt: daysFrom(Date.now(), -7 - place / 4),
    customer,
    retailerId: retailer.id,
    operatorId: (retailerSubAccount ?? retailer).id,
    operatorType: role,
    invoiceNumber: market === 'IN' ? `INV-${number}` : undefined,
    ...(!example.truck && {
      vehicle: {
        ...car,
        customerVehiclesId: 200_000 + number,
        plateNumber: examplePlate(market, number),
        underWarranty: locksVehicles(market),
      },
      mileage: '12000',
    }),
    tyres: [],
  };
  registration.tyres = example.tyres.map(({ programmes, case: filed, ...own }, wheel) => {
    const id = exampleTyreId(number, wheel);
    // With a seven-digit id this is a ten-digit serial number starting with 6, which leads to the
    // product marked `registered`. With any other length there is no product, and the fields taken
    // from it stay undefined.
    const productId = `600${id}`;
    const product = productOf(productId);
    // Wheels count from 1 and start again after four: index 3 gives 4, index 4 gives 1.
    const tyre = newTyre(market, registration, id, {
      productId,
      internalProductId: product?.id,
      productDot: product?.dot,
      dotWeek: product?.dotWeek,
      productPattern: product?.pattern,
      productSection: product?.width,
      productAspect: product?.aspectRatio,
      productRim: product?.rimSize,
      articleCode: product?.articleCode,
      wheelPostion: example.truck ? undefined : (wheel % 4) + 1,
      initalMileage: registration.mileage,
    });
    // An expired example ended three days ago, whatever its warranty's length.
    const covers = tyre.covers.map((cover) => ({
      ...cover,
      usedUp: programmes === 'usedUp',
      ...(programmes === 'expired' && { expiredAt: daysFrom(Date.now(), -3) }),
    }));
    // `own` is spread last, so what the example itself sets wins over the derived values.
    return {
      ...tyre,
      covers: programmes === 'none' ? [] : covers,
      ...(filed && { status: RegistrationItemStatus.CASE_FILED }),
      ...own,
    };
  });
  return registration;
}
