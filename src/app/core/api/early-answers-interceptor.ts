import { type HttpEvent, type HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { from, of, switchMap } from 'rxjs';

import { takeEarlyAnswer } from './early-calls';

/** If `askEarly` has sent the same call, waits for that answer. Sends the call itself if there is no good answer. */
export const earlyAnswersInterceptor: HttpInterceptorFn = (request, next) => {
  const { method, urlWithParams: url, body, headers } = request;
  const answer = takeEarlyAnswer({ method, url, body }, headers.get('Authorization'));
  return answer
    ? from(answer).pipe(
        switchMap((record) =>
          record ? of<HttpEvent<unknown>>(new HttpResponse({ body: record, url })) : next(request),
        ),
      )
    : next(request);
};
