import { HttpParams } from '@angular/common/http';

import type { LoginOriginType } from '../session/session.model';

export const InterceptorMetadataKey = {
  PASS_NO_TOKEN: 'passNoToken',
  PASS_401_CALLBACK: 'pass401Callback',
  PASS_403_CALLBACK: 'pass403Callback',
  LOGIN_ORIGIN_TYPE: 'loginOriginType',
  SIDE_EFFECT_TYPE: 'sideEffectType',
} as const;
export type InterceptorMetadataKey =
  (typeof InterceptorMetadataKey)[keyof typeof InterceptorMetadataKey];

/** What to refresh after a response. */
export const SideEffectType = {
  USER_OBJECT: 'UserObject',
  USER_DEFAULT_ACCOUNT: 'UserDefaultAccount',
  WALLET_BALANCE: 'WALLET_BALANCE',
} as const;
export type SideEffectType = (typeof SideEffectType)[keyof typeof SideEffectType];

export const LoadingState = { LOADING: 'LOADING', LOADED: 'LOADED', FAILED: 'FAILED' } as const;
export type LoadingState = (typeof LoadingState)[keyof typeof LoadingState];

/** Tells `ApiInterceptor` how to treat one call. */
export interface InterceptorMetadata {
  /** Whether to send the call even if the app has no token. */
  passNoToken?: boolean;
  /** Whether to leave out the token, even if the app has one. */
  withholdToken?: boolean;
  /** Whether the caller handles a 401 itself. */
  pass401Callback?: boolean;
  /** Whether the caller handles a 403 itself. */
  pass403Callback?: boolean;
  loginOriginType?: LoginOriginType;
  /** Whether to send the call again when the member has signed in after a 403. */
  repeatAfterSignIn?: boolean;
  sideEffectType?: SideEffectType[];
  /** Whether a success without data counts as a lost connection, because the caller cannot use such a reply. */
  needsData?: boolean;
}

type QueryValue = string | number | boolean;

/** The query parameters of one call, and its options for `ApiInterceptor`. The options are not sent to the server. */
export class InterceptorHttpParams extends HttpParams {
  readonly interceptorMetadata?: InterceptorMetadata;

  constructor(
    config: {
      params?: string | Record<string, QueryValue | readonly QueryValue[]>;
      interceptorMetadata?: InterceptorMetadata;
    } = {},
  ) {
    super(
      typeof config.params === 'string'
        ? { fromString: config.params }
        : { fromObject: config.params ?? {} },
    );
    this.interceptorMetadata = config.interceptorMetadata;
  }

  override append(name: string, value: QueryValue): InterceptorHttpParams {
    return this.with(super.append(name, value));
  }

  override set(name: string, value: QueryValue): InterceptorHttpParams {
    return this.with(super.set(name, value));
  }

  override delete(name: string, value?: QueryValue): InterceptorHttpParams {
    return this.with(super.delete(name, value));
  }

  private with(query: HttpParams): InterceptorHttpParams {
    return new InterceptorHttpParams({
      params: query.toString(),
      interceptorMetadata: this.interceptorMetadata,
    });
  }
}

/** For calls that need data in the reply. A success without data counts as a lost connection. */
export const needingData = {
  params: new InterceptorHttpParams({ interceptorMetadata: { needsData: true } }),
};

/** For calls after which the app must load the given data again, for example the balance of the wallet. */
export const refreshing = (...sideEffectType: SideEffectType[]) => ({
  params: new InterceptorHttpParams({ interceptorMetadata: { sideEffectType } }),
});
