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

/** Builds a path of the service; every value put into it is encoded. */
export const path = (texts: TemplateStringsArray, ...values: PathValue[]) =>
  String.raw({ raw: texts }, ...values.map((value) => encodeURIComponent(value ?? '')));

/** The same below `account/{accountId}/`, where most requests stand. */
export const inAccount = (texts: TemplateStringsArray, ...values: PathValue[]) =>
  path`account/${accountId()}/` + path(texts, ...values);

/** The same below the account of the store, which an employee's own need not be. */
export const inStoreAccount = (texts: TemplateStringsArray, ...values: PathValue[]) =>
  path`account/${storeAccountId()}/` + path(texts, ...values);

/** The same below the account in the user's own record: a customer's, or the store's. */
export const inOwnAccount = (texts: TemplateStringsArray, ...values: PathValue[]) =>
  path`account/${ownAccountId()}/` + path(texts, ...values);

/** What follows the "?" of a path, where some of it may be left out: undefined values are. */
export const search = (values: Record<string, PathValue>) =>
  Object.entries(values)
    .flatMap(([name, value]) => (value === undefined ? [] : path`${name}=${value}`))
    .join('&');

interface Options {
  /**
   * What says yes. Usually neither `success` nor `code` may say no; in some replies only one of them
   * counts, and a `bare` one has no envelope.
   */
  successField?: 'success' | 'code' | 'bare';
  /** Milliseconds until the request counts as unanswered; a minute when absent. */
  timeoutMs?: number;
  /** The caller expects the session to be over, so the user isn't told that it has expired. */
  expectsSessionEnd?: boolean;
  /** The reply decides which page opens, and that page asks the same: it gets this one. */
  reuseResponse?: boolean;
}

/** Gives the reply's data as `reader` reads it, or throws a `RequestError`. So do the others. */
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

/** Sends a picture of this device. It takes long, so it is broken off when its user leaves. */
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
  const unwatch = onUserChange(() => controller.abort());
  const init = { method: 'POST', headers: sessionHeaders(), body, signal: controller.signal };
  return fetchRequest(address, init, reader, {
    successField: 'code',
    timeoutMs: 3 * aMinute,
  }).finally(unwatch);
}

/** Not every device gives up by itself on a service that never answers: the user would wait for good. */
export async function fetchJson(url: string, init: RequestInit, timeoutMs = aMinute) {
  const ask = async (): Promise<unknown> => {
    const response = await fetch(url, init).catch((cause: unknown) => {
      throw new RequestError('network', { cause });
    });
    return response.json().catch((cause: unknown) => {
      // Any other fault is a connection that broke under the reply.
      throw new RequestError(Object(cause).name === 'SyntaxError' ? 'malformed' : 'network', {
        cause,
      });
    });
  };
  return withTimeout(ask(), timeoutMs);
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
    // The user has left meanwhile: the caller must not store his reply or show it to the next user.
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
  // Pages that are open while their user signs out still ask, as nobody.
  const expired = status === 401 && token !== undefined;
  // A late refusal of an earlier session's token must not end the present session.
  if (token === login()?.token) {
    if (expired && !expectsSessionEnd) sessionExpired(token);
    if (denied) await accessDenied(token);
  }

  const says = { success, code: code === undefined ? undefined : code === 0 };
  const verdicts =
    successField === 'success' || successField === 'code'
      ? [says[successField]]
      : [says.success, says.code];
  // Where the field that counts is missing, the other one can refuse, but never accept.
  const otherSaysNo = !verdicts.includes(true) && Object.values(says).includes(false);
  const refused = verdicts.includes(false) || otherSaysNo;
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

/** Once, and only while it is new. */
function takeReusable(address: string): Promise<unknown> | undefined {
  const { address: answered, response, until = 0 } = reusable.getState();
  if (answered !== address) return undefined;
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
