import { InterceptorHttpParams, SideEffectType } from './interceptor-http-params';

/** For calls that only members may make. After a 403 and a sign-in, the call is sent again. */
export const asMember = {
  params: new InterceptorHttpParams({ interceptorMetadata: { repeatAfterSignIn: true } }),
};

/** Like `asMember`. In addition, a success without data counts as a lost connection. */
export const asMemberNeedingData = {
  params: new InterceptorHttpParams({
    interceptorMetadata: { needsData: true, repeatAfterSignIn: true },
  }),
};

/** Like `asMember`, for calls after which the member's accounts may have changed. The app then loads them again. */
export const changesAccounts = {
  params: new InterceptorHttpParams({
    interceptorMetadata: {
      repeatAfterSignIn: true,
      sideEffectType: [SideEffectType.USER_DEFAULT_ACCOUNT],
    },
  }),
};
