import { type Context } from 'hono';

import { number, optional, type Page, query } from '../read';
import { reply } from './replies';

/** Returns the page of `rows` selected by the `page` and `size` query parameters. */
export function pageOf<Row, Shown>(
  c: Context,
  rows: Row[],
  show: (row: Row) => Shown,
): Page<Shown> {
  const { page = 0, size = 20 } = query(c, {
    page: optional(number),
    size: optional(number),
  });
  const result = rows.slice(page * size, (page + 1) * size).map(show);
  return { result, totalAmount: rows.length };
}

export const replyPage = <Row, Shown>(c: Context, rows: Row[], show: (row: Row) => Shown) =>
  reply(c, pageOf(c, rows, show));

/** Responds with all rows as a single page. */
export const replyAsOnePage = <Row>(c: Context, result: Row[]) =>
  reply<Page<Row>>(c, { result, totalAmount: result.length });
