import { type Context, Hono } from 'hono';

import { RegistrationItemStatus } from '@/contract/filing';
import {
  type RegisteredTyres,
  type RegisterTruckTyres,
  type RegisterTyres,
  type RegistrationItem,
  type TruckTyreItem,
} from '@/contract/registration';
import { type Role } from '@/contract/session';

import {
  anything,
  anyText,
  body,
  type Fields,
  flag,
  id,
  list,
  nullable,
  number,
  oneOf,
  optional,
  query,
  type Reader,
  record,
  text,
} from '../read';
import { deviceFields } from '../shared/appAccess';
import { notIn, onlyIn } from '../shared/markets';
import { Refusal, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { plansOf, register, registrations } from './registrations';
import { checkRegistration, checkSender, checkTruckRegistration } from './rules';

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

const item: Reader<RegistrationItem> = record<RegistrationItem>({
  initalMileage: optional(anyText),
  wheelPostion: oneOf('1', '2', '3', '4'),
  productAspect: id,
  productDot: nullable(anyText),
  productRim: id,
  productPattern: text,
  productSection: id,
  productId: anyText,
  internalProductId: nullable(id),
  serialNumberImage: anyText,
  articleCode: anyText,
  dotWeek: anyText,
  origin: anyText,
  plantCode: anyText,
});

const passengerTyres: Fields<RegisterTyres> = {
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

const fact = nullable(id);
const name = nullable(anyText);

const truckTyres: Fields<RegisterTruckTyres> = {
  ...common,
  registrationItems: list(
    record<TruckTyreItem>({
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
    }),
  ),
  purchaseDate: anyText,
  invoiceNumber: anyText,
};

async function registerTyres(c: Context<SignedIn>) {
  const { programme, session } = c.var;
  const sent = await body(c, passengerTyres);
  checkSender(session, sent);
  checkRegistration(programme, sent);
  return reply<RegisteredTyres>(c, register(programme, sent));
}

export const registrationRoutes = new Hono<SignedIn>()
  .post('/account/:accountId/retailer/register/tyre', notIn('JP', 'KR', 'TW'), registerTyres)
  .post('/account/:accountId/retailer/jp/register/tyre', onlyIn('JP'), registerTyres)
  .post('/account/:accountId/retailer/kr/register/tyre', onlyIn('KR'), registerTyres)
  .post('/account/:accountId/retailer/tw/register/tyre', onlyIn('TW'), registerTyres)
  .post('/account/:accountId/retailer/tt/register/tyre', onlyIn('IN'), async (c) => {
    const { programme, session } = c.var;
    const sent = await body(c, truckTyres);
    checkSender(session, sent);
    checkTruckRegistration(programme, sent);
    return reply<RegisteredTyres>(c, register(programme, sent));
  })
  .get('/account/:accountId/customer/registrate/tyre/tyre-registration-disable/check', (c) => {
    query<{ role: Role }>(c, { role: oneOf('CUSTOMER', 'RETAILER', 'SUBACCOUNT') });
    return reply(c, false);
  })
  .get('/account/:accountId/customer/warrantly/plans', (c) => {
    const { itemId } = query<{ itemId: number }>(c, { itemId: number });
    const found = registrations(c.var.programme).find((one) => one.id === itemId);
    if (!found) throw new Refusal(5009, 'This registration is not known.');
    return reply(c, plansOf(found));
  })
  .get('/account/:accountId/customer/tw/warrantly/plans', onlyIn('TW'), (c) => {
    const { itemId } = query<{ itemId: number }>(c, { itemId: number });
    const found = registrations(c.var.programme).find((one) => one.id === itemId);
    return reply(
      c,
      Boolean(found?.tyres.some(({ status }) => status === RegistrationItemStatus.IN_REVIEW)),
    );
  });
