import type { Server as HttpServer } from 'node:http';
import { Server } from 'socket.io';

const CARD_EVENT = 'socket:reservationCarousal';

let channel: Server | undefined;

/** Members listen here for new reservation cards; each names itself by a bare id in the query. */
export function openChannel(server: HttpServer): void {
  channel = new Server(server, { cors: { origin: true } });
  channel.on('connection', (socket) => {
    void socket.join(Object.keys(socket.handshake.query));
  });
}

/** Shows a card on the member's home feed at once. */
export function pushCard(memberId: string, card: unknown, success = true): void {
  channel?.to(memberId).emit(CARD_EVENT, { success, data: card });
}
