/*
 * Loads the past visits that still need a review and shows them in a panel, with a star rating for
 * each. A tap on the stars fills the rated signal, which opens the review form on top, and closing
 * the form or the panel leads to the dismiss method. The list is loaded again when the id of the
 * signed-in user changes. The panel's visibility is a signal of its own, so it can close while the
 * list of visits stays as it is.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, map, switchMap, tap } from 'rxjs';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { transformReservation } from '../../core/analytics/analytics-transformer';
import { isGoodReply } from '../../core/api/reply';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ModalCloseRole } from '../../core/errors/api-error.model';
import { UserService } from '../../core/session/user.service';
import { WorkspaceReservationReviewFormModalComponent } from '../../reviews/components/review-form.modal';
import { isReviewable, type ReviewedReservation } from '../../reviews/reviewed-reservation';
import { ReviewsService } from '../../reviews/reviews.service';
import { IconComponent } from '../../ui/icon/icon.component';
import { RatingInputComponent } from '../../ui/star-rating/rating-input.component';
import { getWorkspaceDisplayName } from '../../catalogue/workspaces-parser';
import { BottomActionItemType, BottomActionPanelService } from './bottom-action-panel.service';

/** Asks for reviews of past visits. Slides up at the bottom of Home. */
@Component({
  selector: 'app-bottom-action-panel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, RatingInputComponent, WorkspaceReservationReviewFormModalComponent],
  template: `
    @if (isOpen()) {
      <aside animate.enter="rise" animate.leave="sink">
        <button type="button" aria-label="Close" (click)="closePanel()">
          <app-icon [src]="closeIcon" aria-hidden="true" />
        </button>
        <div>
          @for (visit of visits(); track visit._id) {
            <p>
              How was your day at <strong>{{ nameOf(visit) }}?</strong>
            </p>
            <app-rating-input
              [config]="{ size: 'small' }"
              [value]="rated()?.visit === visit ? rated()?.stars : 0"
              (valueChange)="rate(visit, $event)"
            />
          }
        </div>
      </aside>
    }
    @if (rated(); as rated) {
      <app-workspace-reservation-review-form-modal
        [config]="{ reservationId: rated.visit._id, initialRatingValue: rated.stars }"
        (closed)="finish(rated.visit, $event.role)"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    aside {
      position: relative;
      border-radius: var(--app-corner-sheet);
      background: var(--app-card);
      box-shadow: var(--app-shadow-over);
      text-align: center;
    }
    div {
      display: grid;
      gap: var(--app-space-3);
      /* This height usually cuts a question in the middle, so that the member sees that the list goes on. */
      max-height: min(14rem, 40vh);
      padding: var(--app-space-6) var(--app-space-8) var(--app-space-4);
      overflow-y: auto;
    }
    .rise {
      animation: rise var(--app-quick);
    }
    .sink {
      animation: rise var(--app-quick) reverse;
    }
    @keyframes rise {
      from {
        opacity: 0;
        transform: translateY(200px);
      }
    }
    p {
      margin: 0;
      font: var(--app-type-body);
      overflow-wrap: anywhere;
    }
    strong {
      font: var(--app-type-name);
    }
    button {
      position: absolute;
      top: 0;
      right: 0;
      width: var(--app-touch);
      height: var(--app-touch);
      padding: 0;
      border: 0;
      background: none;
      font-size: 20px;
      line-height: 0;
      color: var(--app-ink-2);
    }
  `,
})
export class BottomActionPanelComponent {
  private readonly panel = inject(BottomActionPanelService);
  private readonly analytics = inject(AnalyticsService);

  protected readonly visits = signal<readonly ReviewedReservation[]>([]);
  protected readonly isOpen = signal(false);
  /**
   * The visit whose review form is open, with the stars tapped for it, or null when no form is
   * open. The template compares the visit by identity, so this must hold the same object as the
   * visits signal. Otherwise the stars in the panel would stay at 0.
   */
  protected readonly rated = signal<{ visit: ReviewedReservation; stars: number } | null>(null);
  protected readonly closeIcon = CommonIconsUrls.CLOSE_BUTTON;
  protected readonly nameOf = ({ workspace }: ReviewedReservation) =>
    getWorkspaceDisplayName(workspace);

  constructor() {
    const reviews = inject(ReviewsService);
    // Only a change of the id passes, so an update of the same user neither clears the panel nor
    // loads it again. The reset runs before the new request starts, and switchMap drops an answer
    // still on its way for the previous user.
    inject(UserService)
      .getUser()
      .pipe(
        map((user) => user?._id),
        distinctUntilChanged(),
        // Another member may have signed in. Do not ask them about the visits of the previous one.
        tap(() => {
          this.isOpen.set(false);
          this.rated.set(null);
          this.visits.set([]);
        }),
        switchMap(() => this.panel.getBottomActionPanelData()),
        takeUntilDestroyed(),
      )
      .subscribe((reply) => {
        // A failed reply counts as an empty list, which leaves the panel closed.
        const items = isGoodReply(reply) ? (reply.data.items ?? []) : [];
        // The order of the filters matters. Items of other types go first, then isReviewable
        // removes absent or unsuitable reservations, and only then is the id read. Reading it
        // earlier would throw for an item without a reservation.
        this.visits.set(
          items
            .filter(({ type }) => type === BottomActionItemType.OD_BOOKING_REVIEW_PENDING)
            .map(({ data }) => data?.reservation)
            .filter(isReviewable)
            // The server may have sent this list before it received the review.
            .filter(({ _id }) => !reviews.hasJustReviewed(_id)),
        );
        // Uses the filtered list, so the panel stays closed when the server sent items but none of
        // them is left to review.
        this.isOpen.set(this.visits().length > 0);
      });
    // Reviews can also be submitted outside this panel, so only one that belongs to a listed visit
    // closes it. The whole panel closes then, even if other visits are still waiting for a review.
    reviews.reviewSubmittedAction$.pipe(takeUntilDestroyed()).subscribe(({ reservationId }) => {
      if (this.visits().some(({ _id }) => _id === reservationId)) {
        this.isOpen.set(false);
      }
    });
  }

  protected rate(visit: ReviewedReservation, stars: number): void {
    // Opens the form, which starts with these stars. The panel stays open behind it.
    this.rated.set({ visit, stars });
    this.analytics.track('BOOKING_RATING_INPUT_CLICKED', transformReservation(visit));
  }

  protected finish(visit: ReviewedReservation, role?: string): void {
    // Removes the form and sets the stars in the panel back to 0, whatever the role is.
    this.rated.set(null);
    // Only a cancelled form dismisses the visit. After a submitted review the subscription in the
    // constructor closes the panel.
    if (role === ModalCloseRole.CANCEL) {
      this.dismiss(visit, 'BOOKING_REVIEW_DISMISSED');
    }
  }

  /**
   * Closing the panel dismisses each listed visit with its own request, so three visits cause
   * three requests and up to three analytics events.
   */
  protected closePanel(): void {
    for (const visit of this.visits()) {
      this.dismiss(visit, 'BOOKING_REVIEW_POPUP_DISMISSED');
    }
  }

  private dismiss(
    visit: ReviewedReservation,
    event: 'BOOKING_REVIEW_DISMISSED' | 'BOOKING_REVIEW_POPUP_DISMISSED',
  ): void {
    // Closes at once instead of waiting for the server, so a failed request does not bring the
    // panel back.
    this.isOpen.set(false);
    // This subscription is not tied to the component, so leaving Home does not cancel the request.
    // An HTTP request completes by itself, so nothing has to be unsubscribed.
    this.panel.dismissReviewPendingBottomActionItem(visit._id).subscribe(({ success }) => {
      // Only a dismissal that the server has accepted is reported.
      if (success) {
        this.analytics.track(event, transformReservation(visit));
      }
    });
  }
}
