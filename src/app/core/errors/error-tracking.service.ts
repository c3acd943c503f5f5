import { type HttpResponse } from '@angular/common/http';
import { type ErrorHandler, inject, Injectable, Injector } from '@angular/core';

import { environment } from '../../../settings/environment';
import type { ApiResponse } from '../api/api-response.model';
import type { InterceptorCallBackConfig } from '../api/interceptor-call-back-config';
import { AppEnvironment } from '../constants/app-environment';
import { UserService } from '../session/user.service';
import { logError, logInfo } from './console';
import { maskSecrets } from './mask-secrets';
import type { ErrorReporter } from './sentry-reporter';

export interface ApiErrorReport {
  requestPayload: { url: string; queryParams?: string; body: unknown };
  response: HttpResponse<unknown> | null;
  error: unknown;
  callBackConfig: Pick<InterceptorCallBackConfig, 'pass401Callback'>;
}

/** Statuses that say nothing of a fault: no connection, not allowed, and failures that the server reports. */
const NEVER_REPORTED = [0, 403, 500];

/**
 * Tells the developers what members meet: uncaught errors, failed calls, and states that should not be.
 * It is created before almost everything else, so it looks others up late; and it never throws.
 */
@Injectable({ providedIn: 'root' })
export class ErrorTrackingService implements ErrorHandler {
  private readonly injector = inject(Injector);
  private readonly isProd = environment.env === AppEnvironment.PROD;
  private reporter?: Promise<ErrorReporter>;

  init(): void {
    if (!this.isProd) {
      logInfo('Sentry not enabled for dev/QA environment');
    }
  }

  handleError(error: unknown): void {
    logError(error);
    this.report((reporter) => {
      reporter.handleError(error);
    });
  }

  debugError(message: string, extras: Record<string, unknown> = {}): void {
    if (!this.isProd) {
      this.print(message, extras);
      return;
    }
    const userId = this.injector.get(UserService).getUserValue()?._id;
    this.report((reporter) => {
      reporter.debugError(message, maskSecrets({ ...extras, userId }));
    });
  }

  trackAPIError(report: ApiErrorReport): void {
    const { error, response, callBackConfig } = report;
    const status = (error as { status?: number } | null)?.status ?? response?.status;
    if (!this.checkIfTrackingRequired(status, callBackConfig.pass401Callback, response)) {
      return;
    }
    if (!this.isProd) {
      this.print(report);
      return;
    }
    this.report((reporter) => {
      reporter.trackAPIError(status, maskSecrets(report));
    });
  }

  checkIfTrackingRequired(
    status: number | undefined,
    pass401Callback: boolean,
    response: HttpResponse<unknown> | null,
  ): boolean {
    if (status === undefined) {
      return true;
    }
    if (NEVER_REPORTED.includes(status) || (status === 401 && pass401Callback)) {
      return false;
    }
    return status !== 200 || (response?.body as Partial<ApiResponse> | null)?.success === false;
  }

  private print(...line: unknown[]): void {
    logError('sentry error event in dev/QA', ...line.map(maskSecrets));
  }

  /** The service's own code loads with the first report. */
  private report(send: (reporter: ErrorReporter) => void): void {
    if (!this.isProd) {
      return;
    }
    this.reporter ??= import('./sentry-reporter').then(({ createReporter }) =>
      createReporter(this.injector),
    );
    this.reporter.then(send).catch((failure: unknown) => {
      logError(failure);
    });
  }
}
