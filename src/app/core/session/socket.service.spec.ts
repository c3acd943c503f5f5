import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { environment } from '../../../settings/environment';
import { FirstScreenService } from '../common/first-screen.service';
import { UserService } from './user.service';
import { type ReservationCarousel, SocketService } from './socket.service';

type Listener = (message: { success?: boolean; data: ReservationCarousel }) => void;

const { io } = vi.hoisted(() => ({ io: vi.fn() }));
vi.mock('socket.io-client', () => ({ io }));

const member = (_id: string) => ({ _id, name: 'Asha', email: '', phone: '' });

describe('SocketService', () => {
  let channels: {
    userId: string;
    push: Listener;
    breakOff: () => void;
    connect: () => void;
    disconnect: () => void;
  }[];
  let service: SocketService;
  let users: UserService;
  const cards = vi.fn();

  beforeEach(() => {
    channels = [];
    cards.mockClear();
    io.mockReset().mockImplementation((_url: string, { query }: { query: object }) => {
      const listeners: Record<string, Listener & (() => void)> = {};
      const disconnect = vi.fn();
      channels.push({
        userId: Object.keys(query).join(),
        push: (message) => listeners['socket:reservationCarousal']?.(message),
        breakOff: () => listeners['disconnect']?.(),
        connect: () => listeners['connect']?.(),
        disconnect,
      });
      const on = (event: string, listener: Listener & (() => void)) => {
        listeners[event] = listener;
      };
      return { on, once: on, disconnect };
    });
    TestBed.inject(FirstScreenService).reportShown();
    service = TestBed.inject(SocketService);
    service.reservationCards.subscribe(cards);
    users = TestBed.inject(UserService);
  });

  it('hands on the cards pushed to the member, until the sign-in ends', async () => {
    service.initializeSocket();
    users.setUser(member('m1'));
    await vi.waitFor(() => {
      expect(channels).toHaveLength(1);
    });
    const [channel] = channels;
    expect(channel?.userId).toBe('m1');
    const data = { type: 'CAROUSEL' };
    channel?.push({ success: false, data });
    channel?.push({ data });
    expect(cards).not.toHaveBeenCalled();
    channel?.push({ success: true, data });
    expect(cards).toHaveBeenCalledExactlyOnceWith(data);

    const reconnected = vi.fn();
    service.reconnected.subscribe(reconnected);
    channel?.connect();
    expect(service.hasBrokenOff()).toBe(false);
    channel?.breakOff();
    expect(reconnected).not.toHaveBeenCalled();
    channel?.connect();
    expect(reconnected).toHaveBeenCalledOnce();
    expect([service.hasBrokenOff(), service.hasBrokenOff()]).toEqual([true, false]);
    expect(cards).toHaveBeenCalledOnce();

    service.disconnectSocket();
    expect(channel?.disconnect).toHaveBeenCalledTimes(1);
  });

  it('opens nothing for a sign-in that has ended meanwhile', async () => {
    users.setUser(member('m1'));
    service.initializeSocket();
    service.disconnectSocket();
    users.setUser(member('m2'));
    service.initializeSocket();
    await vi.waitFor(() => {
      expect(channels.map(({ userId }) => userId)).toEqual(['m2']);
    });
  });

  it('stays closed in the build that has no channel', async () => {
    const { env } = environment;
    environment.env = 'dev';
    users.setUser(member('m1'));
    service.initializeSocket();
    environment.env = env;
    await new Promise((resolve) => setTimeout(resolve));
    expect(io).not.toHaveBeenCalled();
  });
});
