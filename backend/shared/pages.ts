import { type Context } from 'hono';

import { number, optional, type Page, query } from '../read';

/** The page of a list that the address asks for by `page` and `size`. */
export function pageOf<Row, Shown>(
  c: Context,
  rows: Row[],
  show: (row: Row) => Shown,
): Page<Shown> {
  const { page = 0, size = 20 } = query<{ page?: number; size?: number }>(c, {
    page: optional(number),
    size: optional(number),
  });
  const result = rows.slice(page * size, (page + 1) * size).map(show);
  return { result, totalAmount: rows.length };
}
