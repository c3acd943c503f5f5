import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandlerFn,
  type HttpInterceptorFn,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import {
  catchError,
  finalize,
  from,
  type Observable,
  of,
  shareReplay,
  switchMap,
  take,
  tap,
  throwError,
} from 'rxjs';

import { logWarning } from '../errors/console';
import { ErrorTrackingService } from '../errors/error-tracking.service';
import { maskSecrets } from '../errors/mask-secrets';
import { AuthService } from '../session/auth.service';
import { OPEN_SIGN_IN } from '../session/open-sign-in';
import { UserService } from '../session/user.service';
import { WalletService } from '../wallet/wallet.service';
import { apiHeaders } from './api-headers';
import { AuthTokenService } from './auth-token.service';
import { InterceptorHttpParams, SideEffectType } from './interceptor-http-params';
import { type InterceptorCallBackConfig, toCallBackConfig } from './interceptor-call-back-config';
import { requireServerReply } from './no-answer';

/** The error of a call that is not sent, because there is no token. */
const NO_TOKEN = { status: 401, message: 'Authentication token not found on the system' };

const SIDE_EFFECT_NAMES = {
  [SideEffectType.USER_OBJECT]: 'user-object',
  [SideEffectType.USER_DEFAULT_ACCOUNT]: 'user-default-account',
  [SideEffectType.WALLET_BALANCE]: 'wallet',
};

/** Adds the app's version and the token to API calls. Handles expired sessions, and refreshes data after a reply. */
@Injectable({ providedIn: 'root' })
export class ApiInterceptor {
  private readonly tokens = inject(AuthTokenService);
  private readonly errorTracking = inject(ErrorTrackingService);
  /** Gets some services only when they are needed, because they send API calls themselves. */
  private readonly injector = inject(Injector);
  private readonly users = inject(UserService);
  /** The new guest session while it is being created. All calls that need it share it. */
  private newGuest?: Observable<string | null>;

  intercept(
    request: HttpRequest<unknown>,
    next: HttpHandlerFn,
    isSecondTry = false,
  ): Observable<HttpEvent<unknown>> {
    const options = toCallBackConfig(
      request.params instanceof InterceptorHttpParams
        ? request.params.interceptorMetadata
        : undefined,
    );
    return this.tokens.getAuthToken().pipe(
      take(1),
      catchError((failure: unknown) =>
        options.passNoToken ? of(null) : throwError(() => failure),
      ),
      switchMap((token) => {
        const send = (tokenToSend: string | null) =>
          this.send(request, next, options, tokenToSend, isSecondTry);
        if (token || options.passNoToken) {
          return send(options.withholdToken ? null : token);
        }
        // Without a token, a guest first gets a new session, unless the caller handles a 401. All other calls fail.
        return this.isGuest(options)
          ? this.renewGuestSession().pipe(switchMap(send))
          : throwError(() => NO_TOKEN);
      }),
    );
  }

  private send(
    request: HttpRequest<unknown>,
    next: HttpHandlerFn,
    options: InterceptorCallBackConfig,
    token: string | null,
    isSecondTry: boolean,
  ): Observable<HttpEvent<unknown>> {
    const stamped = request.clone({
      setHeaders: apiHeaders(token),
    });
    return next(stamped).pipe(
      tap({
        // Report the failure first: `requireServerReply` takes the error page of a gateway for a lost connection.
        error: (failure: unknown) => {
          this.offerToErrorTracking(stamped, options, null, failure);
        },
      }),
      requireServerReply(stamped, options.needsData),
      tap((response) => {
        this.offerToErrorTracking(stamped, options, response, null);
        // A guest has nothing to refresh, and some of these calls would ask the guest to sign in.
        for (const type of this.users.getIsAnonymousValue() ? [] : options.sideEffectTypes) {
          void this.runSideEffect(type, stamped);
        }
      }),
      catchError((failure: unknown) => {
        const status = failure instanceof HttpErrorResponse ? failure.status : undefined;
        if (status === 401 && !options.pass401Callback) {
          return isSecondTry || !this.isGuest(options)
            ? this.endSession(token, failure)
            : this.sendAgain(request, next, token);
        }
        // Whether a sign-in can help. It cannot, for example, if the session has changed since the call was sent, or if
        // the member has just signed in for this call.
        const isCurable =
          !options.passNoToken &&
          this.tokens.isCurrent(token) &&
          (!isSecondTry || this.isGuest(options)) &&
          !this.injector.get(Router).url.startsWith('/auth/');
        if (status === 403 && !options.pass403Callback && isCurable) {
          const asker = this.users.getUserValue()?._id;
          const signIn = this.injector.get(OPEN_SIGN_IN)(options.loginOriginType);
          if (options.repeatAfterSignIn) {
            return from(signIn).pipe(
              switchMap(() =>
                // Do not repeat the call if the guest has not signed in, or if another member has signed in.
                this.isGuest(options) || (asker && asker !== this.users.getUserValue()?._id)
                  ? throwError(() => failure)
                  : this.intercept(request, next, true),
              ),
            );
          }
        }
        return throwError(() => failure);
      }),
    );
  }

  /** Ends the session, unless another call has already done so or a new session has begun. */
  private endSession(token: string | null, failure: unknown): Observable<HttpEvent<unknown>> {
    if (this.tokens.isCurrent(token)) {
      this.injector.get(AuthService).postLogoutSuccess(false);
    }
    return of(new HttpResponse({ body: failure }));
  }

  private isGuest({ pass401Callback }: InterceptorCallBackConfig): boolean {
    return !pass401Callback && this.users.getIsAnonymousValue();
  }

  /** Sends a guest's call again with a new session. Shows no message, because the guest loses nothing. */
  private sendAgain(
    request: HttpRequest<unknown>,
    next: HttpHandlerFn,
    expired: string | null,
  ): Observable<HttpEvent<unknown>> {
    if (this.tokens.isCurrent(expired)) {
      this.tokens.removeAuthTokenFromStorageAndMemory();
    }
    return this.intercept(request, next, true);
  }

  private renewGuestSession(): Observable<string | null> {
    this.newGuest ??= this.injector
      .get(AuthService)
      .renewGuestSession()
      .pipe(
        finalize(() => {
          this.newGuest = undefined;
        }),
        shareReplay(1),
      );
    return this.newGuest;
  }

  private async runSideEffect(type: SideEffectType, request: HttpRequest<unknown>): Promise<void> {
    if (!(await this.refresh(type))) {
      const { method, url, body } = request;
      logWarning(
        `Failed to perform the ${SIDE_EFFECT_NAMES[type]} side effect for `,
        JSON.stringify(maskSecrets({ method, url, body })),
      );
    }
  }

  private async refresh(type: SideEffectType): Promise<boolean> {
    const result$ =
      type === SideEffectType.WALLET_BALANCE
        ? this.injector.get(WalletService).updateWalletInfo()
        : await this.profileRefresh(type);
    return new Promise((resolve) => {
      // Take only the first value, because `updateWalletInfo` never completes.
      result$.pipe(take(1)).subscribe({
        next: resolve,
        error: () => {
          resolve(false);
        },
      });
    });
  }

  private async profileRefresh(type: SideEffectType): Promise<Observable<boolean>> {
    const { UserProfileService } = await import('../profile/user-profile.service');
    const profile = this.injector.get(UserProfileService);
    return type === SideEffectType.USER_OBJECT
      ? profile.userObjectSideEffect()
      : profile.userAccountDetailsSideEffect();
  }

  private offerToErrorTracking(
    request: HttpRequest<unknown>,
    callBackConfig: InterceptorCallBackConfig,
    response: HttpResponse<unknown> | null,
    error: unknown,
  ): void {
    const [url = '', ...query] = request.urlWithParams.split('?');
    this.errorTracking.trackAPIError({
      requestPayload: { url, queryParams: query.join('?') || undefined, body: request.body },
      response,
      error,
      callBackConfig,
    });
  }
}

export const apiInterceptor: HttpInterceptorFn = (request, next) =>
  inject(ApiInterceptor).intercept(request, next);
