import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable, of, switchMap, throwError } from 'rxjs';

import type { ApiResponse } from '../../core/api/api-response.model';
import { apiUrl } from '../../core/api/api-url';
import { asMember } from '../../core/api/as-member';
import type { PaginationParam } from '../../core/api/paged-list';
import { isGoodReply } from '../../core/api/reply';
import type { IssueNavigationParams } from '../../core/common/support-issue.model';
import { ErrorService } from '../../core/errors/error.service';
import { handleApiErrors } from '../../core/errors/handle-api-errors';
import { type SupportTicket, TicketStatus } from '../support.model';
import { attachmentOf, isSameTicket, type NewTicket } from './new-ticket';

interface TicketsPage {
  tickets?: SupportTicket[];
  paginationParam?: PaginationParam;
}

/** Questions that a person answers. */
@Injectable({ providedIn: 'root' })
export class TicketsService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);

  /** Sent, but nobody knows whether it arrived. */
  private unanswered = '';

  getTickets(
    status: TicketStatus,
    pageNo: number,
    pageLimit: number,
  ): Observable<ApiResponse<TicketsPage>> {
    return this.readTickets(status, pageNo, pageLimit).pipe(
      handleApiErrors(this.errors, { propagate: true }),
    );
  }

  getTicketById(id: string): Observable<ApiResponse<SupportTicket>> {
    return this.http
      .get<ApiResponse<SupportTicket>>(apiUrl`/support/app/v2/tickets/${id}`, asMember)
      .pipe(handleApiErrors(this.errors, { propagate: true }));
  }

  /** When the answer got lost, the server may hold the ticket: it is looked for before it is sent again. */
  createTicket(
    issueId: string,
    description: string,
    about: Partial<IssueNavigationParams>,
  ): Observable<ApiResponse<SupportTicket>> {
    const ticket: NewTicket = { issueId, description, attachment: attachmentOf(about) };
    const text = JSON.stringify(ticket);
    const sending = this.http
      .post<ApiResponse<SupportTicket>>(apiUrl`/support/app/v2/tickets`, ticket, asMember)
      .pipe(
        catchError((failure: unknown) => {
          if (isRefused(failure)) {
            return throwError(() => failure);
          }
          this.unanswered = text;
          return this.findSent(ticket).pipe(
            catchError(() => of(null)),
            switchMap((found) => (found ? of(found) : throwError(() => failure))),
          );
        }),
      );
    const call =
      this.unanswered === text
        ? this.findSent(ticket).pipe(switchMap((found) => (found ? of(found) : sending)))
        : sending;
    return call.pipe(handleApiErrors(this.errors));
  }

  private findSent(ticket: NewTicket): Observable<ApiResponse<SupportTicket> | null> {
    return this.readTickets(TicketStatus.OPEN, 1, 6).pipe(
      map((reply) => {
        const tickets = isGoodReply(reply) ? reply.data.tickets : [];
        const data = tickets?.find((other) => isSameTicket(ticket, other));
        return data ? { success: true, data } : null;
      }),
    );
  }

  private readTickets(
    status: TicketStatus,
    pageNo: number,
    pageLimit: number,
  ): Observable<ApiResponse<TicketsPage>> {
    return this.http.post<ApiResponse<TicketsPage>>(
      apiUrl`/support/app/v2/tickets/list?status=${status}`,
      { pageNo, pageLimit },
      asMember,
    );
  }
}

/** Anything else leaves open whether the server did its work. */
function isRefused(failure: unknown): boolean {
  const { status = 0 } = failure as { status?: number };
  return status >= 400 && status < 500;
}
