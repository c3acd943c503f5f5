/*
 * Draws a rating input for one reservation and opens the review form as soon as a star value is
 * set. The reservation flows from `config` through a computed signal into the template, and the
 * `rating` signal decides whether the form exists. Separately, an effect watches the reviews
 * service and takes the card out of the shared feed list once this reservation counts as reviewed.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { WorkspaceReservationRatingInputCardComponent } from '../../reviews/components/rating-input-card.component';
import { WorkspaceReservationReviewFormModalComponent } from '../../reviews/components/review-form.modal';
import type { ReviewedReservation } from '../../reviews/reviewed-reservation';
import { ReviewsService } from '../../reviews/reviews.service';
import { FEED_LIST } from '../feed-renderers';
import { AppComponentType, type FeedCard, type FeedItem } from '../feed.model';

type ReviewCard = FeedCard<{ reservation: ReviewedReservation }>;

/** Asks for a review of a past visit. After the review, `withoutReviewCard` may remove the card from the feed. */
@Component({
  selector: 'app-feed-od-booking-review-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    WorkspaceReservationRatingInputCardComponent,
    WorkspaceReservationReviewFormModalComponent,
  ],
  template: `
    @if (reservation(); as reservation) {
      <app-workspace-reservation-rating-input-card
        [reservation]="reservation"
        [userName]="reservation.user?.name ?? ''"
        [ratingValue]="rating()"
        (ratingValueChange)="rate($event)"
      />
      @if (rating(); as rating) {
        <app-workspace-reservation-review-form-modal
          [config]="{ reservationId: reservation._id, initialRatingValue: rating }"
          (closed)="this.rating.set(0)"
        />
      }
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--app-space-4);
    }
  `,
  host: { class: 'raised' },
})
export class OdBookingReviewCardComponent {
  readonly config = input.required<ReviewCard>();

  private readonly analytics = inject(AnalyticsService);
  /**
   * 0 means that no stars are chosen, so the form is not drawn. Closing the form sets 0 again, and
   * the next choice then creates a new form with the new initial value.
   */
  protected readonly rating = signal(0);
  protected readonly reservation = computed(() => this.config().data?.data.reservation);

  constructor() {
    // Both are injected here because the effect's callback runs later, outside the injection
    // context.
    const list = inject(FEED_LIST);
    const reviews = inject(ReviewsService);
    // An effect also notices a review that was given before this card was drawn.
    effect(() => {
      // Without a reservation, `_id` is undefined and the effect does nothing.
      const { _id } = this.reservation() ?? {};
      if (_id && reviews.hasJustReviewed(_id)) {
        // Signals that are read during the list change do not become dependencies of this effect,
        // so a later change of the list does not run it again.
        untracked(() => {
          list.applySavedChange((items) => withoutReviewCard(items, _id));
        });
      }
    });
  }

  protected rate(stars: number): void {
    this.rating.set(stars);
    this.analytics.trackBackendGeneratedEvent(this.config().data?.analytics?.onclick);
  }
}

/**
 * Removes the review card of this reservation, but only if it is the first review card in the feed, and not inside a
 * container.
 */
function withoutReviewCard(items: readonly FeedItem[], reservationId: string): readonly FeedItem[] {
  // Looks at top-level items only. The cast is needed because the shape of `data` differs by item
  // type.
  const card = items.find(
    ({ data }) =>
      (data as ReviewCard['data'] | undefined)?.type === AppComponentType.OD_BOOKING_REVIEW_CARD,
  );
  // With review cards for r1 and then r2, the id r2 changes nothing, because the search stops at
  // r1. The same array is then returned, not a copy.
  return (card as ReviewCard | undefined)?.data?.data.reservation._id === reservationId
    ? items.filter((item) => item !== card)
    : items;
}
