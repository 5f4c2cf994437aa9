/*
 * Answers questions about vehicles: the categories and manufacturers of a market, and what is on
 * file for a plate number. The plate routes share one query rule and look the vehicle up with
 * `vehicleByPlate`, which may find none.
 */
import { Hono } from 'hono';

import { type VehicleOnFile } from '@/contract/registration';

import { categoriesOf, manufacturersOf } from '../data/vehicles';
import { query, text } from '../read';
import { checkWarranty } from '../registrationRules';
import { vehicleByPlate } from '../registrations';
import { Refusal, reply } from '../replies';
import { type SignedIn } from '../sessions';

const plateQuery = { plateNumber: text };

export const vehicleRoutes = new Hono<SignedIn>()
  .get('/account/:accountId/vehicle/categories', (c) =>
    reply(c, categoriesOf(c.var.programme.market)),
  )
  .get('/account/:accountId/vehicle/v2/cascade/list', (c) =>
    c.json(manufacturersOf(c.var.programme.market)),
  )
  .get('/account/:accountId/retailer/car/details', (c) => {
    if (c.var.session.user.role === 'CUSTOMER') throw new Refusal(1001, 'Only retailers may ask.');
    const { plateNumber } = query<{ plateNumber: string }>(c, plateQuery);
    const vehicle = vehicleByPlate(c.var.programme, plateNumber);
    // In TH, the check comes before the reply and also runs if no vehicle was found, so it must
    // accept a missing one.
    if (c.var.programme.market === 'TH') checkWarranty(c.var.programme, vehicle);
    // An unknown plate gives an empty list, not an error.
    return reply<VehicleOnFile[]>(c, vehicle ? [vehicle] : []);
  })
  .get('/account/:accountId/retailer/tw/register/validate/tyre', (c) => {
    const { plateNumber } = query<{ plateNumber: string }>(c, plateQuery);
    // Both an unknown plate and a vehicle that isn't under warranty give true.
    return reply(c, !vehicleByPlate(c.var.programme, plateNumber)?.underWarranty);
  });
