import { HttpClient, type HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable, throwError } from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import { isGoodReply } from '../core/api/reply';
import { AppShareService } from '../core/device/app-share.service';
import { logWarning } from '../core/errors/console';
import { ErrorService } from '../core/errors/error.service';
import type { WorkspaceShareMessage } from './workspace-replies.model';

/** How the workspace calls of both products treat their replies. */
@Injectable({ providedIn: 'root' })
export class WorkspaceRequests {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);
  private readonly sharing = inject(AppShareService);

  get<T>(url: string, params: Record<string, string | number> = {}): Observable<ApiResponse<T>> {
    return this.http.get<ApiResponse<T>>(url, { params }).pipe(catchError(this.errors.handleError));
  }

  /** For lists, which offer another try themselves when the server is out of reach. */
  post<T>(url: string, request: object): Observable<ApiResponse<T>> {
    return this.http
      .post<ApiResponse<T>>(url, request)
      .pipe(
        catchError((failure: HttpErrorResponse) =>
          failure.status === 0 || failure.status > 500
            ? throwError(() => failure)
            : this.errors.handleError(failure),
        ),
      );
  }

  postList<T>(url: string, request: object): Observable<T | null> {
    return this.post<T>(url, request).pipe(
      map((reply) => {
        if (isGoodReply(reply)) {
          return reply.data;
        }
        logWarning('Nothing to list for ', request);
        return null;
      }),
    );
  }

  /** Fetches the message about a workspace and opens the phone's share sheet with it. */
  share(url: string, params: Record<string, string | number> = {}): void {
    this.get<WorkspaceShareMessage>(url, params).subscribe({
      next: (reply) => {
        if (isGoodReply(reply)) {
          const { title, message, link } = reply.data;
          void this.sharing.share({ title, dialogTitle: title, text: message, url: link });
        }
      },
      // The member has read its toast.
      error: () => undefined,
    });
  }
}
