import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { io, type Socket } from 'socket.io-client';
import { afterEach, beforeEach, expect, it } from 'vitest';

import { openChannel, pushCard } from './channel';

const ASHA = 'asha.rao';
const KABIR = 'kabir.mehta';
const ofKabir = `member~${KABIR}~test`;

let server: Server;
let socket: Socket | undefined;

beforeEach(() => {
  server = createServer().listen(0);
  openChannel(server);
});

afterEach(() => {
  socket?.disconnect();
  server.close();
});

/** Connects to the channel. Returns 'welcome', or the error if the channel refuses. */
function listen(token: string | undefined, ...ids: string[]): Promise<string> {
  const { port } = server.address() as AddressInfo;
  const query = Object.fromEntries(ids.map((id) => [id, '']));
  const opened = io(`http://localhost:${port}`, { auth: { token }, query, forceNew: true });
  socket = opened;
  return new Promise((resolve) => {
    opened.once('connect', () => {
      resolve('welcome');
    });
    opened.once('connect_error', ({ message }) => {
      resolve(message);
    });
  });
}

it.each([
  ['no token', undefined],
  ['an invented token', 'member~nobody~test'],
  ['the token of a guest', 'guest~test'],
  ['the token of another member', ofKabir],
])('a caller with %s cannot receive the booking cards of a member', async (_, token) => {
  expect(await listen(token, ASHA)).toBe('Not your channel');
});

it("a member receives only their own booking cards, even if they also ask for another member's cards", async () => {
  expect(await listen(ofKabir, ASHA, KABIR)).toBe('welcome');
  const heard = new Promise((resolve) => socket?.once('socket:reservationCarousal', resolve));
  pushCard(ASHA, 'for Asha');
  pushCard(KABIR, 'for Kabir');
  expect(await heard).toEqual({ success: true, data: 'for Kabir' });
});
