import { join } from 'node:path';

import { serve } from '@hono/node-server';

import { markets } from '@/services/marketTable';

import { createService } from './app';
import { site } from './site';

const port = Number(process.env.PORT ?? 4100);

const service = createService();
service.route('/', site(process.env.DIST ?? join(__dirname, '..', 'dist')));

const server = serve({ fetch: service.fetch, port }, () => {
  const addresses = markets.map((market) => `http://${market.toLowerCase()}.localhost:${port}/`);
  console.log(`The service answers for every market:\n  ${addresses.join('\n  ')}`);
});

server.on('error', (fault: NodeJS.ErrnoException) => {
  if (fault.code !== 'EADDRINUSE') throw fault;
  console.error(`Port ${port} is taken. PORT chooses another.`);
  process.exit(1);
});
