import { HttpClient } from '@angular/common/http';
import { inject, Injectable, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { map, type Observable, Subject, tap } from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import { apiUrl } from '../core/api/api-url';
import { isGoodReply } from '../core/api/reply';
import { ErrorService } from '../core/errors/error.service';
import { handleApiErrors } from '../core/errors/handle-api-errors';
import { placeQuery } from '../core/location/city-of';
import { SelectedLocationService } from '../core/location/selected-location.service';
import type { GenericStatusModalConfig } from '../ui/status-modal/generic-status-modal.model';
import { GenericStatusModalService } from '../ui/status-modal/generic-status-modal.service';
import {
  type OdBookingReview,
  PostReviewAction,
  type PostReviewActionData,
  type RatingConfigurationItem,
  type ReservationReview,
  type ReviewSubmittedAction,
  type ReviewSuccess,
  type WorkspaceReviewsListRequest,
  type WorkspaceReviewsPage,
} from './review.model';

const ACTION_LABELS: Record<PostReviewAction, string> = {
  [PostReviewAction.BOOK_AGAIN]: 'Book Again',
  [PostReviewAction.EXPLORE_MORE_WORKSPACES]: 'Explore more workspaces',
};

/** Sends and reads the member's reviews of desk bookings, and reads the reviews of a workspace. */
@Injectable({ providedIn: 'root' })
export class ReviewsService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly locations = inject(SelectedLocationService);
  private readonly pages = inject(NavController);

  private readonly submitted = new Subject<ReviewSubmittedAction>();
  /** Emits after each review, so that other cards stop asking for it. */
  readonly reviewSubmittedAction$ = this.submitted.asObservable();
  /** The ids of bookings that are known to be reviewed. The records of these bookings may still lack the review. */
  private readonly reviewed = signal<readonly string[]>([]);

  constructor() {
    this.submitted.subscribe(({ reservationId }) => {
      this.reviewed.update((ids) => [...ids, reservationId]);
    });
  }

  /** Whether the booking is known to be reviewed, even if its record still lacks the review. */
  hasJustReviewed(reservationId: string): boolean {
    return this.reviewed().includes(reservationId);
  }

  getUserReviewConfiguration(): Observable<
    ApiResponse<{ odBookingReviewConfig: RatingConfigurationItem[] }>
  > {
    return this.http
      .get<ApiResponse<{ odBookingReviewConfig: RatingConfigurationItem[] }>>(
        apiUrl`/reviews/app/v2/config`,
      )
      .pipe(handleApiErrors(this.errors));
  }

  getWorkspaceBookingReview(
    reservationId: string,
  ): Observable<ApiResponse<{ review: ReservationReview }>> {
    return this.http
      .get<ApiResponse<{ review: ReservationReview }>>(
        apiUrl`/reviews/app/v2/reservations/${reservationId}`,
      )
      .pipe(handleApiErrors(this.errors));
  }

  /** Asks the server whether it has the member's review: its reply to a sent review may have been lost. */
  isReviewed(reservationId: string): Observable<boolean> {
    return this.getWorkspaceBookingReview(reservationId).pipe(
      map((reply) => {
        const { isSubmitted = false, odBookingReview } = isGoodReply(reply)
          ? reply.data.review
          : {};
        if (isSubmitted) {
          this.submitted.next({ odBookingReview, reservationId });
        }
        return isSubmitted;
      }),
    );
  }

  /** Sends the review, then thanks the member and offers what to do next. */
  submitWorkspaceBookingReview(
    reservationId: string,
    odBookingReview: OdBookingReview,
    actionData: PostReviewActionData,
  ): Observable<ApiResponse<{ reviewSuccess: ReviewSuccess }>> {
    return this.http
      .post<ApiResponse<{ reviewSuccess: ReviewSuccess }>>(
        apiUrl`/reviews/app/v2/reservations/${reservationId}`,
        { odBookingReview },
      )
      .pipe(
        handleApiErrors(this.errors),
        tap((reply) => {
          if (!isGoodReply(reply)) {
            return;
          }
          const { reviewSuccess } = reply.data;
          this.submitted.next({ odBookingReview, reviewSuccess, reservationId });
          this.statusModal.setAndOpen({
            config: getReviewSuccessModalConfig(reviewSuccess),
            onClose: ({ clickedButtonConfig }) => {
              this.performPostReviewSubmitAction(clickedButtonConfig?.id, actionData);
            },
          });
        }),
      );
  }

  /** Shows no message when it fails: its callers decide what to do. */
  getWorkspaceReviewsList({
    workspaceSlug,
    ...page
  }: WorkspaceReviewsListRequest): Observable<ApiResponse<WorkspaceReviewsPage>> {
    return this.http.post<ApiResponse<WorkspaceReviewsPage>>(
      apiUrl`/reviews/app/v2/workspaces/${workspaceSlug}/list`,
      page,
    );
  }

  performPostReviewSubmitAction(
    action: string | undefined,
    { workspaceId }: PostReviewActionData,
  ): void {
    if (action === PostReviewAction.BOOK_AGAIN) {
      void this.pages.navigateForward(['/tavlo/book', workspaceId]);
    } else if (action === PostReviewAction.EXPLORE_MORE_WORKSPACES) {
      const place = this.locations.selected();
      if (place) {
        void this.pages.navigateForward('/tabs/tavlo', { queryParams: placeQuery(place) });
      }
    }
  }
}

export function getReviewSuccessModalConfig({
  heading,
  description,
  actionDescription,
  action,
}: ReviewSuccess): GenericStatusModalConfig {
  // A newer server may send an unknown action. The button then has the modal's own label, "Done".
  const label: string | undefined = ACTION_LABELS[action];
  return {
    heading,
    description,
    instruction: actionDescription,
    buttonConfigs: [label ? { id: action, label } : {}],
    allowOverlayDismiss: true,
  };
}
