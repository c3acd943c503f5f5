import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';

import type { BackendAnalyticsEvent } from '../../core/analytics/tracking.model';
import { countVisibilityChanges } from '../../core/api/when-shown';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ReservationStatus } from '../../core/constants/reservation-status';
import { StorageService } from '../../core/device/storage.service';
import { ReservationService } from '../../reservations/reservation.service';
import { IconComponent } from '../../ui/icon/icon.component';
import type { BookingCardData, DeskReservation } from '../booking-card.model';
import { parseBookingCardData } from '../desks/desk-booking-card';
import { WorkspaceReservationReviewFormModalComponent } from '../../reviews/components/review-form.modal';
import { ReviewsService } from '../../reviews/reviews.service';
import { BookedByComponent } from './booked-by.component';
import { BookingCardFrameComponent } from './booking-card-frame.component';
import { ReservationOtpDisplayComponent } from './reservation-otp-display.component';

/** Shows a desk booking in the list of bookings or on Home. */
@Component({
  selector: 'app-tavlo-booking-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BookedByComponent,
    BookingCardFrameComponent,
    IconComponent,
    ReservationOtpDisplayComponent,
    WorkspaceReservationReviewFormModalComponent,
  ],
  templateUrl: './tavlo-booking-card.component.html',
  styles: `
    :host {
      display: block;
    }
    app-reservation-otp-display {
      align-self: flex-end;
    }
    p {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      margin: 0;
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
    p app-icon {
      flex: none;
      font-size: 1rem;
    }
  `,
})
export class TavloBookingCardComponent {
  readonly config = input.required<BookingCardData<DeskReservation>>();
  readonly analyticsConfig = input<{ onclick?: BackendAnalyticsEvent }>();
  /** The reservation's id. */
  readonly bookingCardClickEvent = output<string>();

  private readonly reservations = inject(ReservationService);
  private readonly reviews = inject(ReviewsService);
  private readonly storage = inject(StorageService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly warningIcon = CommonIconsUrls.WARNING_ICON;
  protected readonly isReviewOpen = signal(false);
  private readonly visibilityChanges = countVisibilityChanges();
  protected readonly card = computed(() => {
    this.visibilityChanges();
    const { reservation, ...entry } = this.config();
    const news = {
      ...(this.reviews.hasJustReviewed(reservation._id) && { review: { isSubmitted: true } }),
      ...(this.reservations.hasJustCancelled(reservation._id) && {
        status: ReservationStatus.CANCELLED,
        otp: undefined,
      }),
    };
    return parseBookingCardData({ ...entry, reservation: { ...reservation, ...news } });
  });

  /** Explains the visit code, once on each phone. The bookings list calls this on its first desk card. */
  async tryVisitOtpGuide(): Promise<void> {
    const code = this.element.querySelector('app-reservation-otp-display');
    if (code) {
      const [{ showGuideOnce }, { VISIT_OTP_GUIDE }] = await Promise.all([
        import('../../ui/guide/guide-once'),
        import('../desks/visit-otp-guide'),
      ]);
      await showGuideOnce(code, this.storage, VISIT_OTP_GUIDE);
    }
  }
}
