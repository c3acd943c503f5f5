import type { HttpResponse } from '@angular/common/http';
import { type ErrorHandler, inject, Injectable, Injector } from '@angular/core';

import { environment } from '../../../settings/environment';
import type { ApiResponse } from '../api/api-response.model';
import { AppEnvironment } from '../constants/app-environment';
import { UserService } from '../session/user.service';
import { FirstScreenService } from '../speed/first-screen.service';
import type { ApiErrorReport } from './api-error-report.model';
import { logError, logInfo } from './console';
import { maskSecrets } from './mask-secrets';
import type { SentryService } from './sentry.service';

/** No connection (0), not allowed (403), and failures that the server reports itself (500). */
const NEVER_REPORTED = [0, 403, 500];

/** A phone reports at most this many API calls in ten minutes, so that an outage causes no flood of reports. */
const MOST_CALLS = 40;
const TEN_MINUTES = 10 * 60 * 1000;

/**
 * Tells the developers about uncaught errors, failed calls and states that should not occur. Never throws. It is
 * created before almost all other services, so it gets the others only when it needs them.
 */
@Injectable({ providedIn: 'root' })
export class ErrorTrackingService implements ErrorHandler {
  private readonly injector = inject(Injector);
  private readonly isProd = environment.env === AppEnvironment.PROD;
  private reporter?: Promise<SentryService>;
  /** How many API calls were reported in the last ten minutes. */
  private reportedCalls = 0;

  init(): void {
    if (this.isProd) {
      this.report(() => undefined);
    } else {
      logInfo('Sentry not enabled for dev/QA environment');
    }
  }

  /** Angular calls this for every uncaught error. */
  handleError(error: unknown): void {
    if (!this.isProd) {
      this.print(error);
      return;
    }
    this.attempt(() => {
      logError('ERROR', maskSecrets(error));
    });
    this.report((reporter) => {
      reporter.handleError(error);
    });
  }

  debugError(message: string, extras: Record<string, unknown> = {}): void {
    if (!this.isProd) {
      this.print(message, extras);
      return;
    }
    this.attempt(() => {
      const user = this.injector.get(UserService).getUserValue();
      const report = maskSecrets({ ...extras, ...(user && { userId: user._id }) });
      this.report((reporter) => {
        reporter.debugError(message, report);
      });
    });
  }

  trackAPIError(report: ApiErrorReport): void {
    const { error, response, callBackConfig } = report;
    const status = error ? (error as { status?: number }).status : response?.status;
    if (!this.checkIfTrackingRequired(status, callBackConfig.pass401Callback, response)) {
      return;
    }
    if (!this.isProd) {
      this.print(report);
      return;
    }
    if (this.reportedCalls >= MOST_CALLS) {
      return;
    }
    this.reportedCalls += 1;
    setTimeout(() => {
      this.reportedCalls -= 1;
    }, TEN_MINUTES);
    this.attempt(() => {
      const masked = maskSecrets(report);
      this.report((reporter) => {
        reporter.trackAPIError(status, masked);
      });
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
    this.attempt(() => {
      logError('sentry error event in dev/QA', ...line.map(maskSecrets));
    });
  }

  private report(send: (reporter: SentryService) => void): void {
    this.attempt(() => {
      this.reporter ??= this.loadReporter();
      this.reporter.then(send).catch(logError);
    });
  }

  private async loadReporter(): Promise<SentryService> {
    await this.injector.get(FirstScreenService).shown;
    const { SentryService } = await import('./sentry.service');
    const reporter = this.injector.get(SentryService);
    await reporter.init();
    return reporter;
  }

  private attempt(work: () => void): void {
    try {
      work();
    } catch (failure) {
      logError(failure);
    }
  }
}
