import { InterceptorHttpParams, SideEffectType } from './interceptor-http-params';

/** What a guest has tapped, or a list that a member was refused, follows once they have signed in for it. */
export const asMember = {
  params: new InterceptorHttpParams({ interceptorMetadata: { repeatAfterSignIn: true } }),
};

/** The same for an answer that says nothing without its data. */
export const asMemberNeedingData = {
  params: new InterceptorHttpParams({
    interceptorMetadata: { needsData: true, repeatAfterSignIn: true },
  }),
};

/** The same for a call after which the member may have other accounts: these are read again. */
export const changesAccounts = {
  params: new InterceptorHttpParams({
    interceptorMetadata: {
      repeatAfterSignIn: true,
      sideEffectType: [SideEffectType.USER_DEFAULT_ACCOUNT],
    },
  }),
};
