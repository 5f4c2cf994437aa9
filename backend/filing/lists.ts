/*
 * Serves the lists from which a user picks what to file a case on: first vehicles or
 * registrations, then their tyres, and in JP also the case types. The handlers start from
 * `registrationsOf`, so they find only what belongs to the session. An id from the first list is
 * sent back to get the tyres. Markets differ in paths and in what a row stands for, but share the
 * helpers.
 */
import { type Context, Hono } from 'hono';

import { type PlateRow } from '@/contract/filing';

import {
  anyText,
  body,
  type Id,
  id,
  list,
  nullable,
  number,
  oneOf,
  optional,
  query,
} from '../read';
import { type Registration, registrations, type Tyre } from '../registration/registrations';
import { warrantiesOf } from '../registration/warranties';
import { notIn, onlyIn } from '../shared/markets';
import { replyPage } from '../shared/paging';
import { type Programme } from '../shared/programme';
import { ApiError, reply } from '../shared/replies';
import { belongsTo, checkOwner } from '../shared/rights';
import { type Session, type SignedIn } from '../shared/sessions';
import { plateMatches } from '../vehicles/plates';
import { caseTypeRecord, tyreRecord } from './replyRecords';

/** An owner's registrations, or those made at a retailer's store. */
export const registrationsOf = (programme: Programme, session: Session): Registration[] =>
  registrations(programme).filter(({ customer, retailerId }) =>
    belongsTo(session, { customerId: customer.id, retailerId }),
  );

/**
 * Also the answer for a registration that exists but belongs to someone else, because
 * `ownRegistration` searches only the user's own.
 */
export const unknownRegistration = new ApiError(3052, 'This registration is not known.');

/**
 * Common to the list requests, which spread it and add their own fields.
 */
const filter = { retailerId: optional(id), customerId: optional(id), status: nullable(number) };

type Filter = { retailerId?: Id; customerId?: Id; status: number | null };

const own = (c: Context<SignedIn>) => registrationsOf(c.var.programme, c.var.session);

/**
 * A status of null means no filter, so all the tyres are kept.
 */
const withStatus = (tyres: Tyre[], { status }: Filter) =>
  tyres.filter((tyre) => status === null || tyre.status === status);

/** Truck tyres have no vehicle, so the registration's id is used instead. */
const vehicleId = ({ id, vehicle }: Registration) => vehicle?.customerVehiclesId ?? id;

/** Responds with one row per distinct `idOf`, for the registrations that match the filter. */
async function plateRows(c: Context<SignedIn>, idOf: (registration: Registration) => Id) {
  // `plateNumber` is needed only for these rows, so it is added to the common filter here.
  const sent = await body<Filter & { plateNumber: string }>(c, { ...filter, plateNumber: anyText });
  checkOwner(c.var.session, sent);
  // A registration needs at least one tyre with the wanted status. One without tyres is dropped
  // even when the status is null.
  const found = own(c).filter(
    ({ vehicle, tyres }) =>
      plateMatches(vehicle?.plateNumber, sent.plateNumber) && withStatus(tyres, sent).length > 0,
  );
  // The map keeps one entry per id, at the place of the first but with the vehicle of the last.
  // Registrations with the ids 7, 9, 7 give two rows, 7 and 9.
  const rows = [...new Map(found.map((one) => [idOf(one), one.vehicle]))];
  // Without a vehicle, as for truck tyres, the plate number is an empty string and the names are
  // left undefined.
  return replyPage(c, rows, ([id, vehicle]): PlateRow => ({
    id,
    plateNumber: vehicle?.plateNumber ?? '',
    categoryName: vehicle?.categoryName ?? undefined,
    manufacturerName: vehicle?.manufacturerName ?? undefined,
  }));
}

const tyreRows = (c: Context<SignedIn>, tyres: Tyre[]) =>
  reply(c, { result: tyres.map((tyre) => tyreRecord(c.var.programme, tyre)) });

const vehicleRows = (c: Context<SignedIn>) => plateRows(c, vehicleId);

/**
 * Returns the tyres of all the user's registrations for one vehicle, as a vehicle can be
 * registered more than once.
 */
async function vehicleTyres(c: Context<SignedIn>) {
  const sent = await body<Filter & { customerVehicleId: Id }>(c, {
    ...filter,
    customerVehicleId: id,
  });
  checkOwner(c.var.session, sent);
  // Must use the same `vehicleId` as the rows, or the ids sent back wouldn't be found. Comparing
  // as text lets 7 match '7'.
  const found = own(c).filter((one) => String(vehicleId(one)) === String(sent.customerVehicleId));
  return tyreRows(
    c,
    withStatus(
      found.flatMap(({ tyres }) => tyres),
      sent,
    ),
  );
}

function ownRegistration(c: Context<SignedIn>, registrationId?: Id): Registration {
  // A missing id becomes NaN, which equals nothing, so it ends in the same error as an unknown
  // one.
  const found = own(c).find(({ id }) => id === Number(registrationId));
  if (!found) throw unknownRegistration;
  return found;
}

/**
 * KR has the same two handlers under its own paths. TH lists by registration instead of vehicle,
 * so a vehicle registered twice gives two rows there.
 */
export const listRoutes = new Hono<SignedIn>()
  .post('/account/:accountId/customer/tyre/registration/vehicles', notIn('KR', 'TH'), vehicleRows)
  .post('/account/:accountId/customer/tyre/registration/items', notIn('KR', 'TH'), vehicleTyres)
  .post('/account/:accountId/customer/kr/tyre/registration/vehicles', onlyIn('KR'), vehicleRows)
  .post('/account/:accountId/customer/kr/tyre/registration/items', onlyIn('KR'), vehicleTyres)
  .post('/account/:accountId/customer/tyre/registrations', onlyIn('TH'), (c) =>
    plateRows(c, ({ id }) => id),
  )
  .post(
    '/account/:accountId/customer/tyre/registration/multiselect/items',
    onlyIn('TH'),
    async (c) => {
      // The request takes one of two forms: a list of tyre ids, or a registration with a status.
      const sent = await body<Filter & { registrationId?: Id; registrationItemIds?: number[] }>(c, {
        ...filter,
        registrationId: optional(id),
        registrationItemIds: optional(list(number)),
      });
      const { registrationItemIds: wanted } = sent;
      // With ids, the status and the registration are ignored. An empty list also counts as given
      // and returns no tyres.
      if (wanted) {
        const tyres = own(c).flatMap((registration) => registration.tyres);
        // Ids that aren't among the user's tyres are left out without an error, and the result
        // follows the order of the registrations, not that of the request.
        return tyreRows(
          c,
          tyres.filter((tyre) => wanted.includes(tyre.id)),
        );
      }
      checkOwner(c.var.session, sent);
      // Throws if the registration isn't the user's; tyres that don't have the wanted status are
      // just left out.
      return tyreRows(c, withStatus(ownRegistration(c, sent.registrationId).tyres, sent));
    },
  )
  .get('/account/:accountId/retailer/jp/registration/items', onlyIn('JP'), (c) => {
    const { registrationId } = query(c, { registrationId: id });
    const { tyres } = ownRegistration(c, registrationId);
    // Responds with a bare array, unlike `tyreRows`, which wraps it in `result`.
    return reply(
      c,
      tyres.map((tyre) => tyreRecord(c.var.programme, tyre)),
    );
  })
  .get('/account/:accountId/program/jp/list', onlyIn('JP'), (c) => {
    const { registrationId } = query(c, {
      type: oneOf('case_type'),
      registrationId: id,
    });
    // Called only for its error: the list below is the same for all registrations, but asking with
    // one that isn't the user's is rejected.
    ownRegistration(c, registrationId);
    return reply(
      c,
      warrantiesOf('JP').map((warranty) => caseTypeRecord(c, warranty)),
    );
  });
