import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { catchError, EMPTY, firstValueFrom, forkJoin, map } from 'rxjs';

import { getWorkspaceDisplayName } from '../../catalogue/workspaces-parser';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { transformReservation } from '../../core/analytics/analytics-transformer';
import { LatestRequest } from '../../core/api/latest-request';
import { isGoodReply } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { DraftsService } from '../../core/session/drafts.service';
import { formatDate } from '../../core/time/date-format';
import { GlobalService } from '../../core/common/global.service';
import { workspaceTime } from '../../core/time/workspace-time';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ModalCloseRole } from '../../core/errors/api-error.model';
import { ReservationService } from '../../reservations/reservation.service';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { IconComponent } from '../../ui/icon/icon.component';
import { ImagePreloaderDirective } from '../../ui/pictures/image-preloader.directive';
import { type ModalClosing, wasClosedWithoutButton } from '../../ui/sheet/modal-closing';
import { SheetComponent } from '../../ui/sheet/sheet.component';
import { RatingInputComponent } from '../../ui/star-rating/rating-input.component';
import { InputTextareaComponent } from '../../ui/text-area/input-textarea.component';
import {
  getCommentPlaceholderByValue,
  getFeedbackPromptByValue,
  getRatingDescriptionByValue,
  getRatingTagsByValue,
} from '../rating-bands';
import type { RatingConfigurationItem } from '../review.model';
import { isReviewable, type ReviewedReservation, VISIT_DATE } from '../reviewed-reservation';
import { ReviewsService } from '../reviews.service';

export interface ReviewFormModalConfig {
  reservationId: string;
  /** The stars that the member has tapped already. */
  initialRatingValue?: number;
}

/** The sheet in which a member reviews a past desk booking. It opens automatically when a template creates it. */
@Component({
  selector: 'app-workspace-reservation-review-form-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    IconComponent,
    ImagePreloaderDirective,
    InputTextareaComponent,
    RatingInputComponent,
    SheetComponent,
  ],
  templateUrl: './review-form.modal.html',
  styleUrl: './review-form.modal.css',
})
export class WorkspaceReservationReviewFormModalComponent implements OnInit {
  readonly config = input.required<ReviewFormModalConfig>();
  /** The `role` tells how the form was closed, for example `SUBMIT`. */
  readonly closed = output<ModalClosing>();

  private readonly reviews = inject(ReviewsService);
  private readonly reservations = inject(ReservationService);
  private readonly drafts = inject(DraftsService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly saver = inject(SaveService);
  protected readonly request = new LatestRequest();
  private readonly sheet = viewChild.required(SheetComponent);

  /** Set once, when the form opens, because `config` may change to another booking later. */
  private reservationId = '';
  private readonly visit = signal<{
    reservation: ReviewedReservation;
    bands?: RatingConfigurationItem[];
  } | null>(null);
  protected readonly rating = linkedSignal(() => this.config().initialRatingValue ?? 0);
  protected readonly tags = signal<readonly string[]>([]);
  protected readonly comment = signal<string | undefined>(undefined);

  protected readonly icons = CommonIconsUrls;
  protected readonly view = computed(() => {
    const visit = this.visit();
    if (!visit) {
      return null;
    }
    const { bands, reservation } = visit;
    const { workspace, reservationDate } = reservation;
    const rating = this.rating();
    return {
      workspaceName: getWorkspaceDisplayName(workspace),
      imageUrl: workspace.spaceImage?.url,
      place: [workspace.location, workspace.city].filter(Boolean).join(', '),
      date: formatDate(workspaceTime(reservationDate), VISIT_DATE),
      description: getRatingDescriptionByValue(rating, bands),
      prompt: getFeedbackPromptByValue(rating, bands),
      tags: getRatingTagsByValue(rating, bands),
      commentBox: {
        name: 'text',
        placeholder: getCommentPlaceholderByValue(rating, bands) ?? '',
        rows: 5,
        maxlength: 250,
      },
    };
  });
  protected readonly submitButton = computed(() =>
    getFooterButtonConfig({ label: 'Submit', disabled: !this.rating() || !this.visit() }),
  );

  ngOnInit(): void {
    this.reservationId = this.config().reservationId;
    this.comment.set(this.drafts.read(this.draft()) || undefined);
    const reservation = this.reservations
      .getReservationById<Partial<ReviewedReservation>>(this.reservationId)
      .pipe(
        catchError(() => {
          void this.sheet().close(undefined, ModalCloseRole.CANCEL);
          return EMPTY;
        }),
      );
    this.request.send(
      forkJoin([this.reviews.getUserReviewConfiguration(), reservation]).pipe(
        map(([config, reply]) =>
          isGoodReply(reply) && isReviewable(reply.data.reservation)
            ? { reservation: reply.data.reservation, bands: config.data?.odBookingReviewConfig }
            : null,
        ),
      ),
      {
        next: (visit) => {
          this.visit.set(visit);
          if (!visit) {
            void this.sheet().close();
          }
        },
      },
    );
  }

  /** Sets the rating, and removes selected tags that do not belong to it. */
  protected rate(rating: number): void {
    this.rating.set(rating);
    const offered = this.view()?.tags.map(({ value }) => value) ?? [];
    this.tags.update((tags) => tags.filter((tag) => offered.includes(tag)));
  }

  protected toggle(tag: string): void {
    this.tags.update((tags) =>
      tags.includes(tag) ? tags.filter((other) => other !== tag) : [...tags, tag],
    );
  }

  protected readonly submit = async (): Promise<void> => {
    const { reservation } = this.visit() ?? {};
    if (!reservation) {
      return;
    }
    const review = {
      ratingValue: this.rating(),
      selectedTags: [...this.tags()],
      comment: this.comment(),
    };
    const { reservationId } = this;
    const call = this.reviews.submitWorkspaceBookingReview(reservationId, review, {
      workspaceId: reservation.workspace._id,
    });
    await this.saver.save(call, {
      saved: () => {
        this.analytics.track('BOOKING_REVIEW_SUBMITTED', transformReservation(reservation));
        return this.sheet().close(undefined, ModalCloseRole.SUBMIT);
      },
      // The service shows the reason, if there is one. Close the form only if the server already has the review.
      refused: async (reply) => {
        const isReviewed = this.reviews.isReviewed(reservationId);
        if (await firstValueFrom(isReviewed, { defaultValue: false })) {
          await this.sheet().close(undefined, ModalCloseRole.SUBMIT);
          if (!reply) {
            void this.global.presentToast('Your review has arrived.');
          }
        }
      },
      signedOut: 'Your review was not sent. Sign in again to send it.',
    });
  };

  protected write(comment: string): void {
    this.comment.set(comment);
    this.drafts.write(this.draft(), comment);
  }

  private draft(): string {
    return `review of ${this.reservationId}`;
  }

  protected finish(closing: ModalClosing): void {
    // Delete the draft only if the member has closed the form on purpose. A page change closes it without a role.
    if (closing.role && !wasClosedWithoutButton(closing) && this.visit()) {
      this.drafts.write(this.draft(), '');
    }
    this.closed.emit(closing);
  }
}
