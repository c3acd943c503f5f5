import { HttpClient } from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import {
  catchError,
  filter,
  firstValueFrom,
  type Observable,
  of,
  Subscription,
  switchMap,
  take,
  tap,
  throwError,
} from 'rxjs';

import { AnalyticsService } from '../analytics/analytics.service';
import { SuperPropertyKey } from '../analytics/tracking.model';
import type { ApiResponse } from '../api/api-response.model';
import { apiUrl } from '../api/api-url';
import { AuthTokenService } from '../api/auth-token.service';
import { InterceptorHttpParams } from '../api/interceptor-http-params';
import { dataOf, isGoodReply, replyOf } from '../api/reply';
import { ZohoSalesIQService } from '../chat/zoho-sales-iq.service';
import { leavePage } from '../navigation/leave-once';
import { closeOverlays } from '../overlays/overlays';
import { waitForNavigation } from '../navigation/wait-for-navigation';
import { ScreenBlockService } from '../overlays/screen-block.service';
import { UtilsService } from '../common/utils.service';
import { StorageKeys } from '../constants/storage-keys';
import { StorageService } from '../device/storage.service';
import { ErrorService } from '../errors/error.service';
import { SelectedLocationService } from '../location/selected-location.service';
import { SocketService } from './socket.service';
import { UserActionService } from '../updates/user-action.service';
import { WalletService } from '../wallet/wallet.service';
import { AppStateService } from './app-state.service';
import { sessionCheckUrl } from './session-check-url';
import { type AuthSession, LoginAction } from './session.model';
import { UserService } from './user.service';

/** The record that the sign-up form builds. */
export interface SignupRecord {
  profileType: string;
  profileData: {
    name: string;
    email: string;
    phone: number;
    googleId?: string;
    googleAccessToken?: string;
    imageURL?: string | null;
  };
}

/** The server answers 401 when the session has ended, and 403 when its member is blocked. */
const NO_SESSION: unknown[] = [401, 403];

const withoutToken = {
  params: new InterceptorHttpParams({ interceptorMetadata: { passNoToken: true } }),
};

/** The life of a session, from the check at start-up to signing out. */
@Injectable({ providedIn: 'root' })
export class AuthService {
  private readonly injector = inject(Injector);
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);
  private readonly tokens = inject(AuthTokenService);
  private readonly storage = inject(StorageService);
  private readonly users = inject(UserService);
  private readonly appState = inject(AppStateService);
  private readonly location = inject(SelectedLocationService);
  private readonly wallet = inject(WalletService);
  private readonly socket = inject(SocketService);
  private readonly chats = inject(ZohoSalesIQService);
  private readonly analytics = inject(AnalyticsService);
  private readonly userActions = inject(UserActionService);
  private readonly utils = inject(UtilsService);
  private readonly pages = inject(NavController);
  private readonly screen = inject(ScreenBlockService);

  private loginAction: LoginAction | null = null;
  private signedOut = Subscription.EMPTY;

  setLoginAction(action: LoginAction | null): void {
    this.loginAction = action;
  }

  getLoginAction(): LoginAction | null {
    return this.loginAction;
  }

  /** Returns whether the stored session is still valid. If so, continues it. Throws if the check itself fails. */
  async isValidUser(): Promise<boolean> {
    this.loginAction = null;
    let reply: ApiResponse<AuthSession>;
    try {
      reply = await firstValueFrom(this.validateUser());
    } catch (failure) {
      const status = statusOf(failure);
      // A gateway that limits calls also answers 403, but with a web page. The session is then still valid.
      const isByGateway =
        status === 403 && typeof (failure as { error?: unknown }).error === 'string';
      if (NO_SESSION.includes(status) && !isByGateway) {
        return false;
      }
      // Start-up has one text for a lost connection, and another one for all other failures.
      throw status === 0 ? failure : new Error('CUSTOM_ERROR');
    }
    if (!isGoodReply(reply)) {
      return false;
    }
    await this.postLoginSuccess(reply.data);
    return true;
  }

  validateUser(): Observable<ApiResponse<AuthSession>> {
    return this.http
      .get<ApiResponse<AuthSession>>(sessionCheckUrl, {
        params: new InterceptorHttpParams({
          interceptorMetadata: { pass401Callback: true, pass403Callback: true },
        }),
      })
      .pipe(
        catchError((failure: unknown) => {
          const status = statusOf(failure);
          return status === 0 || NO_SESSION.includes(status)
            ? throwError(() => failure)
            : this.errors.handleError(failure);
        }),
      );
  }

  /**
   * Starts a guest session. If that fails, the old session stays, because it may still be valid. The old token is not
   * sent, because the server refuses every call of a blocked member.
   */
  async guestLogin(): Promise<true> {
    const params = new InterceptorHttpParams({
      interceptorMetadata: { passNoToken: true, withholdToken: true },
    });
    const reply = await firstValueFrom(
      this.http.post<ApiResponse<AuthSession>>(apiUrl`/auth/app/v2/anonymous`, null, { params }),
    );
    if (!isGoodReply(reply)) {
      // Reject without a reason, so that start-up shows its own text.
      return Promise.reject(undefined as unknown as Error);
    }
    this.removeDataAndCloseProcesses();
    await this.postLoginSuccess(reply.data);
    return true;
  }

  /** Starts a new guest session but, unlike `guestLogin`, stays on the page. Emits the token for the next calls. */
  renewGuestSession(): Observable<string | null> {
    const params = new InterceptorHttpParams({
      interceptorMetadata: { passNoToken: true, pass401Callback: true },
    });
    return dataOf(
      this.http.post<ApiResponse<AuthSession>>(apiUrl`/auth/app/v2/anonymous`, null, { params }),
    ).pipe(
      switchMap(({ appAuthToken }) => {
        // If the guest has signed in during this call, that session stays, and the waiting calls use it.
        if (appAuthToken && this.users.getIsAnonymousValue()) {
          this.tokens.setAuthTokenInStorageAndMemory(appAuthToken);
        }
        return this.tokens.getAuthToken();
      }),
      take(1),
    );
  }

  sendOtp(phone: string): Observable<ApiResponse> {
    return this.http
      .post<ApiResponse>(apiUrl`/signup/otp`, { phone }, withoutToken)
      .pipe(catchError(this.errors.handleError));
  }

  verifyOtp(phone: string, otp: number): Observable<ApiResponse<AuthSession>> {
    return this.http
      .put<ApiResponse<AuthSession>>(apiUrl`/signup/otp/verify`, { phone, otp }, withoutToken)
      .pipe(catchError(this.errors.handleError));
  }

  completeSignup(signup: SignupRecord): Observable<ApiResponse<AuthSession>> {
    return this.http
      .post<ApiResponse<AuthSession>>(apiUrl`/signup/signup`, signup, withoutToken)
      .pipe(catchError(this.errors.handleError));
  }

  logout(): Observable<ApiResponse> {
    const params = new InterceptorHttpParams({ interceptorMetadata: { pass403Callback: true } });
    return replyOf(this.http.get<ApiResponse>(apiUrl`/auth/app/v2/logout`, { params })).pipe(
      // The server refuses every call of a blocked member. There is no session left to end, so sign out in the app.
      catchError((failure: unknown) =>
        statusOf(failure) === 403 ? of(failure as ApiResponse) : throwError(() => failure),
      ),
      tap(() => {
        this.postLogoutSuccess(true);
      }),
      catchError(this.errors.handleError),
    );
  }

  async postLoginSuccess(session: AuthSession): Promise<void> {
    if (session.isAnonymous) {
      this.analytics.track('ANONYMOUS_LOGIN_SUCCESS', {
        source: this.loginAction ? 'user' : 'auto',
      });
    } else if (session.user) {
      if (this.loginAction) {
        this.analytics.trackLoginSuccess(session.user, {});
      } else {
        this.analytics.trackAutoLoginSuccess(session.user, {});
      }
    }
    await this.screen.blockDuring(this.commonSuccessWork(session));
  }

  async postSignUpSuccess(session: AuthSession, source: string): Promise<void> {
    if (session.user) {
      this.analytics.trackSignupSuccess(session.user, {
        source,
        isAnonymous: JSON.stringify(session.isAnonymous),
      });
    }
    await this.screen.blockDuring(this.commonSuccessWork(session));
  }

  postSignupFailure(reason: string): void {
    this.analytics.track('SIGNUP_FAILED', { reason });
  }

  /** Ends the session in the app, whether the member has signed out or the server has ended it. */
  postLogoutSuccess(isByMember: boolean): void {
    this.removeDataAndCloseProcesses();
    this.analytics.trackUserLogout({ source: isByMember ? 'user' : 'auto' });
    // The next sign-in must not lead back to a page of this session.
    this.loginAction = LoginAction.LogoutAction;
    // Links and push messages now wait for the next session.
    this.appState.setIsAppSessionInitialized(false);
    void closeOverlays();
    this.redirectToSignIn();
  }

  /** Opens the sign-in page, and again whenever another page opens without a session, for example with Back. */
  private redirectToSignIn(): void {
    const router = this.injector.get(Router);
    const lead = async (isThere: boolean) => {
      await waitForNavigation(this.injector);
      // Do not cancel a page that is opening now: Back would then lead into the app again. `lead` runs again after it.
      if (!isThere && !this.signedOut.closed && !router.currentNavigation()) {
        await this.pages.navigateRoot('/auth/login');
      }
    };
    this.signedOut.unsubscribe();
    this.signedOut = router.events
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(({ urlAfterRedirects }) => {
        void lead(urlAfterRedirects.startsWith('/auth/'));
      });
    void lead(false);
  }

  removeDataAndCloseProcesses(): void {
    this.users.setUser(null);
    this.users.setActiveAccounts([]);
    this.users.setDefaultAccount(null);
    this.users.setIsIndividualWalletActivated(null);
    this.wallet.forget();
    this.socket.disconnectSocket();
    this.chats.endAllChats();
    this.tokens.removeAuthTokenFromStorageAndMemory();
  }

  private async commonSuccessWork(session: AuthSession): Promise<void> {
    this.signedOut.unsubscribe();
    if (session.appAuthToken) {
      this.tokens.setAuthTokenInStorageAndMemory(session.appAuthToken);
    }
    const before = this.users.getUserValue()?._id;
    const isNextMember = before !== undefined && before !== session.user?._id;
    if (isNextMember) {
      // Forget the old balance first, because pages read the new one as soon as the session changes.
      this.wallet.forget();
    }
    this.users.setIsAnonymous(session.isAnonymous);
    this.users.setIsIndividualWalletActivated(session.isIndividualWalletActivated);
    this.users.setActiveAccounts(session.activeAccounts);
    this.users.setDefaultAccount(session.defaultAccount);
    await this.storage.removeItem(StorageKeys.branchReferee);
    if (!session.isAnonymous) {
      this.users.setUser(session.user ?? null);
      this.socket.initializeSocket();
      if (isNextMember) {
        this.chats.endAllChats();
        // Do not return to the open pages: they would save the previous member's texts for the new one.
        await this.utils.closeModalDialog();
        this.loginAction = null;
      }
    }
    await this.openNextPage();
    this.analytics.setGenericProperties({
      [SuperPropertyKey.IS_ANONYMOUS]: JSON.stringify(session.isAnonymous),
      [SuperPropertyKey.ACCOUNT_TYPE]: session.defaultAccount,
    });
    void this.storage.removeItem(StorageKeys.defaultAccount);
  }

  /** Leaves the sign-in, or opens Home or the city selection without waiting until that page is open. */
  private async openNextPage(): Promise<void> {
    switch (this.loginAction) {
      case LoginAction.UnauthorizedAction:
        await this.utils.closeModalDialog();
        return;
      case LoginAction.UnauthorizedNavigation:
        await leavePage(this.pages);
        return;
    }
    const location = await firstValueFrom(
      this.location.getSelectedLocationWithInitializationFallback(),
    );
    if (!location) {
      void this.pages.navigateRoot('/select-city');
      return;
    }
    this.analytics.setGenericProperties({
      [SuperPropertyKey.CITY]: location.city?.slug ?? location.slug,
    });
    void this.pages.navigateRoot('/tabs/feed');
    void this.userActions.checkAndShowNormalUpdatePopup();
    this.appState.setIsAppSessionInitialized(true);
  }
}

function statusOf(failure: unknown): number | undefined {
  return (failure as { status?: number } | null | undefined)?.status;
}
