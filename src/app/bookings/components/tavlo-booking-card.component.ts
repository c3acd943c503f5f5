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
import { toSignal } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { tap } from 'rxjs';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import type { BackendAnalyticsEvent } from '../../core/analytics/tracking.model';
import { HelpSupportNavigationService } from '../../core/common/help-support-navigation.service';
import { BookingIssueSubcategoryId, IssueCategoryId } from '../../core/common/support-issue.model';
import { BookingCardCta } from '../booking-card';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { ThemeColor, ThemeColorCodes, UiSize } from '../../core/constants/ui';
import { StorageService } from '../../core/device/storage.service';
import { ButtonComponent } from '../../ui/button/button.component';
import { RectangleChipComponent } from '../../ui/chip/rectangle-chip.component';
import { CardLinkDirective } from '../../ui/feedback/card-link.directive';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';
import { OtherInfoComponent } from '../../ui/info-card/other-info.component';
import { ResizedImagePreloaderDirective } from '../../ui/pictures/resized-image-preloader.directive';
import type { BookingCardData, DeskReservation } from '../booking-card.model';
import { parseBookingCardData } from '../desks/desk-booking-card';
import type { ReviewSubmittedAction } from '../../reviews/review.model';
import { ReviewsService } from '../../reviews/reviews.service';
import { AddressModalComponent } from './address.modal';
import { ReservationOtpDisplayComponent } from './reservation-otp-display.component';

/** A desk booking with what can be done about it. */
@Component({
  selector: 'app-tavlo-booking-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddressModalComponent,
    ButtonComponent,
    CardLinkDirective,
    IconComponent,
    OtherInfoComponent,
    RectangleChipComponent,
    ReservationOtpDisplayComponent,
    ResizedImagePreloaderDirective,
    UiFeedbackDirective,
  ],
  templateUrl: './tavlo-booking-card.component.html',
  styleUrl: './booking-card.css',
})
export class TavloBookingCardComponent {
  readonly config = input.required<BookingCardData<DeskReservation>>();
  readonly analyticsConfig = input<{ onclick?: BackendAnalyticsEvent }>();
  /** The reservation's id. */
  readonly bookingCardClickEvent = output<string>();

  private readonly analytics = inject(AnalyticsService);
  private readonly help = inject(HelpSupportNavigationService);
  private readonly storage = inject(StorageService);
  private readonly pages = inject(NavController);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly icons = CommonIconsUrls;
  protected readonly feedbackColor = ThemeColorCodes.GREY;
  protected readonly noteConfig = { size: UiSize.DEFAULT, themeColor: ThemeColor.WARNING };
  protected readonly isAddressModalOpen = signal(false);
  private readonly lastReview = toSignal(
    inject(ReviewsService).reviewSubmittedAction$.pipe(
      tap((review) => {
        this.setCardReviewSubmitted(review);
      }),
    ),
  );
  protected readonly card = computed(() => {
    this.lastReview();
    return parseBookingCardData(this.config());
  });

  /** The list asks its first card for this; most members need it once in their life. */
  async tryVisitOtpGuide(): Promise<void> {
    const code = this.element.querySelector('app-reservation-otp-display');
    if (code) {
      const { showVisitOtpGuide } = await import('../desks/visit-otp-guide');
      await showVisitOtpGuide(code, this.storage);
    }
  }

  protected onBookingCardClick(): void {
    this.sendClick();
    this.bookingCardClickEvent.emit(this.card()._id);
  }

  protected onCtaClick(type: BookingCardCta): void {
    this.sendClick();
    const { _id, workspace } = this.card();
    switch (type) {
      case BookingCardCta.BOOK_AGAIN:
        void this.pages.navigateForward(['/tavlo/book', workspace._id]);
        break;
      case BookingCardCta.HOW_TO_REACH:
        this.isAddressModalOpen.set(true);
        break;
      case BookingCardCta.SUPPORT:
        this.help.navigateToIssueSelection({
          categoryId: IssueCategoryId.BOOKING,
          subcategoryId: BookingIssueSubcategoryId.ONGOING,
          data: { reservationId: _id, reservationType: ProductType.INDIVIDUAL },
        });
        break;
      case BookingCardCta.RATE:
        // The booking's own page asks for the review.
        this.bookingCardClickEvent.emit(_id);
    }
  }

  /** In the list's own record, so that a card drawn from it later does not ask again. */
  private setCardReviewSubmitted({ reservationId }: ReviewSubmittedAction): void {
    const { _id, review } = this.config().reservation;
    if (review && _id === reservationId) {
      review.isSubmitted = true;
    }
  }

  private sendClick(): void {
    const { onclick } = this.analyticsConfig() ?? {};
    if (onclick) {
      this.analytics.trackBackendGeneratedEvent(onclick);
    }
  }
}
