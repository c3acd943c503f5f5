import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom, of, throwError } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { StorageService } from '../device/storage.service';
import { ErrorTrackingService } from '../errors/error-tracking.service';
import { AppStateService } from '../session/app-state.service';
import { AuthService } from '../session/auth.service';
import { LoginAction } from '../session/session.model';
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
    postLogoutSuccess: vi.fn(),
    removeDataAndCloseProcesses: vi.fn(),
    setLoginAction: vi.fn(),
  };
  const pages = { navigateRoot: vi.fn() };
  const wallet = { updateWalletInfo: vi.fn(() => of(true)) };
  let server: HttpTestingController;

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([apiInterceptor])),
        provideHttpClientTesting(),
        { provide: AuthService, useValue: auth },
        { provide: NavController, useValue: pages },
        { provide: WalletService, useValue: wallet },
        { provide: ErrorTrackingService, useValue: { trackAPIError: vi.fn() } },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    TestBed.inject(AuthTokenService).setAuthTokenInStorageAndMemory('secret');
  });

  function call(interceptorMetadata: InterceptorMetadata = {}, params = { page: 2 }) {
    return firstValueFrom(
      TestBed.inject(HttpClient).get('/any', {
        params: new InterceptorHttpParams({ params, interceptorMetadata }),
      }),
    );
  }

  it('stamps each call, and keeps its options out of the address', () => {
    void call({ pass403Callback: true });
    const { request } = server.expectOne('/any?page=2');
    expect(request.headers.get('Accept')).toMatch(/^application\/vnd\.ovra\.v[\d.]+\+json$/);
    expect(request.headers.get('Authorization')).toBe('Bearer secret');
  });

  it('ends an expired session once, and hands the caller a value that says so', async () => {
    const appState = TestBed.inject(AppStateService);
    appState.setIsAppSessionInitialized(true);
    const reply = call();
    server.expectOne('/any?page=2').flush(null, { status: 401, statusText: 'expired' });
    expect(isExpiredSession(await reply)).toBe(true);
    expect(auth.removeDataAndCloseProcesses).toHaveBeenCalledTimes(1);
    expect(auth.setLoginAction).toHaveBeenCalledWith(LoginAction.LogoutAction);
    expect(pages.navigateRoot).toHaveBeenCalledWith('/auth/login');
    expect(await firstValueFrom(appState.getIsAppSessionInitialized())).toBe(false);
  });

  it('leaves a 401 to a caller that wants it', async () => {
    const reply = call({ pass401Callback: true });
    server.expectOne('/any?page=2').flush(null, { status: 401, statusText: 'expired' });
    await expect(reply).rejects.toMatchObject({ status: 401 });
    expect(pages.navigateRoot).not.toHaveBeenCalled();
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
    TestBed.inject(AuthTokenService).removeAuthTokenFromStorageAndMemory();
    await expect(call()).rejects.toMatchObject({ status: 401 });
    server.expectNone('/any?page=2');
    expect(auth.postLogoutSuccess).toHaveBeenCalledWith(false);
    void call({ passNoToken: true });
    await vi.waitFor(() => {
      expect(server.match('/any?page=2')).toHaveLength(1);
    });
  });

  it('goes on as a guest on a phone that cannot read its token', () => {
    TestBed.inject(AuthTokenService).removeAuthTokenFromStorageAndMemory();
    vi.spyOn(TestBed.inject(StorageService), 'getItem').mockReturnValue(
      throwError(() => new Error('locked')),
    );
    void call({ passNoToken: true });
    const { request } = server.expectOne('/any?page=2');
    expect(request.headers.has('Authorization')).toBe(false);
  });
});
