import { latestVersion } from '@/api/home';
import { type Id } from '@/contract/read';
import { type PagedQueryDefinition } from '@/services/defineQuery';
import { isNetworkError, RequestError, toResult } from '@/services/requestError';
import { orAfter } from '@/services/timeout';

/** Finds out whether a request that got no response has arrived. */
export interface LookUp<T> {
  /** Runs before the send. */
  prepare?: () => Promise<unknown>;
  /** Resolves to what the request created, or undefined if nothing. Rejects if it can't tell. */
  find: () => Promise<T | undefined>;
}

export const cannotTell = () => new RequestError('malformed');

/**
 * Awaits a read that precedes a send. Returns undefined if it is refused or takes long, but throws
 * if there is no connection: then it is certain that nothing has been sent.
 */
export async function readBeforeSend<T>(request: Promise<T>): Promise<T | undefined> {
  const result = await orAfter(toResult(request), 3000, () => undefined);
  if (result?.error?.sessionEnded || isNetworkError(result?.error)) throw result?.error;
  return result?.data;
}

/** The read before a send that has no other. Any small request would do. */
export const reachService = () => readBeforeSend(latestVersion());

/**
 * Looks for a new entry among `matches`, the service's entries that equal what is being sent and
 * can't be anybody else's. They are also fetched before the send, so that an older equal entry
 * isn't mistaken for the new one. If that first fetch fails, no entry proves anything.
 */
export function lookUpNewEntry<T>(...search: Parameters<typeof lookUpNewEntries<T>>): LookUp<T> {
  const { prepare, find } = lookUpNewEntries(...search);
  return { prepare, find: async () => (await find())?.[0] };
}

/** Like `lookUpNewEntry`, for a request that creates several entries. */
export function lookUpNewEntries<T>(
  matches: () => Promise<T[]>,
  idOf: (entry: T) => Id,
): LookUp<T[]> {
  let older: string[] | undefined;
  const key = (entry: T) => String(idOf(entry));
  return {
    async prepare() {
      older = (await readBeforeSend(matches()))?.map(key);
    },
    async find() {
      const entries = await matches();
      if (entries.length > 0 && !older) throw cannotTell();
      const newer = entries.filter((entry) => !older?.includes(key(entry)));
      return newer.length > 0 ? newer : undefined;
    },
  };
}

/** For a look-up that can miss what was sent: if it finds nothing, it can't tell. */
export const proofOnly = <T>({ prepare, find }: LookUp<T>): LookUp<T> => ({
  prepare,
  async find() {
    const found = await find();
    if (found === undefined) throw cannotTell();
    return found;
  },
});

const maxPages = 10;

/**
 * Fetches all pages of a list. The service guarantees no order, so a new row can be on any page.
 */
export async function fetchAllRows<Row>({
  load,
  idOf,
  size,
}: PagedQueryDefinition<Row>): Promise<Row[]> {
  const rows = new Map<string, Row>();
  let total: number | undefined;
  for (let page = 0; page < maxPages; page++) {
    const { result, totalAmount } = await load(page);
    // Later pages may lack the total.
    total = totalAmount ?? total;
    result.forEach((row) => rows.set(String(idOf(row)), row));
    const complete = total === undefined ? result.length < size : rows.size >= total;
    if (complete) return [...rows.values()];
    if (result.length === 0) break;
  }
  throw cannotTell();
}
