/*
 * Runs the whole service through clients that each speak for one market, and checks sessions,
 * settings, body checks, photo uploads, injected faults and the serving of the built site. The
 * tests create a fresh service for each scenario or market, so sign-ins and faults don't leak
 * between them. Most requests go to the service in memory; the test of lost responses also opens a
 * real port. The tests of the browser build share one temporary folder, which is filled once and
 * then only read.
 */
import { once } from 'node:events';
import { mkdir, mkdtemp, writeFile } from 'node:fs/promises';
import { type Server } from 'node:http';
import { type AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { serve } from '@hono/node-server';
import sharp from 'sharp';

import { type SettingsReply } from '@/contract/settings';
import { markets } from '@/services/marketTable';

import { createService } from './app';
import { site } from './site';
import { app, clientOf } from './testClient';

test('an account is only accessible with its own, active session', async () => {
  const service = createService();
  const client = clientOf(service, 'KR');
  expect(await client.get('account/13/language/list')).toMatchObject({ status: 401 });
  const { data } = await client.signInAs('customer');
  expect((await client.get(client.own('language/list'))).success).toBe(true);
  // Signed in, but asking for somebody else’s account: 403, unlike the 401 of a request without a
  // session.
  expect(await client.get('account/11/language/list')).toMatchObject({ success: false, code: 403 });

  // The login from KR is handed to a client of AU. It must not count there, so the answer is 401,
  // as if nobody had signed in.
  const elsewhere = clientOf(service, 'AU');
  elsewhere.use(data);
  expect(await elsewhere.get(elsewhere.own('language/list'))).toMatchObject({ status: 401 });

  // The same path that succeeded above has to fail once the session is closed.
  await client.get('account/credential/logout');
  expect(await client.get(client.own('language/list'))).toMatchObject({ status: 401 });
});

test('every market has settings of every type, as JSON text', async () => {
  const types = ['loyalty_setting', 'registration_validation', 'section_aspect_rim', 'case_filed'];
  for (const market of markets) {
    const client = clientOf(createService(), market);
    await client.signInAs('customer');
    for (const type of types) {
      const { data } = await client.get<SettingsReply>(client.own(`setting/details?type=${type}`));
      expect(JSON.parse(data.settings ?? '')).toEqual(expect.any(Object));
    }
    // Plain objects inherit `toString`, so a bare lookup by name would find something for this
    // type. It must be refused like any other unknown type.
    expect((await client.get(client.own('setting/details?type=toString'))).success).toBe(false);
  }
});

test('a body that lacks a field or isn’t JSON is rejected with a message', async () => {
  const client = clientOf(createService(), 'AU');
  // `accessKey` is left out on purpose, and the message has to name it.
  const response = await client.post('account/sms/send', { accessId: 'local', phone: '400000003' });
  expect(response).toMatchObject({ code: 1001, message: 'Expected a text, in accessKey.' });
  expect(await client.post('account/sms/send')).toMatchObject({ success: false, code: 1001 });
});

test('an uploaded photo is shrunk and served with its real type, and other files are rejected', async () => {
  const service = createService();
  const client = clientOf(service, 'AU');
  await client.signInAs('retailer');
  // Sends any bytes under the same file name and declared type, so a difference in the outcome can
  // only come from the content.
  const upload = (bytes: Buffer) => {
    const form = new FormData();
    form.append('file', new Blob([new Uint8Array(bytes)], { type: 'Image/png' }), 'image.jpg');
    form.append('compress', 'true');
    form.append('compressionLevel', '500');
    return client.post<string>(client.own('file/upload?groupType=case'), form);
  };
  // Noise hardly compresses as PNG, which keeps the original large and gives the size comparison
  // below a meaning.
  const noise = { type: 'gaussian' as const, mean: 128, sigma: 60 };
  const large = await sharp({
    create: { width: 1500, height: 1500, channels: 3, background: '#888', noise },
  })
    .png()
    .toBuffer();
  const { data: address } = await upload(large);
  // The upload returns an address, which is requested without the signed-in client. A PNG went in,
  // yet a JPEG is expected back.
  const served = await service.request(address);
  expect(served.headers.get('Content-Type')).toBe('image/jpeg');
  expect((await served.arrayBuffer()).byteLength).toBeLessThan(large.length / 2);
  expect((await upload(Buffer.from('<script>alert(1)</script>'))).success).toBe(false);
});

test('an injected fault affects the given number of requests', async () => {
  const service = createService();
  const client = clientOf(service, 'AU');
  await client.signInAs('customer');
  const fault = { path: 'language/list', times: 2, reply: { code: 7, success: false } };
  await service.request('http://au.localhost/local/faults', {
    method: 'POST',
    body: JSON.stringify(fault),
  });
  const codes = [];
  // Each request is awaited before the next, so the order of the codes is certain: the fault
  // answers the first two with 7, and the third gets the real reply, 0.
  for (let i = 0; i < 3; i += 1) codes.push((await client.get(client.own('language/list'))).code);
  expect(codes).toEqual([7, 7, 0]);
});

test.each(['inside a test', 'on a port'])(
  'a request is handled if only its response is lost, %s',
  async (where) => {
    const service = createService();
    // Port 0 lets the system pick a free one. The option keeps the server from replacing the
    // global Request and Response, which other tests in this process use too.
    const server = serve({ fetch: service.fetch, port: 0, overrideGlobalObjects: false }) as Server;
    // The address, and with it the port, is known only once the server listens.
    await once(server, 'listening');
    const host = `http://localhost:${(server.address() as AddressInfo).port}`;
    const send = where === 'on a port' ? fetch : service.request;
    const post = async (path: string, body: object) =>
      (await send(`${host}/${path}`, { method: 'POST', body: JSON.stringify(body) })).json();

    const arrived = [];
    try {
      // The lost request has to go first. Both rounds use the same phone number, so a code left by
      // the round that loses the reply could be mistaken for one of the other round.
      for (const lose of ['request', 'reply']) {
        await post('local/faults', { path: 'sms/send', lose });
        const sending = post('api/account/sms/send', { ...app, phone: '400000003' });
        // The sender sees the same TypeError in both rounds. Only the lookup of the SMS code
        // afterwards tells whether the request was handled.
        await expect(sending).rejects.toMatchObject({ name: 'TypeError' });
        arrived.push((await send(`${host}/local/sms?phone=400000003`)).ok);
      }
    } finally {
      // Connections that are still open would delay the closing, so they are dropped first. This
      // happens in `finally`, because a failed expectation would otherwise leave the port open.
      server.closeAllConnections();
      server.close();
    }
    expect(arrived).toEqual([false, true]);
  },
);

describe('the browser build', () => {
  const script = `_expo/static/js/web/entry-${'a'.repeat(32)}.js`;
  let build: string;

  beforeAll(async () => {
    // The build lies one level below the temporary folder, which leaves room for `secret.txt`
    // right outside the folder that is served.
    const folder = await mkdtemp(join(tmpdir(), 'site-'));
    build = join(folder, 'dist');
    await mkdir(join(build, '_expo/static/js/web'), { recursive: true });
    await writeFile(join(folder, 'secret.txt'), 'secret');
    await writeFile(join(build, 'index.html'), '<html><head></head><body></body></html>');
    await writeFile(join(build, script), 'run()'.repeat(1000));
  });

  test('injects the market’s config into the page, escaped and without secrets', async () => {
    const environment = {
      API_URL: 'https://x/</script><b>',
      BARCODE_GATEWAY_URL: 'https://g',
      BARCODE_GATEWAY_PASSWORD: 'hidden',
    };
    // The other variables are kept. The environment is restored before the expectations, so a
    // failing one can’t pass these values on to later tests.
    jest.replaceProperty(process, 'env', { ...process.env, ...environment });
    const page = await site(build).request('http://kr.localhost:4100/some/page');
    jest.restoreAllMocks();
    const html = await page.text();
    expect(html).toContain('<head><script>globalThis.__BUILD_CONFIG__={"country":"KR"');
    // The page itself has no script, so the one closing tag is that of the injected config. A
    // second would mean that the tag inside API_URL had ended the script early.
    expect(html.match(/<\/script>/g)).toHaveLength(1);
    expect(html).not.toContain('hidden');
    expect(page.headers.get('Cache-Control')).toBe('no-store');
  });

  test('serves its files compressed and immutable, and none from outside its folder', async () => {
    const headers = { 'Accept-Encoding': 'gzip, br' };
    const file = await site(build).request(`http://au.localhost/${script}`, { headers });
    expect(file.headers.get('Content-Encoding')).toBe('br');
    expect(file.headers.get('Cache-Control')).toContain('immutable');
    // In the first path the encoded slash survives URL parsing, so the server itself must refuse
    // to leave its folder. In the second the parser already resolves the encoded dots, which
    // leaves `/secret.txt`. A missing script gets a 404 too, whereas `/some/page` above gets the
    // page.
    for (const path of ['..%2fsecret.txt', '%2e%2e/secret.txt', 'missing.js']) {
      expect((await site(build).request(`http://au.localhost/${path}`)).status).toBe(404);
    }
  });
});
