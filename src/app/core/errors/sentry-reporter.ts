import type { HttpResponse } from '@angular/common/http';
import type { Injector } from '@angular/core';
import * as SentryAngular from '@sentry/angular';
import * as Sentry from '@sentry/capacitor';

import { environment } from '../../../settings/environment';
import type { ApiResponse } from '../api/api-response.model';
import { AppStateService } from '../session/app-state.service';
import type { ApiErrorReport } from './error-tracking.service';
import { maskSecrets } from './mask-secrets';

export interface ErrorReporter {
  handleError(error: unknown): void;
  debugError(message: string, extras: Record<string, unknown>): void;
  trackAPIError(status: number | undefined, report: ApiErrorReport): void;
}

/** Starts the error-reporting service; every report carries what the app knew when it was sent. */
export function createReporter(injector: Injector): ErrorReporter {
  const appState = injector.get(AppStateService);
  Sentry.init(
    {
      dsn: environment.sentryDSN,
      environment: environment.env,
      release: `ovra-app-${environment.version}`,
      normalizeDepth: 6,
      beforeSend: (event) => ({
        ...event,
        extra: { ...event.extra, appState: maskSecrets(appState.getAppStateSync()) },
      }),
    },
    SentryAngular.init,
  );
  return { handleError, debugError, trackAPIError };
}

function handleError(error: unknown): void {
  Sentry.captureException((error as { originalError?: unknown } | null)?.originalError ?? error);
}

function debugError(message: string, extras: Record<string, unknown>): void {
  Sentry.withScope((scope) => {
    scope.setExtras(extras);
    Sentry.captureException(new Error(message));
  });
}

function trackAPIError(
  status: number | undefined,
  { requestPayload, response, error }: ApiErrorReport,
): void {
  Sentry.withScope((scope) => {
    scope.setExtras({
      statusCode: status,
      requestBody: requestPayload.body,
      queryParams: requestPayload.queryParams,
      errorObject: error,
      response,
    });
    scope.setTag('Status code', status);
    scope.setTag('API Endpoint', requestPayload.url);
    if (response) {
      scope.setTag('Failure Reason', reasonOf(response));
    }
    scope.setFingerprint([String(status)]);
    Sentry.captureException(new Error(`'API Failure Status Code: ${String(status)}'`));
  });
}

const reasonOf = ({ body }: HttpResponse<unknown>) => (body as Partial<ApiResponse> | null)?.reason;
