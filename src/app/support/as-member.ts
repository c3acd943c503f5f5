import { InterceptorHttpParams } from '../core/api/interceptor-http-params';

/** A guest who was led here by a message signs in, and then sees what it was about. */
export const asMember = {
  params: new InterceptorHttpParams({ interceptorMetadata: { repeatAfterSignIn: true } }),
};
