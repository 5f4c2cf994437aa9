import {
  anything,
  flag,
  number,
  optional,
  ParseError,
  type Reader,
  readOrNothing,
  record,
  text,
} from '@/contract/read';
import { filePart } from '@/platform/files';
import { uncached } from '@/platform/httpCache';

import { config, market } from './markets';
import { currentScreen } from './navigation';
import { RequestError } from './requestError';
import {
  accountId,
  createUserStore,
  credentials,
  currentUserKey,
  login,
  onUserChange,
  ownAccountId,
  storeAccountId,
} from './session';
import { accessDenied, sessionExpired } from './sessionEnd';
import { aMinute, withTimeout } from './timeout';

type PathValue = string | number | boolean | null | undefined;

/** A template tag that builds a request path and URL-encodes every value. */
export const path = (texts: TemplateStringsArray, ...values: PathValue[]) =>
  String.raw({ raw: texts }, ...values.map((value) => encodeURIComponent(value ?? '')));

/** Like `path`, with the prefix `account/{accountId}/` that most requests have. */
export const inAccount = (texts: TemplateStringsArray, ...values: PathValue[]) =>
  path`account/${accountId()}/` + path(texts, ...values);

/** Like `inAccount`, but with the store's account, which may differ from an employee's. */
export const inStoreAccount = (texts: TemplateStringsArray, ...values: PathValue[]) =>
  path`account/${storeAccountId()}/` + path(texts, ...values);

/** Like `inAccount`, but with the account id from the customer's or the retailer's record. */
export const inOwnAccount = (texts: TemplateStringsArray, ...values: PathValue[]) =>
  path`account/${ownAccountId()}/` + path(texts, ...values);

/** Builds a query string, without the "?". Undefined values are left out. */
export const search = (values: Record<string, PathValue>) =>
  Object.entries(values)
    .flatMap(([name, value]) => (value === undefined ? [] : path`${name}=${value}`))
    .join('&');

interface Options {
  /**
   * The response field that signals success. By default neither `success` nor `code` may report an
   * error. A `bare` response has no envelope.
   */
  successField?: 'success' | 'code' | 'bare';
  /** Defaults to one minute. */
  timeoutMs?: number;
  /** Suppresses the "session expired" alert, for a caller that expects the session to be over. */
  expectsSessionEnd?: boolean;
  /** Keeps the response for the next request to the same path, such as the next page's. */
  reuseResponse?: boolean;
}

/** Returns the response's data, parsed by `reader`, or throws a `RequestError`. So does `post`. */
export const get = <T>(address: string, reader: Reader<T>, options?: Options) =>
  fetchRequest(address, { method: 'GET', headers: jsonHeaders() }, reader, options);

export const post = <T>(
  address: string,
  body: object | undefined,
  reader: Reader<T>,
  options?: Options,
) =>
  fetchRequest(
    address,
    { method: 'POST', headers: jsonHeaders(), body: body && JSON.stringify(body) },
    reader,
    options,
  );

/** Uploads a local image. Uploads are slow, so they are aborted when the user signs out. */
export async function uploadImage<T>(
  address: string,
  file: { uri: string; name?: string },
  reader: Reader<T>,
): Promise<T> {
  const body = new FormData();
  try {
    await filePart(body, 'file', file.uri, file.name?.toLowerCase() ?? 'image.jpg');
  } catch (cause) {
    throw new RequestError('malformed', { cause });
  }
  body.append('compress', 'true');
  body.append('compressionLevel', '500');
  const controller = new AbortController();
  const unsubscribe = onUserChange(() => controller.abort());
  const init = { method: 'POST', headers: sessionHeaders(), body, signal: controller.signal };
  return fetchRequest(address, init, reader, {
    successField: 'code',
    timeoutMs: 3 * aMinute,
  }).finally(unsubscribe);
}

/** Fetches JSON with a timeout, because `fetch` on some devices would wait forever. */
export async function fetchJson(url: string, init: RequestInit, timeoutMs = aMinute) {
  const fetchAndParse = async (): Promise<unknown> => {
    // No HTTP client caches the response to a POST.
    const request = init.method === 'POST' ? init : uncached(init);
    const response = await fetch(url, request).catch((cause: unknown) => {
      throw new RequestError('network', { cause });
    });
    return response.json().catch((cause: unknown) => {
      // Anything but a syntax error means that the connection broke while the body was being read.
      throw new RequestError(Object(cause).name === 'SyntaxError' ? 'malformed' : 'network', {
        cause,
      });
    });
  };
  return withTimeout(fetchAndParse(), timeoutMs);
}

const envelope = record({
  code: optional(number),
  success: optional(flag),
  data: anything,
  message: optional(text),
  status: optional(number),
});

async function fetchRequest<T>(
  address: string,
  init: RequestInit,
  reader: Reader<T>,
  { successField, timeoutMs, expectsSessionEnd, reuseResponse }: Options = {},
): Promise<T> {
  const token = login()?.token;
  const screenAtStart = currentScreen();
  const user = currentUserKey();
  const pending =
    (!reuseResponse && takeReusable(address)) ||
    fetchJson(config().apiUrl + address, init, timeoutMs);
  const response = await pending.finally(() => {
    // The user has signed out meanwhile. Their data must not be stored or shown to the next user.
    if (token && user !== currentUserKey())
      throw new RequestError('refused', { sessionEnded: true });
  });
  const {
    code,
    success,
    data,
    message: serverMessage,
    status,
  } = readOrNothing(envelope, response) ?? {};

  const denied = code === 403 && screenAtStart === currentScreen();
  // Pages that are still open during a sign-out make requests without a token. That is no expiry.
  const expired = status === 401 && token !== undefined;
  // A late rejection of an earlier session's token must not end the current session.
  if (token === login()?.token) {
    if (expired && !expectsSessionEnd) sessionExpired(token);
    if (denied) await accessDenied(token);
  }

  const signals = { success, code: code === undefined ? undefined : code === 0 };
  const verdicts =
    successField === 'success' || successField === 'code'
      ? [signals[successField]]
      : [signals.success, signals.code];
  // If the deciding field is missing, the other field can signal an error, but not success.
  const otherFieldRejects = !verdicts.includes(true) && Object.values(signals).includes(false);
  const refused = verdicts.includes(false) || otherFieldRejects;
  if (refused || status === 401) {
    throw new RequestError('refused', {
      code,
      serverMessage,
      data,
      sessionEnded: expired || denied,
    });
  }
  if (successField === 'bare' ? response === null : !verdicts.includes(true))
    throw new RequestError('malformed');
  if (reuseResponse) reusable.setState({ address, response, until: Date.now() + 5000 });
  try {
    return reader(successField === 'bare' ? response : data, 'lenient');
  } catch (cause) {
    throw cause instanceof ParseError ? new RequestError('malformed', { cause }) : cause;
  }
}

const reusable = createUserStore<{ address: string; response: unknown; until: number }>();

/** Returns the response that `reuseResponse` has kept: only once, and only until it expires. */
function takeReusable(address: string): Promise<unknown> | undefined {
  const { address: reusableAddress, response, until = 0 } = reusable.getState();
  if (reusableAddress !== address) return undefined;
  reusable.setState({}, true);
  return Date.now() < until ? Promise.resolve(response) : undefined;
}

function sessionHeaders(): Record<string, string> {
  const session = credentials();
  return {
    ...(session?.account?.id !== undefined && { AccountId: String(session.account.id) }),
    ...(session?.token && { Authorization: session.token }),
  };
}

const jsonHeaders = () => ({
  'Content-type': 'application/json;',
  accept: '*/*',
  'app-ver': config().appVersion,
  language: config().language || market().locale,
  ...sessionHeaders(),
});
