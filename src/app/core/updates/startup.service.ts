import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  catchError,
  defer,
  EMPTY,
  filter,
  finalize,
  map,
  type Observable,
  of,
  shareReplay,
  tap,
} from 'rxjs';

import type { ApiResponse } from '../api/api-response.model';
import { apiUrl } from '../api/api-url';
import { InterceptorHttpParams } from '../api/interceptor-http-params';

/** What the server says about the installed version. The headers of the call contain the version. */
export interface AppVersionInfo {
  /** Whether the installed version is no longer supported. */
  force: boolean;
  /** Whether a newer version exists. */
  update: boolean;
}

@Injectable({ providedIn: 'root' })
export class StartupService {
  private readonly http = inject(HttpClient);
  private appVersionInfo?: AppVersionInfo;
  /** The running call. The checks for a forced and for a normal update share it if both run at once. */
  private request?: Observable<AppVersionInfo>;

  /** Asks the server, and remembers its answer. Emits nothing after a failure, and the next call asks again. */
  checkAppVersion(): Observable<AppVersionInfo> {
    return defer(() => {
      if (this.appVersionInfo) {
        return of(this.appVersionInfo);
      }
      this.request ??= this.askServer();
      return this.request;
    });
  }

  private askServer(): Observable<AppVersionInfo> {
    return this.http
      .get<ApiResponse<AppVersionInfo>>(apiUrl`/startup/app/v2/app-version`, {
        params: new InterceptorHttpParams({ interceptorMetadata: { passNoToken: true } }),
      })
      .pipe(
        map((reply) => reply.data),
        filter((info) => !!info),
        tap((info) => {
          this.appVersionInfo = info;
        }),
        catchError(() => EMPTY),
        finalize(() => {
          this.request = undefined;
        }),
        shareReplay(1),
      );
  }
}
