import { type Envelope } from '@/contract/envelope';
import { filePart } from '@/platform/files';
import { isWebAddress } from '@/platform/webAddress';

import { config, market } from './markets';
import { currentScreen } from './navigation';
import { login } from './session';
import { accessDenied, sessionExpired } from './sessionEnd';
import { getStoreData, storeData } from './storage';

const aMinute = 60_000;
const anHour = 60 * aMinute;

/** Builds a path of the service; every value put into it is encoded. */
export const path = (texts: TemplateStringsArray, ...values: (string | number | undefined)[]) =>
  String.raw({ raw: texts }, ...values.map((value) => encodeURIComponent(value ?? '')));

export interface GetOptions {
  /** Answer from an earlier reply for an hour, or for so many milliseconds. */
  cache?: boolean | number;
}

/**
 * Asks the service. Resolves with its reply, whatever that says: the caller tests `success` or
 * `code`. Rejects when there is no reply, or none that can be read.
 */
export async function get<T>(address: string, { cache }: GetOptions = {}): Promise<Envelope<T>> {
  const lifetime = cache === true ? anHour : cache || 0;
  const key = lifetime ? cacheKey(address) : '';
  if (key) {
    const kept = await getStoreData<{ data: Envelope<T>; timestamp: number }>(key);
    if (kept && Date.now() - kept.timestamp <= lifetime) return kept.data;
  }
  const reply = await send<Envelope<T>>(address, { method: 'GET', headers: jsonHeaders() });
  if (key && reply.success) void storeData(key, { data: reply, timestamp: Date.now() });
  return reply;
}

/** For the few requests that answer with a bare list instead of an envelope. */
export async function getList<T>(address: string): Promise<T[]> {
  const reply = await send<T[]>(address, { method: 'GET', headers: jsonHeaders() });
  return Array.isArray(reply) ? reply : [];
}

export const post = <T>(address: string, body?: object, patience?: number): Promise<Envelope<T>> =>
  send(
    address,
    { method: 'POST', headers: jsonHeaders(), body: body && JSON.stringify(body) },
    patience,
  );

interface LocalFile {
  uri: string;
  name?: string;
}

/** Sends a picture; `data` of the reply is its address. One that is stored already isn't sent. */
export async function upload<T = string>(
  address: string,
  file: LocalFile,
): Promise<Envelope<T | string>> {
  if (isWebAddress(file.uri)) {
    return { code: 0, success: true, data: file.uri, message: 'success' };
  }
  const body = new FormData();
  await filePart(body, 'file', file.uri, file.name?.toLowerCase() ?? 'image.jpg');
  body.append('compress', 'true');
  body.append('compressionLevel', '500');
  return send(address, { method: 'POST', headers: sessionHeaders(), body }, 3 * aMinute);
}

/** Settles as the task does, or rejects with "timeout"; a late end of the task is dropped. */
export function withTimeout<T>(task: Promise<T>, milliseconds = 30_000): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('timeout')), milliseconds);
    task.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

/** Not every device gives up by itself on a service that never answers: the user would wait for good. */
async function send<T>(address: string, request: RequestInit, patience = aMinute): Promise<T> {
  const token = login()?.token;
  const asker = currentScreen();
  const ask = async () => (await fetch(config().apiUrl + address, request)).json();
  const reply: T & Partial<Envelope> = await withTimeout(ask(), patience);
  if (typeof reply !== 'object' || reply === null) throw new Error('unreadable reply');
  // What an earlier session is told, late, says nothing of the present one.
  if (token === login()?.token) {
    // Pages that are open while their user signs out still ask, as nobody.
    if (reply.status === 401 && token) sessionExpired();
    if (reply.code === 403 && asker === currentScreen()) accessDenied();
  }
  return reply;
}

function sessionHeaders(): Record<string, string> {
  const record = login();
  return {
    ...(record?.account?.id !== undefined && { AccountId: String(record.account.id) }),
    ...(record?.token && { Authorization: record.token }),
  };
}

const jsonHeaders = () => ({
  'Content-type': 'application/json;',
  accept: '*/*',
  'app-ver': config().appVersion,
  language: market().locale,
  ...sessionHeaders(),
});

/** One key for a request however its query is ordered, and another for every session. */
function cacheKey(address: string): string {
  const url = new URL(address, 'http://service');
  url.searchParams.sort();
  const token = login()?.token;
  return `${token ? `${fingerprint(token)}:` : ''}${url.pathname}?${url.searchParams}`;
}

/** A short text that tells tokens apart and doesn't give them away. */
function fingerprint(text: string): string {
  let a = 0xdeadbeef;
  let b = 0x41c6ce57;
  for (const character of text) {
    const code = character.codePointAt(0)!;
    a = Math.imul(a ^ code, 2654435761);
    b = Math.imul(b ^ code, 1597334677);
  }
  return ((b >>> 0).toString(36) + (a >>> 0).toString(36)).padStart(14, '0');
}
