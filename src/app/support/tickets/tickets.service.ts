import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '../../core/api/api-response.model';
import { apiUrl } from '../../core/api/api-url';
import type { PaginationParam } from '../../core/api/paged-list';
import { IssueCategoryId, type IssueNavigationParams } from '../../core/common/support-issue.model';
import { ErrorService } from '../../core/errors/error.service';
import { handleApiErrors } from '../../core/errors/handle-api-errors';
import type { SupportTicket, TicketStatus } from '../support.model';

interface TicketsPage {
  tickets: SupportTicket[];
  paginationParam?: PaginationParam;
}

/** Questions that a person answers. */
@Injectable({ providedIn: 'root' })
export class TicketsService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);

  getTickets(
    status: TicketStatus,
    pageNo: number,
    pageLimit: number,
  ): Observable<ApiResponse<TicketsPage>> {
    return this.http
      .post<ApiResponse<TicketsPage>>(apiUrl`/support/app/v2/tickets/list?status=${status}`, {
        pageNo,
        pageLimit,
      })
      .pipe(handleApiErrors(this.errors));
  }

  getTicketById(id: string): Observable<ApiResponse<SupportTicket>> {
    return this.http
      .get<ApiResponse<SupportTicket>>(apiUrl`/support/app/v2/tickets/${id}`)
      .pipe(handleApiErrors(this.errors));
  }

  createTicket(
    issueId: string,
    description: string,
    about: Partial<IssueNavigationParams>,
  ): Observable<ApiResponse<SupportTicket>> {
    return this.http
      .post<ApiResponse<SupportTicket>>(apiUrl`/support/app/v2/tickets`, {
        issueId,
        description,
        attachment: attachmentOf(about),
      })
      .pipe(handleApiErrors(this.errors));
  }
}

/** Empty for a ticket without a category, absent for one that is about no booking or payment. */
export function attachmentOf({ categoryId, data = {} }: Partial<IssueNavigationParams>) {
  switch (categoryId) {
    case IssueCategoryId.REFERRAL:
    case IssueCategoryId.OTHER:
      return undefined;
    case IssueCategoryId.BOOKING:
      return { entity: categoryId, selectedEntityId: data.reservationId };
    case IssueCategoryId.PAYMENT:
      return { entity: categoryId, selectedEntityId: data.paymentId };
    default:
      return {};
  }
}
