import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, type Observable } from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import { asMember } from '../core/api/as-member';
import { dataOf, isGoodReply } from '../core/api/reply';
import { AppShareService } from '../core/device/app-share.service';
import { ErrorService } from '../core/errors/error.service';
import type { WorkspaceShareMessage } from './workspace-replies.model';

/** Sends requests about workspaces, both for desks and for meeting rooms. */
@Injectable({ providedIn: 'root' })
export class WorkspaceRequests {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);
  private readonly sharing = inject(AppShareService);

  get<T>(url: string, params: Record<string, string | number> = {}): Observable<ApiResponse<T>> {
    return this.http.get<ApiResponse<T>>(url, { params }).pipe(catchError(this.errors.handleError));
  }

  /** Sends a request and emits its data. Shows no message about a failure: each caller decides what to do. */
  post<T>(url: string, request: object): Observable<NonNullable<T>> {
    return dataOf(this.http.post<ApiResponse<T>>(url, request, asMember));
  }

  /** Fetches the message about a workspace. In the phone app, the share sheet then opens with it. */
  share(url: string, params: Record<string, string | number> = {}): void {
    this.get<WorkspaceShareMessage>(url, params).subscribe({
      next: (reply) => {
        if (isGoodReply(reply)) {
          const { title, message, link } = reply.data;
          void this.sharing.share({ title, dialogTitle: title, text: message, url: link });
        }
      },
      // No message here: `get` has already shown one, or the sign-in page opens.
      error: () => undefined,
    });
  }
}
