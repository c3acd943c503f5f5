import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { LatestRequest } from '../../core/api/latest-request';
import { isGoodReply } from '../../core/api/reply';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';
import type { ReservationReview } from '../review.model';
import type { ReviewedReservation } from '../reviewed-reservation';
import { ReviewsService } from '../reviews.service';
import { WorkspaceReservationRatingInputCardComponent } from './rating-input-card.component';
import { WorkspaceReservationReviewFormModalComponent } from './review-form.modal';

/** Shows the member's review of a visit, or asks for one. */
@Component({
  selector: 'app-visit-review',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    WorkspaceReservationRatingInputCardComponent,
    WorkspaceReservationReviewFormModalComponent,
  ],
  template: `
    @if (review(); as review) {
      @if (review.isSubmitted) {
        <h2>Your Review</h2>
        <p
          class="stars"
          role="img"
          [attr.aria-label]="review.odBookingReview?.ratingValue + ' stars'"
        >
          @for (filled of '★'.repeat(review.odBookingReview?.ratingValue ?? 0); track $index) {
            <app-icon [src]="star" aria-hidden="true" />
          }
        </p>
        @if (review.odBookingReview?.comment; as comment) {
          <p>{{ comment }}</p>
        }
      } @else {
        <app-workspace-reservation-rating-input-card
          [reservation]="visit()"
          [userName]="visit().user?.name ?? ''"
          [(ratingValue)]="rating"
        />
      }
    } @else if (request.isLoading()) {
      <i class="skeleton" style="height: 100px"></i>
    } @else {
      <p role="alert">
        Your review could not be loaded.
        <button type="button" class="text-button" (click)="request.retry()">Try again</button>
      </p>
    }
    @if (rating(); as rating) {
      <app-workspace-reservation-review-form-modal
        [config]="{ reservationId: visit()._id, initialRatingValue: rating }"
        (closed)="this.rating.set(0)"
      />
    }
  `,
  styles: `
    h2 {
      margin: 0 0 var(--app-space-3);
      font: var(--app-type-section);
    }
    p {
      margin: 0;
      font: var(--app-type-body);
      overflow-wrap: anywhere;
    }
    .stars {
      display: flex;
      gap: var(--app-space-1);
      margin-bottom: var(--app-space-2);
      font-size: 24px;
      line-height: 0;
    }
  `,
})
export class VisitReviewComponent implements OnInit {
  readonly visit = input.required<ReviewedReservation>();

  private readonly reviews = inject(ReviewsService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly request = new LatestRequest();
  protected readonly review = signal<ReservationReview | null>(null);
  protected readonly rating = signal(0);
  protected readonly star = CommonIconsUrls.STAR_FILLED;

  ngOnInit(): void {
    const { _id } = this.visit();
    this.request.send(this.reviews.getWorkspaceBookingReview(_id), {
      next: (reply) => {
        if (isGoodReply(reply)) {
          this.review.set(reply.data.review);
        }
      },
    });
    this.reviews.reviewSubmittedAction$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ reservationId, odBookingReview }) => {
        if (reservationId === _id) {
          this.review.set({ isSubmitted: true, odBookingReview });
        }
      });
  }
}
