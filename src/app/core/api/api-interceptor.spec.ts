import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  HttpTestingController,
  provideHttpClientTesting,
  type TestRequest,
} from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { delay, firstValueFrom, of, throwError } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { StorageService } from '../device/storage.service';
import { ErrorTrackingService } from '../errors/error-tracking.service';
import { AuthService } from '../session/auth.service';
import { OPEN_SIGN_IN } from '../session/open-sign-in';
import type { User } from '../session/session.model';
import { UserService } from '../session/user.service';
import { WalletService } from '../wallet/wallet.service';
import { apiInterceptor } from './api-interceptor';
import { AuthTokenService } from './auth-token.service';
import {
  InterceptorHttpParams,
  type InterceptorMetadata,
  SideEffectType,
} from './interceptor-http-params';
import { isExpiredSession } from './reply';

describe('apiInterceptor', () => {
  const auth = {
    postLogoutSuccess: vi.fn(() => {
      tokens.removeAuthTokenFromStorageAndMemory();
    }),
    renewGuestSession: vi.fn(() => {
      tokens.setAuthTokenInStorageAndMemory('new');
      return of('new').pipe(delay(0));
    }),
  };
  const openSignIn = vi.fn(() => Promise.resolve());
  const wallet = { updateWalletInfo: vi.fn(() => of(true)) };
  const errorTracking = { trackAPIError: vi.fn() };
  let server: HttpTestingController;
  let tokens: AuthTokenService;

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([apiInterceptor])),
        provideHttpClientTesting(),
        { provide: AuthService, useValue: auth },
        { provide: OPEN_SIGN_IN, useValue: openSignIn },
        { provide: WalletService, useValue: wallet },
        { provide: ErrorTrackingService, useValue: errorTracking },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    tokens = TestBed.inject(AuthTokenService);
    tokens.setAuthTokenInStorageAndMemory('secret');
    TestBed.inject(UserService).setIsAnonymous(false);
  });

  function call(interceptorMetadata: InterceptorMetadata = {}, params = { page: 2 }) {
    const reply = firstValueFrom(
      TestBed.inject(HttpClient).get('/any', {
        params: new InterceptorHttpParams({ params, interceptorMetadata }),
      }),
    );
    // If a test leaves this call unanswered, its time limit ends during a later test. Ignore that failure.
    reply.catch(() => undefined);
    return reply;
  }

  it("sends the app version and the token in the headers, and only the caller's parameters in the URL", () => {
    void call({ pass403Callback: true });
    const { request } = server.expectOne('/any?page=2');
    expect(request.headers.get('Accept')).toMatch(/^application\/vnd\.ovra\.v[\d.]+\+json$/);
    expect(request.headers.get('Authorization')).toBe('Bearer secret');
  });

  it('removes null fields and null list entries from a reply', async () => {
    const reply = call();
    const data = {
      members: null,
      workspace: { loc: null, name: 'Green Ink' },
      days: [0, null, ''],
    };
    server.expectOne('/any?page=2').flush({ success: true, data });
    const {
      members = [],
      workspace,
      days,
    } = ((await reply) as { data: Partial<typeof data> }).data;
    expect([members, workspace, days]).toStrictEqual([[], { name: 'Green Ink' }, [0, '']]);
  });

  const refuse = (request: TestRequest, status: number) => {
    request.flush(null, { status, statusText: 'refused' });
  };

  it('ends the session only once if two running calls get a 401', async () => {
    const replies = [call(), call()];
    for (const request of server.match('/any?page=2')) {
      refuse(request, 401);
    }
    expect((await Promise.all(replies)).every(isExpiredSession)).toBe(true);
    await expect(call()).rejects.toSatisfy(isExpiredSession);
    server.expectNone('/any?page=2');
    expect(auth.postLogoutSuccess).toHaveBeenCalledExactlyOnceWith(false);
  });

  it('does not end a new session when a call of the old session gets a 401', async () => {
    const reply = call();
    tokens.setAuthTokenInStorageAndMemory('next');
    refuse(server.expectOne('/any?page=2'), 401);
    await reply;
    expect(auth.postLogoutSuccess).not.toHaveBeenCalled();
  });

  it('if two calls of a guest get a 401, renews the session only once and repeats both calls', async () => {
    TestBed.inject(UserService).setIsAnonymous(true);
    const replies = [call(), call()];
    for (const request of server.match('/any?page=2')) {
      refuse(request, 401);
    }
    const again = await vi.waitFor(() => {
      const requests = server.match('/any?page=2');
      expect(requests).toHaveLength(2);
      return requests;
    });
    for (const request of again) {
      expect(request.request.headers.get('Authorization')).toBe('Bearer new');
      request.flush({ success: true });
    }
    expect(await Promise.all(replies)).toEqual([{ success: true }, { success: true }]);
    expect(auth.renewGuestSession).toHaveBeenCalledTimes(1);
  });

  it.each<[string, InterceptorMetadata, number]>([
    ['opens the sign-in', {}, 1],
    ['does not open the sign-in if the caller handles the 403', { pass403Callback: true }, 0],
    ['does not open the sign-in if the call needs no token', { passNoToken: true }, 0],
  ])('after a 403, %s', async (_case, options, times) => {
    const reply = call(options);
    refuse(server.expectOne('/any?page=2'), 403);
    await expect(reply).rejects.toMatchObject({ status: 403 });
    expect(openSignIn).toHaveBeenCalledTimes(times);
  });

  it("repeats a guest's call only once after the sign-in, even if the server answers 403 again", async () => {
    TestBed.inject(UserService).setIsAnonymous(true);
    openSignIn.mockImplementationOnce(() => {
      TestBed.inject(UserService).setIsAnonymous(false);
      return Promise.resolve();
    });
    const reply = call({ repeatAfterSignIn: true });
    refuse(server.expectOne('/any?page=2'), 403);
    refuse(await vi.waitFor(() => server.expectOne('/any?page=2')), 403);
    await expect(reply).rejects.toMatchObject({ status: 403 });
    expect(openSignIn).toHaveBeenCalledOnce();
  });

  it.each([
    ['is repeated if the same member signs in again', 'asha', 1],
    ['is not repeated if another member signs in', 'kabir', 0],
  ])('after a 403, a call with `repeatAfterSignIn` %s', async (_who, next, times) => {
    const users = TestBed.inject(UserService);
    users.setUser({ _id: 'asha' } as User);
    openSignIn.mockImplementationOnce(() => {
      users.setUser({ _id: next } as User);
      return Promise.resolve();
    });
    void call({ repeatAfterSignIn: true });
    refuse(server.expectOne('/any?page=2'), 403);
    await new Promise((resolve) => setTimeout(resolve));
    expect(server.match('/any?page=2')).toHaveLength(times);
  });

  it('does not end the session after a 401 if the caller handles the 401', async () => {
    const reply = call({ pass401Callback: true });
    refuse(server.expectOne('/any?page=2'), 401);
    await expect(reply).rejects.toMatchObject({ status: 401 });
    expect(auth.postLogoutSuccess).not.toHaveBeenCalled();
  });

  it.each<[string, { needsData?: boolean }, string | object | null, object?]>([
    ['an empty reply', {}, ''],
    ['the sign-in page of a Wi-Fi', {}, '<!doctype html><h1>Sign in</h1>'],
    [
      'the error page of a proxy',
      {},
      '<html>Bad Gateway</html>',
      { status: 502, statusText: 'bad' },
    ],
    ['a successful reply without the needed data', { needsData: true }, { success: true }],
    [
      'a successful reply with an empty object instead of the needed data',
      { needsData: true },
      { success: true, data: {} },
    ],
  ])('treats %s as a lost connection', async (_case, options, body, status) => {
    const reply = call(options);
    server.expectOne('/any?page=2').flush(body, status);
    await expect(reply).rejects.toMatchObject({ status: 0 });
  });

  it('reports the status of a gateway, although the caller gets a lost connection', async () => {
    const reply = call();
    server.expectOne('/any?page=2').flush('<html>', { status: 502, statusText: 'bad' });
    await expect(reply).rejects.toMatchObject({ status: 0 });
    expect(errorTracking.trackAPIError).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ error: expect.objectContaining({ status: 502 }) as unknown }),
    );
  });

  it.each<[string, { needsData?: boolean }, object]>([
    ['a successful reply that has no data if the caller needs none', {}, { success: true }],
    [
      'a refusal that has no data, even if the caller needs data',
      { needsData: true },
      { success: false, reason: 'Sold out' },
    ],
    ['an empty list as data if the caller needs data', { needsData: true }, []],
  ])('accepts %s', async (_case, options, body) => {
    const reply = call(options);
    server.expectOne('/any?page=2').flush(body);
    expect(await reply).toEqual(body);
  });

  it('cancels a call that has no answer after 30 seconds, except the upload of a photo', async () => {
    vi.useFakeTimers();
    const http = TestBed.inject(HttpClient);
    const ended: unknown[] = [];
    for (const [url, body] of Object.entries({ '/text': {}, '/photo': new FormData() })) {
      http.post(url, body).subscribe({
        error: ({ status }: { status: number }) => ended.push([url, status]),
      });
    }
    await vi.advanceTimersByTimeAsync(30_000);
    expect(ended).toEqual([['/text', 0]]);
    expect(server.expectOne('/text').cancelled).toBe(true);
    server.expectOne('/photo').flush({ success: true });
    vi.useRealTimers();
  });

  it('reads the wallet balance again even if the server refuses a call that can change the balance', async () => {
    const reply = call({ sideEffectType: [SideEffectType.WALLET_BALANCE] });
    server.expectOne('/any?page=2').flush({ success: false });
    await reply;
    expect(wallet.updateWalletInfo).toHaveBeenCalledTimes(1);
  });

  it('without a token, sends only calls that need no token', async () => {
    tokens.removeAuthTokenFromStorageAndMemory();
    await expect(call()).rejects.toMatchObject({ status: 401 });
    server.expectNone('/any?page=2');
    void call({ passNoToken: true });
    await vi.waitFor(() => {
      expect(server.match('/any?page=2')).toHaveLength(1);
    });
  });

  it('if the stored token cannot be read, sends only calls that need no token', async () => {
    tokens.removeAuthTokenFromStorageAndMemory();
    vi.spyOn(TestBed.inject(StorageService), 'getItem').mockReturnValue(
      throwError(() => new Error('locked')),
    );
    await expect(call()).rejects.toThrow('locked');
    void call({ passNoToken: true });
    const { request } = await vi.waitFor(() => server.expectOne('/any?page=2'));
    expect(request.headers.has('Authorization')).toBe(false);
  });
});
