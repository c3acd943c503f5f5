import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { environment } from '../../../settings/environment';
import { AuthTokenService } from '../api/auth-token.service';
import { FirstScreenService } from '../speed/first-screen.service';
import { UserService } from './user.service';
import { type ReservationCarousel, SocketService } from './socket.service';

interface Handshake {
  query: object;
  auth: (tell: (proof: object) => void) => void;
}
type Listener = (message: { success?: boolean; data: ReservationCarousel }) => void;

const { io } = vi.hoisted(() => ({ io: vi.fn() }));
vi.mock('socket.io-client', () => ({ io }));

const member = (_id: string) => ({ _id, name: 'Asha', email: '', phone: '' });

describe('SocketService', () => {
  let channels: {
    userId: string;
    push: Listener;
    tell: (event: 'connect' | 'connect_error' | 'disconnect') => void;
    token: () => Promise<unknown>;
    disconnect: () => void;
  }[];
  let service: SocketService;
  let users: UserService;
  const cards = vi.fn();

  beforeEach(() => {
    channels = [];
    cards.mockClear();
    io.mockReset().mockImplementation((_url: string, { query, auth }: Handshake) => {
      const listeners: Record<string, Listener & (() => void)> = {};
      const disconnect = vi.fn();
      channels.push({
        userId: Object.keys(query).join(),
        push: (message) => listeners['socket:reservationCarousal']?.(message),
        tell: (event) => listeners[event]?.(),
        token: () => new Promise(auth),
        disconnect,
      });
      const on = (event: string, listener: Listener & (() => void)) => {
        listeners[event] = listener;
      };
      return { on, disconnect };
    });
    TestBed.inject(FirstScreenService).reportShown();
    service = TestBed.inject(SocketService);
    service.reservationCards.subscribe(cards);
    users = TestBed.inject(UserService);
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it('emits the reservation cards that the server pushes', async () => {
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
    // Null values are removed, as in every answer of the server.
    channel?.push({ success: true, data: { ...data, data: [null, { members: null }] } });
    expect(cards).toHaveBeenLastCalledWith({ ...data, data: [{}] });

    service.disconnectSocket();
    expect(channel?.disconnect).toHaveBeenCalledTimes(1);
  });

  it('emits `reconnected` only once when a broken connection works again', async () => {
    const reconnected = vi.fn();
    service.reconnected.subscribe(reconnected);
    service.initializeSocket();
    users.setUser(member('m1'));
    await vi.waitFor(() => {
      expect(channels).toHaveLength(1);
    });
    const [channel] = channels;
    vi.useFakeTimers();
    for (const failure of ['connect_error', 'disconnect'] as const) {
      reconnected.mockClear();
      expect(service.wasBrokenSinceLastCheck()).toBe(false);
      channel?.tell(failure);
      expect([service.wasBrokenSinceLastCheck(), service.wasBrokenSinceLastCheck()]).toEqual([
        true,
        true,
      ]);
      expect(reconnected).not.toHaveBeenCalled();
      channel?.tell('connect');
      channel?.tell('connect');
      vi.advanceTimersByTime(60_000);
      expect(reconnected).toHaveBeenCalledOnce();
      expect([service.wasBrokenSinceLastCheck(), service.wasBrokenSinceLastCheck()]).toEqual([
        true,
        false,
      ]);
    }
    channel?.tell('disconnect');
    service.disconnectSocket();
    expect(service.wasBrokenSinceLastCheck(), 'to a guest').toBe(false);
  });

  it.each([
    ['after a random time when the server was restarted', true, false, 30_000],
    ['at once when the phone itself was offline', false, false, 0],
    ['at once when the phone has slept', true, true, 0],
  ])('emits `reconnected` %s', async (_, isOnline, wasAsleep, delay) => {
    const reconnected = vi.fn();
    service.reconnected.subscribe(reconnected);
    service.initializeSocket();
    users.setUser(member('m1'));
    await vi.waitFor(() => {
      expect(channels).toHaveLength(1);
    });
    vi.useFakeTimers();
    vi.spyOn(Math, 'random').mockReturnValue(0.5);
    const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
    channels[0]?.tell('disconnect');
    onLine.mockReturnValue(true);
    channels[0]?.tell('connect_error');
    if (wasAsleep) {
      document.dispatchEvent(new Event('visibilitychange'));
      vi.advanceTimersByTime(20_000);
    }
    channels[0]?.tell('connect');
    vi.advanceTimersByTime(Math.max(0, delay - 1));
    expect(reconnected).toHaveBeenCalledTimes(delay ? 0 : 1);
    vi.advanceTimersByTime(1);
    expect(reconnected).toHaveBeenCalledOnce();
  });

  it('uses the latest token for each new connection', async () => {
    const tokens = TestBed.inject(AuthTokenService);
    tokens.setAuthTokenInStorageAndMemory('first');
    users.setUser(member('m1'));
    service.initializeSocket();
    await vi.waitFor(() => {
      expect(channels).toHaveLength(1);
    });
    expect(await channels[0]?.token()).toEqual({ token: 'first' });
    tokens.setAuthTokenInStorageAndMemory('second');
    expect(await channels[0]?.token()).toEqual({ token: 'second' });
  });

  it('opens no connection for a member who has already signed out', async () => {
    users.setUser(member('m1'));
    service.initializeSocket();
    service.disconnectSocket();
    users.setUser(member('m2'));
    service.initializeSocket();
    await vi.waitFor(() => {
      expect(channels.map(({ userId }) => userId)).toEqual(['m2']);
    });
  });

  it('opens no connection in a development build', async () => {
    const { env } = environment;
    environment.env = 'dev';
    users.setUser(member('m1'));
    service.initializeSocket();
    environment.env = env;
    await new Promise((resolve) => setTimeout(resolve));
    expect(io).not.toHaveBeenCalled();
  });
});
