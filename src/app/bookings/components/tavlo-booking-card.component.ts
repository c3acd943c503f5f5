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
import { NavController } from '@ionic/angular/nav-controller';

import type { BackendAnalyticsEvent } from '../../core/analytics/tracking.model';
import { countWakings } from '../../core/api/when-shown';
import { HelpSupportNavigationService } from '../../core/common/help-support-navigation.service';
import { BookingIssueSubcategoryId, IssueCategoryId } from '../../core/common/support-issue.model';
import { BookingCardCta } from '../booking-card';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { StorageService } from '../../core/device/storage.service';
import { IconComponent } from '../../ui/icon/icon.component';
import type { BookingCardData, DeskReservation } from '../booking-card.model';
import { parseBookingCardData } from '../desks/desk-booking-card';
import { WorkspaceReservationReviewFormModalComponent } from '../../reviews/components/review-form.modal';
import { ReviewsService } from '../../reviews/reviews.service';
import { BookedByComponent } from './booked-by.component';
import { BookingCardFrameComponent } from './booking-card-frame.component';
import { ReservationOtpDisplayComponent } from './reservation-otp-display.component';

/** A desk booking with what can be done about it. */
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

  private readonly reviews = inject(ReviewsService);
  private readonly help = inject(HelpSupportNavigationService);
  private readonly storage = inject(StorageService);
  private readonly pages = inject(NavController);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly warningIcon = CommonIconsUrls.WARNING_ICON;
  protected readonly isReviewOpen = signal(false);
  private readonly wakings = countWakings();
  protected readonly card = computed(() => {
    this.wakings();
    const config = this.config();
    const { reservation } = config;
    return parseBookingCardData(
      this.reviews.hasJustReviewed(reservation._id)
        ? { ...config, reservation: { ...reservation, review: { isSubmitted: true } } }
        : config,
    );
  });

  /** The list asks its first card for this; most members need it once in their life. */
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

  protected onCtaClick(type: BookingCardCta): void {
    const { _id, workspace } = this.card();
    switch (type) {
      case BookingCardCta.BOOK_AGAIN:
        void this.pages.navigateForward(['/tavlo/book', workspace._id]);
        break;
      case BookingCardCta.SUPPORT:
        this.help.navigateToIssueSelection({
          categoryId: IssueCategoryId.BOOKING,
          subcategoryId: BookingIssueSubcategoryId.ONGOING,
          data: { reservationId: _id, reservationType: ProductType.INDIVIDUAL },
        });
        break;
      case BookingCardCta.RATE:
        this.isReviewOpen.set(true);
    }
  }
}
