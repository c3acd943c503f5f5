import { HttpClient, type HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, type Observable, throwError } from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import { ErrorService } from '../core/errors/error.service';
import type { FeedPage, FeedRequest } from './feed.model';
import { feedUrl } from './feed-request';

@Injectable({ providedIn: 'root' })
export class HomeFeedService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);

  /** A lost connection and a failure of the server reach the page, which offers another try. */
  getHomeFeedData(request: FeedRequest): Observable<ApiResponse<FeedPage>> {
    return this.http.post<ApiResponse<FeedPage>>(feedUrl, request).pipe(
      catchError((failure: unknown) => {
        const { status } = failure as HttpErrorResponse;
        return status === 0 || status >= 500
          ? throwError(() => failure)
          : this.errors.handleError(failure);
      }),
    );
  }
}
