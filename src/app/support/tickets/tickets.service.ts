import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable, tap } from 'rxjs';

import type { ApiResponse } from '../../core/api/api-response.model';
import { apiUrl } from '../../core/api/api-url';
import { asMember } from '../../core/api/as-member';
import { OnceOnly } from '../../core/api/once-only';
import type { PaginationParam } from '../../core/api/paged-list';
import type { IssueNavigationParams } from '../../core/support/support-issue.model';
import { type SupportTicket, TicketStatus } from '../support.model';
import { attachmentOf, isSameTicket, type NewTicket } from './new-ticket';

interface TicketsPage {
  tickets?: SupportTicket[];
  paginationParam?: PaginationParam;
}

/** Creates and reads tickets: questions that a person answers. */
@Injectable({ providedIn: 'root' })
export class TicketsService {
  private readonly http = inject(HttpClient);

  private readonly confirmedTicketIds = new Set<string | undefined>();
  private readonly onceOnly = new OnceOnly(() => this.confirmedTicketIds);

  getTickets(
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

  getTicketById(id: string): Observable<ApiResponse<SupportTicket>> {
    return this.http.get<ApiResponse<SupportTicket>>(apiUrl`/support/app/v2/tickets/${id}`);
  }

  /** Creates a ticket. If the reply gets lost, looks for the ticket on the server, to avoid a second one. */
  createTicket(
    issueId: string,
    description: string,
    about: Partial<IssueNavigationParams>,
  ): Observable<ApiResponse<SupportTicket>> {
    const ticket: NewTicket = { issueId, description, attachment: attachmentOf(about) };
    return this.onceOnly
      .send(
        JSON.stringify(ticket),
        this.http.post<ApiResponse<SupportTicket>>(apiUrl`/support/app/v2/tickets`, ticket),
        (confirmedIds) => this.findSent(ticket, confirmedIds),
      )
      .pipe(tap(({ data }) => this.confirmedTicketIds.add(data?.externalTicketId)));
  }

  private findSent(
    ticket: NewTicket,
    confirmedIds: ReadonlySet<string | undefined>,
  ): Observable<ApiResponse<SupportTicket> | undefined> {
    return this.getTickets(TicketStatus.OPEN, 1, 6).pipe(
      map(({ data }) => {
        const found = data?.tickets?.find(
          (other) => !confirmedIds.has(other.externalTicketId) && isSameTicket(ticket, other),
        );
        return found && { success: true, data: found };
      }),
    );
  }
}
