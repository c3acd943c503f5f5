import { InterceptorHttpParams } from './interceptor-http-params';

/** A guest who was led to a page by a message signs in, and then sees what it was about. */
export const asMember = {
  params: new InterceptorHttpParams({ interceptorMetadata: { repeatAfterSignIn: true } }),
};

/** The same for an answer that says nothing without its data. */
export const asMemberNeedingData = {
  params: new InterceptorHttpParams({
    interceptorMetadata: { needsData: true, repeatAfterSignIn: true },
  }),
};
