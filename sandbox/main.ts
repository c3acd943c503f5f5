import { serve } from '@hono/node-server';
import type { Server } from 'node:http';

import { openChannel } from './control/channel';
import { CAST } from './members/cast';
import { createServer } from './server';
import { origin, port } from './settings';

// On Windows, "localhost" is another address, which a phone on the cable does not reach.
const listener = serve({ fetch: createServer().fetch, port, hostname: '127.0.0.1' }, () => {
  console.log(`The sandbox plays the server on ${origin}\n`);
  console.log('Sign in with one of these numbers; the code is its last four digits.');
  for (const { member, story } of CAST) {
    const { phone, name } = member().user;
    console.log(`  ${phone}  ${name}: ${story}`);
  }
  console.log('  any other number signs up a new member\n');
});

openChannel(listener as Server);
// Keep idle connections open: if the server closes one just when the app uses it, the call fails.
(listener as Server).keepAliveTimeout = 0;

listener.on('error', (error: NodeJS.ErrnoException) => {
  const taken = `Port ${port} is taken. Is another sandbox running? Choose one with SANDBOX_PORT.`;
  console.error(error.code === 'EADDRINUSE' ? taken : error);
  process.exit(1);
});
