import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom, of } from 'rxjs';

import { AnalyticsService } from '../analytics/analytics.service';
import { apiInterceptor } from '../api/api-interceptor';
import { AuthTokenService } from '../api/auth-token.service';
import { ZohoSalesIQService } from '../chat/zoho-sales-iq.service';
import { UtilsService } from '../common/utils.service';
import { ErrorTrackingService } from '../errors/error-tracking.service';
import { ErrorService } from '../errors/error.service';
import type { SelectedLocation } from '../location/location.model';
import { SelectedLocationService } from '../location/selected-location.service';
import { SocketService } from './socket.service';
import { UserActionService } from '../updates/user-action.service';
import { AppStateService } from './app-state.service';
import { AuthService } from './auth.service';
import { OPEN_SIGN_IN } from './open-sign-in';
import { type AuthSession, LoginAction } from './session.model';
import { UserService } from './user.service';

const user = { _id: 'u1', name: 'Asha Rao', email: 'asha@example.com', phone: '9845010001' };
const session: AuthSession = {
  appAuthToken: 'token-1',
  isAnonymous: false,
  isIndividualWalletActivated: true,
  activeAccounts: ['INDIVIDUAL'],
  defaultAccount: 'INDIVIDUAL',
  user,
};
const guest: AuthSession = { ...session, isAnonymous: true, user: undefined };
const pune: SelectedLocation = { _id: 'p', slug: 'pune', name: 'Pune' };

describe('AuthService', () => {
  const steps: string[] = [];
  const note =
    (name: string) =>
    (target?: unknown): Promise<void> => {
      steps.push(typeof target === 'string' ? `${name} ${target}` : name);
      return Promise.resolve();
    };
  const pages = {
    pop: () => note('back')().then(() => true),
    navigateRoot: note('root'),
  };
  const analytics = {
    setGenericProperties: vi.fn(),
    track: note('tracked guest'),
    trackLoginSuccess: note('tracked login'),
    trackAutoLoginSuccess: note('tracked start'),
    trackUserLogout: note('tracked logout'),
  };
  const chats = { endAllChats: note('end chats') };
  const socket = { initializeSocket: vi.fn(), disconnectSocket: vi.fn() };
  let location: SelectedLocation | null;
  let auth: AuthService;
  let server: HttpTestingController;

  beforeEach(() => {
    steps.length = 0;
    location = pune;
    socket.initializeSocket.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([apiInterceptor])),
        provideHttpClientTesting(),
        { provide: OPEN_SIGN_IN, useValue: note('ask for sign-in') },
        { provide: NavController, useValue: pages },
        { provide: AnalyticsService, useValue: analytics },
        { provide: ErrorTrackingService, useValue: { trackAPIError: vi.fn() } },
        { provide: SocketService, useValue: socket },
        { provide: ZohoSalesIQService, useValue: chats },
        { provide: UserActionService, useValue: { checkAndShowNormalUpdatePopup: vi.fn() } },
        {
          provide: SelectedLocationService,
          useValue: { getSelectedLocationWithInitializationFallback: () => of(location) },
        },
      ],
    });
    vi.spyOn(TestBed.inject(UtilsService), 'closeModalDialog').mockImplementation(
      note('close modal'),
    );
    vi.spyOn(TestBed.inject(ErrorService), 'handleError').mockImplementation(() => {
      throw new Error('told');
    });
    // Without a token, the app would not send most calls.
    TestBed.inject(AuthTokenService).setAuthTokenInStorageAndMemory('stored');
    auth = TestBed.inject(AuthService);
    server = TestBed.inject(HttpTestingController);
  });

  afterEach(() => {
    vi.restoreAllMocks();
  });

  const call = (path: string) => server.expectOne(({ url }) => url.endsWith(path));
  const isStarted = () => TestBed.inject(AppStateService).getIsAppSessionInitialized();

  it.each<[LoginAction, SelectedLocation | null, string, boolean, string, string]>([
    [LoginAction.UnauthorizedAction, pune, 'close modal', false, 'in a modal', 'closes the modal'],
    [
      LoginAction.UnauthorizedNavigation,
      pune,
      'back',
      false,
      'on a separate page',
      'goes back to the previous page',
    ],
    [
      LoginAction.LogoutAction,
      pune,
      'root /tabs/feed',
      true,
      'that follows a sign-out',
      'opens Home',
    ],
    [
      LoginAction.LogoutAction,
      null,
      'root /select-city',
      false,
      'that follows a sign-out',
      'asks for a city if no city is selected',
    ],
  ])('after a sign-in $4, $5', async (action, place, step, started) => {
    location = place;
    auth.setLoginAction(action);
    await auth.postLoginSuccess(session);
    expect(steps).toEqual(['tracked login', step]);
    const seen: boolean[] = [];
    isStarted().subscribe((value) => seen.push(value));
    expect(seen).toEqual([started]);
  });

  it.each([
    ['stays on the page if the member is the same as before', user, ['close modal']],
    [
      'opens Home if the member is not the same as before',
      { ...user, _id: 'u2' },
      ['end chats', 'close modal', 'root /tabs/feed'],
    ],
  ])('after a new sign-in in a modal, %s', async (_who, next, way) => {
    await auth.postLoginSuccess(session);
    steps.length = 0;
    auth.setLoginAction(LoginAction.UnauthorizedAction);
    await auth.postLoginSuccess({ ...session, user: next });
    expect(steps).toEqual(['tracked login', ...way]);
  });

  it('after a sign-in, opens Home if there is no previous page', async () => {
    vi.spyOn(pages, 'pop').mockResolvedValue(false);
    auth.setLoginAction(LoginAction.UnauthorizedNavigation);
    await auth.postLoginSuccess(session);
    expect(steps).toEqual(['tracked login', 'root /tabs/feed']);
  });

  it('when the server ends the session, opens the sign-in page, even if another page is just opening', async () => {
    const router = TestBed.inject(Router);
    router.resetConfig([{ path: '**', children: [] }]);
    vi.spyOn(pages, 'navigateRoot').mockImplementation((url) => {
      void note('root')(url);
      return router.navigateByUrl(String(url)).then(() => undefined);
    });
    const other = router.navigateByUrl('/tabs/feed');
    auth.postLogoutSuccess(false);
    await other;
    await vi.waitFor(() => {
      expect(router.url).toBe('/auth/login');
    });
    expect(steps).toEqual(['end chats', 'tracked logout', 'root /auth/login']);
  });

  it("signs the member in even if the phone's storage fails", async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    vi.spyOn(Storage.prototype, 'removeItem').mockImplementationOnce(() => {
      throw new Error('full');
    });
    let known: unknown;
    vi.spyOn(pages, 'navigateRoot').mockImplementation(() => {
      known = TestBed.inject(UserService).getUserValue();
      return Promise.resolve();
    });
    await auth.postLoginSuccess(session);
    expect(known).toEqual(user);
    expect(socket.initializeSocket).toHaveBeenCalledTimes(1);
  });

  it('uses the old token if the reply to a new sign-in contains no token', async () => {
    const tokens = TestBed.inject(AuthTokenService);
    await auth.postLoginSuccess(session);
    await auth.postLoginSuccess({ ...guest, appAuthToken: undefined });
    const seen: unknown[] = [];
    tokens.getAuthToken().subscribe((token) => seen.push(token));
    await vi.waitFor(() => {
      expect(seen.at(-1)).toBe('token-1');
    });
    expect(socket.initializeSocket).toHaveBeenCalledTimes(1);
  });

  it.each([
    ['uses the new token if the guest has not signed in', guest, 'token-2'],
    ["uses the member's token if the guest signs in during the call", session, 'token-1'],
  ])('when the app renews a guest session, %s', async (_who, current, token) => {
    const renewed = firstValueFrom(auth.renewGuestSession());
    await auth.postLoginSuccess(current);
    call('/auth/app/v2/anonymous').flush({
      success: true,
      data: { ...guest, appAuthToken: 'token-2' },
    });
    expect(await renewed).toBe(token);
    expect(TestBed.inject(AuthTokenService).isCurrent(token)).toBe(true);
  });

  it.each([
    ['continues a valid session', 200, { success: true, data: session }, true],
    ['does not continue a session that the server refuses', 200, { success: false }, false],
    ['does not continue an expired session (401)', 401, 'Expired', false],
    ['does not continue the session of a blocked member (403)', 403, null, false],
  ])('at start-up, %s', async (_what, status, body, isValid) => {
    auth.setLoginAction(LoginAction.UnauthorizedNavigation);
    const check = auth.isValidUser();
    call('/auth/app/v2/').flush(body, { status, statusText: 'any' });
    expect(await check).toBe(isValid);
    expect(steps).toEqual(isValid ? ['tracked start', 'root /tabs/feed'] : []);
  });

  it.each<[number, string | null, object, string]>([
    [0, null, { status: 0 }, 'the connection is lost'],
    [500, null, { message: 'CUSTOM_ERROR' }, 'the server has an error'],
    [403, '<h1>Too many calls</h1>', { message: 'CUSTOM_ERROR' }, 'a gateway refuses the call'],
  ])(
    'the session check at start-up fails with an error, and the session does not end, if $3',
    async (status, body, failure) => {
      const check = expect(auth.isValidUser()).rejects.toMatchObject(failure);
      const request = call('/auth/app/v2/');
      if (status) {
        request.flush(body, { status, statusText: 'any' });
      } else {
        request.error(new ProgressEvent('error'));
      }
      await check;
    },
  );

  it('ends the session when a blocked member signs out (403), and does not ask for a sign-in', async () => {
    await auth.postLoginSuccess(session);
    const seen: unknown[] = [];
    auth.logout().subscribe({ complete: () => seen.push('told') });
    call('/auth/app/v2/logout').flush(null, { status: 403, statusText: 'any' });
    expect([TestBed.inject(UserService).getUserValue(), seen]).toEqual([null, ['told']]);
    expect(steps).not.toContain('ask for sign-in');
  });

  it('does not end the session if the sign-out call gets lost', async () => {
    await auth.postLoginSuccess(session);
    steps.length = 0;
    const seen: unknown[] = [];
    const users = TestBed.inject(UserService);
    auth.logout().subscribe({ error: () => seen.push('failed') });
    call('/auth/app/v2/logout').error(new ProgressEvent('error'));
    expect(users.getUserValue()).toEqual(user);

    auth.logout().subscribe(() => seen.push(users.getUserValue()));
    call('/auth/app/v2/logout').flush({ success: true });
    expect(seen).toEqual(['failed', null]);
    await vi.waitFor(() => {
      TestBed.tick();
      expect(steps).toEqual(['end chats', 'tracked logout', 'root /auth/login']);
    });
  });
});
