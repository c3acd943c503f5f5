/*
 * Describes the items of the bottom panel on Home and makes the two requests behind it. One loads
 * the items and the other tells the server that a review request was dismissed. Both return an
 * observable that sends nothing until someone subscribes, and both pass through the shared error
 * handling.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '../../core/api/api-response.model';
import { apiUrl } from '../../core/api/api-url';
import { ErrorService } from '../../core/errors/error.service';
import { handleApiErrors } from '../../core/errors/handle-api-errors';
import type { ReviewedReservation } from '../../reviews/reviewed-reservation';

export const BottomActionItemType = {
  OD_BOOKING_REVIEW_PENDING: 'OD_BOOKING_REVIEW_PENDING',
} as const;
/**
 * Shares its name with the constant above, so one import gives both the values and the type.
 */
export type BottomActionItemType = (typeof BottomActionItemType)[keyof typeof BottomActionItemType];

export interface BottomActionItem {
  /** A newer server may send other types. */
  type: BottomActionItemType | (string & {});
  /**
   * Optional here and inside, because an item of another type need not carry a reservation.
   * Readers have to check each level before they use it.
   */
  data?: ReviewPendingItemData;
}

export interface ReviewPendingItemData {
  reservation?: Partial<ReviewedReservation>;
}

/** Loads the questions that the server has for the member, and can dismiss a request for a review. */
@Injectable({ providedIn: 'root' })
export class BottomActionPanelService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);

  getBottomActionPanelData(): Observable<ApiResponse<{ items?: BottomActionItem[] }>> {
    // This request runs without a tap from the member, so it passes `silent` to the error
    // handling. Dismissing follows a tap and does not pass it.
    return this.http
      .post<ApiResponse<{ items?: BottomActionItem[] }>>(
        apiUrl`/startup/app/v2/bottom-action-panel`,
        {},
      )
      .pipe(handleApiErrors(this.errors, { silent: true }));
  }

  dismissReviewPendingBottomActionItem(reservationId: string): Observable<ApiResponse> {
    return this.http
      .put<ApiResponse>(apiUrl`/reviews/app/v2/bottom-action-panel/dismiss`, { reservationId })
      .pipe(handleApiErrors(this.errors));
  }
}
