/*
 * Answers questions about tyre products while a registration is filled in: the known patterns, the
 * product behind an id or DOT code, whether a tyre is registered, and whether a programme covers
 * it. `hasProgramme` decides the last by pattern alone. The signed-in routes form one group, and
 * the barcode look-up is a separate one because it works without a session.
 */
import { Hono } from 'hono';

import { deviceFields } from '@/contract/device';
import { type Sent } from '@/contract/read';
import {
  type Product,
  type ProgrammeCheck,
  type SerialRecord,
  type TyrePattern,
} from '@/contract/registration';
import { Role } from '@/contract/session';

import { anyText, body, id, number, optional, query, text } from '../read';
import { notIn, onlyIn } from '../shared/markets';
import { type Open } from '../shared/programme';
import { ApiError, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { patterns, productOf, productsByDot } from './products';
import { isRegistered } from './registrations';
import { hasProgramme } from './warranties';

/**
 * Leaves out the other fields, such as `blacklisted`, which only serves as a filter here.
 */
const onlyPattern = ({ pattern, hot }: TyrePattern): TyrePattern => ({ pattern, hot });

export const productRoutes = new Hono<SignedIn>()
  .get('/account/:accountId/product/patterns', (c) => reply(c, patterns.map(onlyPattern)))
  .get('/account/:accountId/product/patterns/blacklist', (c) =>
    reply(c, patterns.filter(({ blacklisted }) => blacklisted).map(onlyPattern)),
  )
  .get('/account/:accountId/product/info', (c) => {
    const { productId } = query(c, { productId: anyText });
    // An unknown id is answered with null, not with an error.
    return reply<Sent<Product> | null>(c, productOf(productId) ?? null);
  })
  .get('/account/:accountId/product/get-info-by-dot', notIn('JP', 'TW'), (c) => {
    const { dot } = query(c, { dot: anyText });
    return reply(c, productsByDot(dot));
  })
  .get('/account/:accountId/product/is-product-registered', notIn('JP'), (c) => {
    // `dot` may be sent, but the answer depends on `productId` alone.
    const { productId } = query(c, {
      dot: optional(text),
      productId: anyText,
    });
    return reply(c, isRegistered(c.var.programme, productId));
  })
  .post('/account/:accountId/program/check', async (c) => {
    const { pattern } = await body<ProgrammeCheck>(c, {
      aspect: id,
      pattern: text,
      rim: id,
      section: id,
    });
    // Null means success here and the error means no programme. In the route below, null means
    // that there is no programme.
    if (hasProgramme(pattern)) return reply(c, null);
    throw new ApiError(5013, 'The tyre can be registered, but no free warranty is for it.');
  })
  .get('/account/tts/:accountId/programs', onlyIn('IN'), (c) => {
    const { productId } = query(c, { productId: text });
    // The path holds text, hence `Number`. Text that isn't a number becomes NaN and is refused as
    // well.
    if (Number(c.req.param('accountId')) !== c.var.session.user.account.id) {
      throw new ApiError(403, 'This account belongs to somebody else.');
    }
    const product = productOf(productId);
    if (!product || !hasProgramme(product.pattern)) return reply(c, null);
    // Only `articleCode` depends on the product.
    return reply(c, { id: 901, name: 'Truck Tyre Service', articleCode: product.articleCode });
  })
  .on(
    'POST',
    [
      '/account/:accountId/retailer/tyre/registration/record',
      '/account/:accountId/customer/tyre/registration/record',
    ],
    onlyIn('TW'),
    async (c) => {
      // The body is checked but not kept. Without `await`, the reply would go out before a faulty
      // body is noticed.
      await body<SerialRecord>(c, {
        accountId: number,
        customerId: optional(id),
        operatorId: optional(id),
        operatorType: Role,
        productId: text,
        productAspect: id,
        productPattern: anyText,
        productRim: id,
        productSection: id,
        retailerId: optional(id),
        subAccountRetailerId: optional(id),
        ...deviceFields,
      });
      return reply(c, null);
    },
  );

/**
 * IN only: imitates the external service that returns the serial number for a tyre's QR code. It
 * needs no session and responds with a bare array.
 */
export const barcodeGateway = new Hono<Open>().get('/gateway/barcodes', (c) => {
  // Needs exactly ten digits after QR, in upper or lower case: 'QR3000000000' gives '3000000000',
  // while 'QR123' gives undefined.
  const digits = /^QR(\d{10})$/i.exec(c.req.query('QRcode') ?? '')?.[1];
  // A malformed code and an unknown product both give an empty array.
  return c.json(digits && productOf(digits) ? [{ Barcode: digits }] : []);
});
