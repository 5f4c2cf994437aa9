/** Starts the app with fast refresh, and the stand-in, for one market: `MARKET=KR npm start`. */
import { createSocket } from 'node:dgram';
import { once } from 'node:events';
import { createServer } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';

import { ownMarket, pageConfigFor } from '../build.config.js';
import { openPage, start } from './run.mjs';
import { installPackages } from './setup.mjs';

installPackages();

const market = ownMarket();
const port = await freePort(Number(process.env.PORT ?? 4100));
const appPort = await freePort(8081);
const address = await ownAddress();
const apiUrl = (host) => `http://${host}:${port}/api/`;

const service = start('tsx watch --clear-screen=false backend/server.ts --without-app', {
  env: { MARKET: market, PORT: port, HOST: '0.0.0.0' },
  stdio: ['ignore', 'inherit', 'inherit'],
});
const app = start(`expo start --port ${appPort}`, {
  env: {
    MARKET: market,
    // Phones reach this machine by its local IP address, and the browser by `localhost`.
    DEV_API_URL: apiUrl(address),
    REACT_NATIVE_PACKAGER_HOSTNAME: address,
    EXPO_PUBLIC_BUILD_CONFIG: JSON.stringify(pageConfigFor(market, apiUrl('localhost'))),
  },
});
void showWhenReady(`http://localhost:${appPort}/`);
console.log(`For phones, app and service are open to this machine's network, at ${address}.`);
console.log(`The service listens at http://localhost:${port}/ and prints SMS codes here.`);

app.on('exit', (code) => {
  service.kill();
  process.exit(code ?? 0);
});
// The child processes get SIGINT from the terminal too. Ignore it here and wait for them to exit.
process.on('SIGINT', () => undefined);

async function showWhenReady(page) {
  while (!(await fetch(page, { method: 'HEAD' }).catch(() => false))) await sleep(500);
  console.log(`In the browser: ${page}`);
  openPage(page);
}

/** Returns the first free port, starting at `port`. */
async function freePort(port) {
  const server = createServer().listen(port);
  const free = await Promise.race([
    once(server, 'listening').then(() => true),
    once(server, 'error').then(() => false),
  ]).catch(() => false);
  server.close();
  return free ? port : freePort(port + 1);
}

/** This machine's IP address on the local network. */
async function ownAddress() {
  const socket = createSocket('udp4');
  try {
    // Nothing is sent: connecting a UDP socket only makes the system pick a network interface.
    socket.connect(9, '192.0.2.1');
    await once(socket, 'connect');
    return socket.address().address;
  } catch {
    return 'localhost';
  } finally {
    socket.close();
  }
}
