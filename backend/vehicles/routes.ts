import { Hono } from 'hono';

import { type Sent } from '@/contract/read';
import { type VehicleOnFile } from '@/contract/vehicles';

import { query, text } from '../read';
import { vehicleByPlate } from '../registration/registrations';
import { checkWarranty } from '../registration/rules';
import { onlyIn } from '../shared/markets';
import { Refusal, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { categoriesOf, manufacturersOf } from './data';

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
    if (c.var.programme.market === 'TH') checkWarranty(c.var.programme, vehicle);
    return reply<Sent<VehicleOnFile>[]>(c, vehicle ? [vehicle] : []);
  })
  .get('/account/:accountId/retailer/tw/register/validate/tyre', onlyIn('TW'), (c) => {
    const { plateNumber } = query<{ plateNumber: string }>(c, plateQuery);
    return reply(c, !vehicleByPlate(c.var.programme, plateNumber)?.underWarranty);
  });
