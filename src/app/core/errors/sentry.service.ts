import { inject, Injectable } from '@angular/core';
import * as SentryAngular from '@sentry/angular';
import * as Sentry from '@sentry/capacitor';

import { environment } from '../../../settings/environment';
import type { ApiResponse } from '../api/api-response.model';
import { AppStateService } from '../session/app-state.service';
import type { ApiErrorReport } from './api-error-report.model';
import { maskSecrets } from './mask-secrets';

/** The tag that only reports of API calls have. */
const ENDPOINT = 'API Endpoint';

/** Sends error reports to Sentry. Its code is large, so this file loads only after the first screen. */
@Injectable({ providedIn: 'root' })
export class SentryService {
  private readonly appState = inject(AppStateService);

  /** Resolves when reports can be sent. On a phone, Sentry first starts its native part. */
  init(): Promise<void> {
    return new Promise((resolve) => {
      Sentry.init(
        {
          dsn: environment.sentryDSN,
          environment: environment.env,
          release: `ovra-app-${environment.version}`,
          normalizeDepth: 6,
          integrations: [dedupe()],
          // Mask secrets here, too: reports of native crashes contain the breadcrumbs, but do not reach `beforeSend`.
          beforeBreadcrumb: (step) => maskSecrets(step),
          beforeSend: (event) => this.addAppCurrentStateToSentryEvent(event),
        },
        (options) => {
          SentryAngular.init(options);
          resolve();
        },
      );
    });
  }

  handleError(error: unknown): void {
    Sentry.captureException((error as { originalError?: unknown } | null)?.originalError ?? error);
  }

  debugError(message: string, extras: Record<string, unknown>): void {
    Sentry.withScope((scope) => {
      scope.setExtras(extras);
      Sentry.captureException(new Error(message));
    });
  }

  trackAPIError(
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
      scope.setTag(ENDPOINT, requestPayload.url);
      if (response) {
        scope.setTag('Failure Reason', (response.body as Partial<ApiResponse> | null)?.reason);
      }
      scope.setFingerprint([String(status)]);
      Sentry.captureException(new Error(`'API Failure Status Code: ${String(status)}'`));
    });
  }

  /** Adds the state of the app. Masks secrets, also in data that Sentry has collected itself, such as addresses. */
  private addAppCurrentStateToSentryEvent({
    sdkProcessingMetadata,
    ...event
  }: SentryAngular.ErrorEvent): SentryAngular.ErrorEvent {
    const extra = { ...event.extra, appState: this.appState.getAppStateSync() };
    return { ...maskSecrets({ ...event, extra }), sdkProcessingMetadata };
  }
}

/** Replaces Sentry's `Dedupe`, which drops a report that looks like the one before: two failed calls often do. */
function dedupe(): ReturnType<typeof SentryAngular.dedupeIntegration> {
  const original = SentryAngular.dedupeIntegration();
  return {
    ...original,
    processEvent: (event, hint, client) =>
      event.tags?.[ENDPOINT] ? event : (original.processEvent?.(event, hint, client) ?? null),
  };
}
