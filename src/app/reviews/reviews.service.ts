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

/** Reviews of desk bookings, the member's own and those of others. */
@Injectable({ providedIn: 'root' })
export class ReviewsService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly locations = inject(SelectedLocationService);
  private readonly pages = inject(NavController);

  private readonly submitted = new Subject<ReviewSubmittedAction>();
  /** Cards that ask for the same review follow it. */
  readonly reviewSubmittedAction$ = this.submitted.asObservable();
  /** For cards that are drawn later, from a list that was read before. */
  private readonly reviewed = signal<readonly string[]>([]);

  constructor() {
    this.submitted.subscribe(({ reservationId }) => {
      this.reviewed.update((ids) => [...ids, reservationId]);
    });
  }

  /** Since the app began; a record that was read later says so itself. */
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

  /** After an answer that got lost the server may hold the review; who asks for it hears so. */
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

  /** Thanks the member and offers what to do next. */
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

  /** Its callers decide what a failure means. */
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
  // An action of a newer server leaves the modal's own "Done".
  const label: string | undefined = ACTION_LABELS[action];
  return {
    heading,
    description,
    instruction: actionDescription,
    buttonConfigs: [label ? { id: action, label } : {}],
    allowOverlayDismiss: true,
  };
}
