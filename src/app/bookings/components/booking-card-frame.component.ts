import { ChangeDetectionStrategy, Component, inject, input, output, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import type { BackendAnalyticsEvent } from '../../core/analytics/tracking.model';
import { HelpSupportNavigationService } from '../../core/support/help-support-navigation.service';
import { BookingIssueSubcategoryId, IssueCategoryId } from '../../core/support/support-issue.model';
import { ThemeColor, ThemeColorCodes, UiSize } from '../../core/constants/ui';
import { CardLinkDirective } from '../../ui/feedback/card-link.directive';
import { ButtonComponent } from '../../ui/button/button.component';
import { RectangleChipComponent } from '../../ui/chip/rectangle-chip.component';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { OtherInfoComponent } from '../../ui/info-card/other-info.component';
import { ResizedImagePreloaderDirective } from '../../ui/pictures/resized-image-preloader.directive';
import { BookingCardCta, type BookingCardView } from '../booking-card.model';
import { AddressModalComponent } from './address.modal';

/** Shows what all booking cards have: day, status, picture, notes and buttons. */
@Component({
  selector: 'app-booking-card-frame',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddressModalComponent,
    ButtonComponent,
    CardLinkDirective,
    OtherInfoComponent,
    RectangleChipComponent,
    ResizedImagePreloaderDirective,
    UiFeedbackDirective,
  ],
  templateUrl: './booking-card-frame.component.html',
  styleUrl: './booking-card-frame.component.css',
})
export class BookingCardFrameComponent {
  readonly card = input.required<BookingCardView>();
  readonly analyticsConfig = input<{ onclick?: BackendAnalyticsEvent }>();
  readonly opened = output();
  readonly rate = output();

  private readonly analytics = inject(AnalyticsService);
  private readonly help = inject(HelpSupportNavigationService);
  private readonly pages = inject(NavController);

  protected readonly feedbackColor = ThemeColorCodes.GREY;
  protected readonly noteConfig = { size: UiSize.DEFAULT, themeColor: ThemeColor.WARNING };
  protected readonly isAddressModalOpen = signal(false);

  protected open(): void {
    this.sendClick();
    this.opened.emit();
  }

  protected onCtaClick(type: BookingCardCta): void {
    this.sendClick();
    const { _id, product, bookAgain } = this.card();
    switch (type) {
      case BookingCardCta.HOW_TO_REACH:
        this.isAddressModalOpen.set(true);
        break;
      case BookingCardCta.BOOK_AGAIN:
        void this.pages.navigateForward(bookAgain);
        break;
      case BookingCardCta.SUPPORT:
        this.help.navigateToIssueSelection({
          categoryId: IssueCategoryId.BOOKING,
          subcategoryId: BookingIssueSubcategoryId.ONGOING,
          data: { reservationId: _id, reservationType: product },
        });
        break;
      case BookingCardCta.RATE:
        this.rate.emit();
    }
  }

  private sendClick(): void {
    this.analytics.trackBackendGeneratedEvent(this.analyticsConfig()?.onclick);
  }
}
