import type { HttpResponse } from '@angular/common/http';

import type { InterceptorCallBackConfig } from '../api/interceptor-call-back-config';

/** A call with its response or, if it failed, its error. */
export interface ApiErrorReport {
  requestPayload: { url: string; queryParams?: string; body: unknown };
  response: HttpResponse<unknown> | null;
  error: unknown;
  callBackConfig: Pick<InterceptorCallBackConfig, 'pass401Callback'>;
}
