/*
 * Serves vehicle data to signed-in users: the market's categories and manufacturers, a lookup by
 * plate, and a check for tyre registrations in TW. The handlers take the programme from the
 * request's context, and both plate routes rely on `vehicleByPlate`. The category pictures have a
 * router of their own, which doesn't ask for a signed-in context; the category list links to it by
 * id.
 */
import { join } from 'node:path';

import { Hono } from 'hono';

import { type Sent } from '@/contract/read';
import { type VehicleOnFile } from '@/contract/vehicles';

import { pictureFile } from '../pages/files';
import { query, text } from '../read';
import { checkWarranty } from '../registration/rules';
import { onlyIn } from '../shared/markets';
import { type Open } from '../shared/programme';
import { onThisHost, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { categoriesOf, manufacturersOf } from './data';
import { vehicleByPlate } from './onFile';
import { factsOf } from './owned';

const plateQuery = { plateNumber: text };

export const vehicleRoutes = new Hono<SignedIn>()
  .get('/account/:accountId/vehicle/categories', (c) =>
    reply(
      c,
      categoriesOf(c.var.programme.market).map((category) => ({
        ...category,
        imageUrl: onThisHost(c, `/categories/${category.id}.png`),
      })),
    ),
  )
  .get('/account/:accountId/vehicle/v2/cascade/list', (c) =>
    c.json(manufacturersOf(c.var.programme.market)),
  )
  .get('/account/:accountId/retailer/car/details', (c) => {
    const { plateNumber } = query(c, plateQuery);
    const vehicle = vehicleByPlate(c.var.programme, plateNumber);
    // Customers can look up any plate, so the response must not reveal the owner.
    if (c.var.session.user.customer) return reply(c, vehicle ? [factsOf(vehicle)] : []);
    // Customers were answered above, so this concerns other users. `vehicle` is undefined for an
    // unknown plate.
    if (c.var.programme.market === 'TH') checkWarranty(c.var.programme, vehicle);
    return reply<Sent<VehicleOnFile>[]>(c, vehicle ? [vehicle] : []);
  })
  .get('/account/:accountId/retailer/tw/register/validate/tyre', onlyIn('TW'), (c) => {
    const { plateNumber } = query(c, plateQuery);
    // An unknown plate gives true too, since `!undefined` is true.
    return reply(c, !vehicleByPlate(c.var.programme, plateNumber)?.underWarranty);
  });

/**
 * The pattern admits only 1.png, 2.png and 3.png, so a category with id 4 needs a wider pattern
 * too.
 */
export const categoryPictures = new Hono<Open>().get('/categories/:name{[1-3]\\.png}', (c) =>
  pictureFile(c, join(__dirname, 'pictures', c.req.param('name'))),
);
