/*
 * Serves the points mall: its page, and the routes that the page's script calls to order items and
 * add addresses. Each route answers with the full overview when it succeeds, so the page can
 * replace all it knows after a change. Orders and addresses are kept here by retailer, while the
 * points come from the account's balance, which an order reduces.
 */
import { join } from 'node:path';

import { type Context, Hono } from 'hono';
import { html } from 'hono/html';

import { pointsOf } from '../../account/points';
import { pageFile } from '../../pages/files';
import { body, oneOf, text } from '../../read';
import { languageTag } from '../../shared/languages';
import { type Open, perMarket } from '../../shared/programme';
import { ApiError, reply } from '../../shared/replies';
import { type SignedIn } from '../../shared/sessions';
import { mallTexts } from './mallTexts';

const prices = { mug: 1200, cap: 2500, gauge: 6000 };

interface Order {
  /** Chosen by the page, so that an order that is sent again counts once. */
  id: string;
  item: keyof typeof prices;
}

/** By the retailer's id. */
const shoppers = perMarket(() => new Map<number, { orders: Order[]; addresses: string[] }>());

function shopper(c: Context<SignedIn>) {
  const { programme, session } = c.var;
  const { role, retailer } = session.user;
  if (role !== 'RETAILER') throw new ApiError(4007, 'Only retailers collect points.');
  // A retailer's first request creates an entry that starts with the store's own address.
  const own = shoppers(programme).get(retailer.id) ?? {
    orders: [],
    addresses: [`${retailer.address}, ${retailer.city}`],
  };
  shoppers(programme).set(retailer.id, own);
  // The spread copies only the outer object, so a change to the returned arrays reaches the stored
  // ones. The routes below depend on that.
  return { ...own, balance: pointsOf(programme, retailer.id) };
}

function overview(c: Context<SignedIn>) {
  const { balance, orders, addresses } = shopper(c);
  return reply(c, { points: balance.points, prices, orders, addresses });
}

/** What the mall's page asks for with the session that the app hands it. The app never does. */
export const mallRoutes = new Hono<SignedIn>()
  .get('/account/:accountId/mall/overview', overview)
  .post('/account/:accountId/mall/order', async (c) => {
    const order = await body<Order>(c, { id: text, item: oneOf('mug', 'cap', 'gauge') });
    const { balance, orders } = shopper(c);
    // A repeated order has to be caught before the points are checked. With 1,200 points, a mug
    // leaves 0, and sending the same order again would otherwise be refused as too expensive.
    if (orders.some(({ id }) => id === order.id)) return overview(c);
    if (balance.points < prices[order.item]) {
      throw new ApiError(7101, mallTexts[c.var.programme.market].tooFew);
    }
    // `overview` fetches the balance again, so the reduction must be made on the object from
    // `pointsOf`, not on a copy of the number.
    balance.points -= prices[order.item];
    orders.unshift(order);
    return overview(c);
  })
  .post('/account/:accountId/mall/address', async (c) => {
    const { address } = await body(c, { address: text });
    const { addresses } = shopper(c);
    // Compares the exact text, so an address that is sent twice is kept once.
    if (!addresses.includes(address)) addresses.push(address);
    return overview(c);
  });

/**
 * The two files are registered ahead of the wildcard, which would otherwise answer their paths
 * with the HTML page. Other paths under `/mall/` all get that same page, and its script picks the
 * content from the path.
 */
export const mallPages = new Hono<Open>()
  .get('/mall/mall.js', pageFile(join(__dirname, 'mall.js')))
  .get('/mall/mall.css', pageFile(join(__dirname, 'mall.css')))
  .get('/mall/*', (c) => {
    const { market } = c.var.programme;
    const texts = mallTexts[market];
    return c.html(
      html`<!doctype html>
        <html lang="${languageTag(market)}">
          <meta charset="utf-8" />
          <meta name="viewport" content="width=device-width, initial-scale=1" />
          <title>${texts.mall}</title>
          <link rel="stylesheet" href="/mall/mall.css" />
          <body data-texts="${JSON.stringify(texts)}">
            <script src="/pages/bridge.js"></script>
            <script src="/mall/mall.js"></script>
          </body>
        </html>`,
    );
  });
