/*
 * Wraps a service in a client that remembers one login. `signIn` requests an SMS code, reads it
 * back from the local route, signs in and stores the login, which `send` then adds to later
 * requests as headers. A test that needs two users signed in at once can make a client for each.
 */
import { type Envelope } from '@/contract/envelope';
import { type LoginRecord } from '@/contract/session';
import { type Market } from '@/services/marketTable';

import { type createService } from './app';
import { type Person, phones } from './shared/users';

type Service = ReturnType<typeof createService>;

export const app = { accessId: 'local', accessKey: 'local' };

/** A test client that calls the stand-in in-process, as the app of one market would. */
export function clientOf(service: Service, market: Market) {
  // The host name selects the market: AU gives au.localhost.
  const host = `http://${market.toLowerCase()}.localhost`;
  let login: LoginRecord | undefined;

  async function send<T>(method: 'GET' | 'POST', path: string, body?: unknown) {
    // A form gets no Content-type here, because the runtime has to add one with the multipart
    // boundary.
    const multipart = body instanceof FormData;
    const response = await service.request(`${host}/api/${path}`, {
      method,
      headers: {
        ...(!multipart && { 'Content-type': 'application/json;' }),
        ...(login && { Authorization: login.token, AccountId: String(login.account?.id) }),
      },
      body: multipart ? body : body === undefined ? undefined : JSON.stringify(body),
    });
    const envelope: Envelope<T> = await response.json();
    return envelope;
  }

  const client = {
    get: <T>(path: string) => send<T>('GET', path),
    post: <T>(path: string, body?: unknown) => send<T>('POST', path, body),
    /** Prefixes a path with the signed-in user's account. */
    own: (path: string) => `account/${login?.account?.id}/${path}`,
    use: (record: LoginRecord) => void (login = record),

    async lastCode(phone: string): Promise<string> {
      const response = await service.request(`${host}/local/sms?phone=${phone}`);
      return (await response.json()).code;
    },
    async codeFor(phone: string) {
      await client.post('account/sms/send', { ...app, phone });
      return client.lastCode(phone);
    },
    // A failed sign-in leaves the earlier login in place. `signInAs` chooses the role by the
    // person's name: 'fleetCustomer' and 'winner' match its pattern and sign in as consumer,
    // 'reader' and 'barredEmployee' as retailer.
    async signIn(role: 'consumer' | 'retailer', phone: string) {
      const code = await client.codeFor(phone);
      const path = `account/credential/${role}/login`;
      const response = await client.post<LoginRecord>(path, { ...app, phone, code });
      if (response.success) client.use(response.data);
      return response;
    },
    /** Signs in as one of the seeded users. */
    signInAs: (who: Person) =>
      client.signIn(/customer|winner/i.test(who) ? 'consumer' : 'retailer', phones[market][who]),
  };
  return client;
}
