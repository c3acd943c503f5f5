import { InterceptorHttpParams } from './interceptor-http-params';

/** A guest who was led to a page by a message signs in, and then sees what it was about. */
export const asMember = {
  params: new InterceptorHttpParams({ interceptorMetadata: { repeatAfterSignIn: true } }),
};
