import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandlerFn,
  type HttpInterceptorFn,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, type Observable, of, switchMap, take, tap, throwError } from 'rxjs';

import { logWarning } from '../errors/console';
import { ErrorTrackingService } from '../errors/error-tracking.service';
import { maskSecrets } from '../errors/mask-secrets';
import { AppStateService } from '../session/app-state.service';
import { AuthService } from '../session/auth.service';
import { OPEN_SIGN_IN } from '../session/open-sign-in';
import { LoginAction } from '../session/session.model';
import { WalletService } from '../wallet/wallet.service';
import { apiHeaders } from './api-headers';
import { AuthTokenService } from './auth-token.service';
import { InterceptorHttpParams, SideEffectType } from './interceptor-http-params';
import { type InterceptorCallBackConfig, toCallBackConfig } from './interceptor-call-back-config';
import { onlyAnswers } from './no-answer';

/** Stands in for a failed call that was never sent. */
const NO_TOKEN = { status: 401, message: 'Authentication token not found on the system' };

const SIDE_EFFECT_NAMES = {
  [SideEffectType.USER_OBJECT]: 'user-object',
  [SideEffectType.USER_DEFAULT_ACCOUNT]: 'user-default-account',
  [SideEffectType.WALLET_BALANCE]: 'wallet',
};

/** Every call of the API passes here: version and token go on, refreshes and a lost session come off. */
@Injectable({ providedIn: 'root' })
export class ApiInterceptor {
  private readonly tokens = inject(AuthTokenService);
  private readonly errorTracking = inject(ErrorTrackingService);
  /** The services below make calls themselves, so they are looked up when they are needed. */
  private readonly injector = inject(Injector);

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    const options = toCallBackConfig(
      request.params instanceof InterceptorHttpParams
        ? request.params.interceptorMetadata
        : undefined,
    );
    return this.tokens.getAuthToken().pipe(
      take(1),
      switchMap((token) =>
        token || options.passNoToken
          ? this.send(request, next, options, token)
          : this.refuseWithoutToken(options),
      ),
    );
  }

  private send(
    request: HttpRequest<unknown>,
    next: HttpHandlerFn,
    options: InterceptorCallBackConfig,
    token: string | null,
  ): Observable<HttpEvent<unknown>> {
    const stamped = request.clone({
      setHeaders: apiHeaders(token),
    });
    return next(stamped).pipe(
      onlyAnswers(stamped, options.needsData),
      tap((response) => {
        this.offerToErrorTracking(stamped, options, response, null);
        for (const type of options.sideEffectTypes) {
          void this.runSideEffect(type, stamped);
        }
      }),
      catchError((failure: unknown) => {
        this.offerToErrorTracking(stamped, options, null, failure);
        return this.handleFailure(failure, options);
      }),
    );
  }

  private refuseWithoutToken(options: InterceptorCallBackConfig): Observable<never> {
    if (!options.pass401Callback) {
      this.injector.get(AuthService).postLogoutSuccess(false);
    }
    return throwError(() => NO_TOKEN);
  }

  private handleFailure(
    failure: unknown,
    options: InterceptorCallBackConfig,
  ): Observable<HttpEvent<unknown>> {
    const status = failure instanceof HttpErrorResponse ? failure.status : undefined;
    if (status === 401 && !options.pass401Callback) {
      const auth = this.injector.get(AuthService);
      auth.removeDataAndCloseProcesses();
      // The page that asked is gone with the session, so signing in must not lead back to it.
      auth.setLoginAction(LoginAction.LogoutAction);
      // Links and messages wait for the next session too.
      this.injector.get(AppStateService).setIsAppSessionInitialized(false);
      void this.injector.get(NavController).navigateRoot('/auth/login');
      return of(new HttpResponse({ body: failure }));
    }
    if (status === 403 && !options.pass403Callback) {
      void this.injector.get(OPEN_SIGN_IN)(options.loginOriginType);
    }
    return throwError(() => failure);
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
      // A refresh may stay open after its answer, and it reports its own failure to the member.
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
