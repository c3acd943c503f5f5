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

describe('the request pipeline', () => {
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
        { provide: ErrorTrackingService, useValue: { trackAPIError: vi.fn() } },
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

  it('stamps each call, and keeps its options out of the address', () => {
    void call({ pass403Callback: true });
    const { request } = server.expectOne('/any?page=2');
    expect(request.headers.get('Accept')).toMatch(/^application\/vnd\.ovra\.v[\d.]+\+json$/);
    expect(request.headers.get('Authorization')).toBe('Bearer secret');
  });

  it('takes null for what is not there', async () => {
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

  it('ends an expired session once, and refuses later calls without a word', async () => {
    const replies = [call(), call()];
    for (const request of server.match('/any?page=2')) {
      refuse(request, 401);
    }
    expect((await Promise.all(replies)).every(isExpiredSession)).toBe(true);
    await expect(call()).rejects.toSatisfy(isExpiredSession);
    server.expectNone('/any?page=2');
    expect(auth.postLogoutSuccess).toHaveBeenCalledExactlyOnceWith(false);
  });

  it('does not end the session that has begun since the call', async () => {
    const reply = call();
    tokens.setAuthTokenInStorageAndMemory('next');
    refuse(server.expectOne('/any?page=2'), 401);
    await reply;
    expect(auth.postLogoutSuccess).not.toHaveBeenCalled();
  });

  it('gives a guest a new session, one for all calls, and sends them again', async () => {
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
    ['that only members may make', {}, 1],
    ['that handles it itself', { pass403Callback: true }, 0],
    ['of signing in itself', { passNoToken: true }, 0],
  ])('offers to sign in after a call %s: %o', async (_case, options, times) => {
    const reply = call(options);
    refuse(server.expectOne('/any?page=2'), 403);
    await expect(reply).rejects.toMatchObject({ status: 403 });
    expect(openSignIn).toHaveBeenCalledTimes(times);
  });

  it('sends what only members may see once more after a sign-in, and never asks a member twice', async () => {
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
    ['the same member', 'asha', 1],
    ['another', 'kabir', 0],
  ])('sends what a member was refused once more for %s who signs in', async (_who, next, times) => {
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

  it('leaves a 401 to a caller that wants it', async () => {
    const reply = call({ pass401Callback: true });
    refuse(server.expectOne('/any?page=2'), 401);
    await expect(reply).rejects.toMatchObject({ status: 401 });
    expect(auth.postLogoutSuccess).not.toHaveBeenCalled();
  });

  it.each<[string, { needsData?: boolean }, string | object | null, object?]>([
    ['nothing', {}, ''],
    ['the page of a Wi-Fi', {}, '<!doctype html><h1>Sign in</h1>'],
    ['the page of a proxy', {}, '<html>Bad Gateway</html>', { status: 502, statusText: 'bad' }],
    ['no data where it needs some', { needsData: true }, { success: true }],
    ['empty data where it needs some', { needsData: true }, { success: true, data: {} }],
  ])('counts %s as a lost connection', async (_case, options, body, status) => {
    const reply = call(options);
    server.expectOne('/any?page=2').flush(body, status);
    await expect(reply).rejects.toMatchObject({ status: 0 });
  });

  it.each<[string, { needsData?: boolean }, object]>([
    ['a save that is done', {}, { success: true }],
    ['a refusal', { needsData: true }, { success: false, reason: 'Sold out' }],
    ['a list without an envelope', { needsData: true }, []],
  ])('hands on %s', async (_case, options, body) => {
    const reply = call(options);
    server.expectOne('/any?page=2').flush(body);
    expect(await reply).toEqual(body);
  });

  it('waits half a minute for an answer, and longer when a photo travels', async () => {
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

  it('refreshes the wallet after any answer of a call that may have changed it', async () => {
    const reply = call({ sideEffectType: [SideEffectType.WALLET_BALANCE] });
    server.expectOne('/any?page=2').flush({ success: false });
    await reply;
    expect(wallet.updateWalletInfo).toHaveBeenCalledTimes(1);
  });

  it('sends nothing without a token, unless the call needs none', async () => {
    tokens.removeAuthTokenFromStorageAndMemory();
    await expect(call()).rejects.toMatchObject({ status: 401 });
    server.expectNone('/any?page=2');
    void call({ passNoToken: true });
    await vi.waitFor(() => {
      expect(server.match('/any?page=2')).toHaveLength(1);
    });
  });

  it('takes a token that cannot be read for none only where none is needed', async () => {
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
