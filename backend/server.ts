import { join } from 'node:path';

import { serve } from '@hono/node-server';

import { markets } from '@/services/marketTable';

import { createService } from './app';
import { site } from './site';

const port = Number(process.env.PORT ?? 4100);
// Anyone who can reach the stand-in can read its SMS codes, so it is local unless HOST is set.
const hostname = process.env.HOST ?? '127.0.0.1';

// `npm start` serves the app itself, with fast refresh.
const servesApp = !process.argv.includes('--without-app');

const service = createService({
  onSmsCode: ({ market, phone, code }) => console.log(`SMS code for ${phone} (${market}): ${code}`),
});
if (servesApp) service.route('/', site(process.env.DIST ?? join(__dirname, '..', 'dist')));

const server = serve({ fetch: service.fetch, hostname, port }, () => {
  if (!servesApp) return;
  const addresses = markets.map((market) => `http://${market.toLowerCase()}.localhost:${port}/`);
  console.log(`The app, for every market:\n  ${addresses.join('\n  ')}`);
});

server.on('error', (error: NodeJS.ErrnoException) => {
  if (error.code !== 'EADDRINUSE') throw error;
  console.error(`Port ${port} is taken. PORT chooses another.`);
  process.exit(1);
});
