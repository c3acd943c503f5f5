import type { Server as HttpServer } from 'node:http';
import { Server, type Socket } from 'socket.io';

import { sessionOf } from '../members/sessions';

const CARD_EVENT = 'socket:reservationCarousal';

type Handshake = Socket['handshake'];

let channel: Server | undefined;

/** Opens the channel that sends booking cards to members. Refuses an app whose token and member id do not match. */
export function openChannel(server: HttpServer): void {
  channel = new Server(server, { cors: { origin: true } });
  channel.use(({ handshake }, next) => {
    const memberId = listenerOf(handshake);
    next(memberId && memberId in handshake.query ? undefined : new Error('Not your channel'));
  });
  channel.on('connection', (socket) => {
    void socket.join(listenerOf(socket.handshake) ?? []);
  });
}

function listenerOf({ auth }: Handshake): string | undefined {
  return sessionOf(auth['token'] as string | undefined)?.member?.user._id;
}

/** Sends a card for the home feed to a member whose app is open. */
export function pushCard(memberId: string, card: unknown, success = true): void {
  channel?.to(memberId).emit(CARD_EVENT, { success, data: card });
}
