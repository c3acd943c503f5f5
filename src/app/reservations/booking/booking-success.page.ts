import { NgComponentOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, EMPTY, filter, switchMap, timer } from 'rxjs';

import { AddressComponent } from '../../catalogue/components/address.component';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { LatestRequest } from '../../core/api/latest-request';
import { dataOf, Refusal } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { ButtonFill } from '../../core/constants/ui';
import { AppRatingService } from '../../core/device/app-rating.service';
import { failureOf } from '../../core/errors/connection-lost';
import { ErrorService } from '../../core/errors/error.service';
import { AppStateService } from '../../core/session/app-state.service';
import { UserService } from '../../core/session/user.service';
import { ButtonRowComponent } from '../../ui/button/button-row.component';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { IconComponent } from '../../ui/icon/icon.component';
import { PageComponent } from '../../ui/page/page.component';
import { ImagePreloaderDirective } from '../../ui/pictures/image-preloader.directive';
import { PromotionSlotsByPage } from '../../ui/promotion/promotion-page';
import { PromotionComponent } from '../../ui/promotion/promotion.component';
import { type PromotionData, PromotionService } from '../../ui/promotion/promotion.service';
import { BookingDetailsShimmerComponent } from '../components/booking-details-shimmer.component';
import { CancellationPolicyPreviewParserComponent } from '../components/cancellation-policy-preview-parser.component';
import { ReferralNudgeModalComponent } from '../components/referral-nudge.modal';
import {
  ShareDetailsComponent,
  type ShareDetailsConfig,
} from '../components/share-details.component';
import { PostBookingPromptType, type ReferralPromptData } from '../reservation.model';
import { ReservationService } from '../reservation.service';
import { BOOKED_SOURCE, type BookedView } from './booked-source';

/** Milliseconds in which members can read that their booking is confirmed, before a dialog covers the page. */
const TIME_TO_READ = 2000;

/** The page "Booking Confirmed!", for desks and meeting rooms. */
@Component({
  selector: 'app-booking-success',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddressComponent,
    BookingDetailsShimmerComponent,
    ButtonComponent,
    ButtonRowComponent,
    CancellationPolicyPreviewParserComponent,
    IconComponent,
    ImagePreloaderDirective,
    NgComponentOutlet,
    PageComponent,
    PromotionComponent,
    ReferralNudgeModalComponent,
    ShareDetailsComponent,
  ],
  templateUrl: './booking-success.page.html',
  styleUrl: './booking-success.page.css',
})
export default class BookingSuccessComponent {
  protected readonly source = inject(BOOKED_SOURCE);
  private readonly reservations = inject(ReservationService);
  private readonly promotions = inject(PromotionService);
  private readonly rating = inject(AppRatingService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly errors = inject(ErrorService);
  private readonly pages = inject(NavController);
  private readonly id = String(inject(ActivatedRoute).snapshot.paramMap.get(this.source.idParam));
  private readonly account = inject(UserService).defaultAccount;

  protected readonly icons = CommonIconsUrls;
  protected readonly request = new LatestRequest();
  private readonly promptRequest = new LatestRequest();
  protected readonly booking = signal<unknown>(null);
  protected readonly view = computed<BookedView | null>(() => {
    const booking = this.booking();
    return booking ? this.source.viewOf(booking, this.id) : null;
  });
  /** Whether the details did not load, although the booking exists. The page then offers "Retry". */
  protected readonly isConnectionLost = signal(false);
  protected readonly banners = signal<PromotionData['banners']>({});
  protected readonly isReferralOpen = signal(false);
  protected readonly referral = signal<ReferralPromptData | undefined>(undefined);

  protected readonly showsBalance = computed(() => this.account() === ProductType.INDIVIDUAL);
  protected readonly share: ShareDetailsConfig = {
    product: this.source.product,
    bookingSuccessId: this.id,
    buttonConfig: this.source.shareLabel ? { label: this.source.shareLabel } : undefined,
  };
  protected readonly retryButton = getFooterButtonConfig({
    label: 'Retry',
    fill: ButtonFill.OUTLINE,
  });
  protected readonly homeButton = getFooterButtonConfig({
    label: 'Back to Home',
    fill: ButtonFill.OUTLINE,
  });
  protected readonly bookingButton = getFooterButtonConfig({ label: 'View Booking' });

  constructor() {
    const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // If the session ends on this page, or has ended while the booking was being confirmed, the sign-in replaces the
    // page. Tell the member that the booking was received.
    inject(AppStateService)
      .getIsAppSessionInitialized()
      .pipe(
        filter((hasSession) => !hasSession && !page.classList.contains('ion-page-hidden')),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        void this.global.presentToast(
          'Your booking was received. Sign in again and check your bookings.',
          true,
        );
      });
  }

  ionViewWillEnter(): void {
    const { idParam, product, promotionPage } = this.source;
    this.load();
    this.promotions
      .getPromotionData(promotionPage, PromotionSlotsByPage[promotionPage], { [idParam]: this.id })
      .pipe(catchError(() => EMPTY))
      .subscribe((data) => {
        this.banners.set(data?.banners);
      });
    this.analytics.track('BOOKING_SUCCESS_PAGE_VIEWED', { product });
  }

  protected load(): void {
    this.isConnectionLost.set(false);
    this.request.send(dataOf(this.source.getBooking(this.id)), {
      next: (booking) => {
        this.booking.set(booking);
        this.askAfterBooking();
      },
      error: (failure: unknown) => {
        if (failure instanceof Refusal && this.source.showFailure(failure.reply)) {
          return;
        }
        const { status, refusal } = failureOf(failure);
        const message = refusal ?? this.errors.getErrorMessage(failure);
        if (message) {
          void this.global.presentToast(message, !refusal);
        }
        if (refusal || status === 404) {
          void this.pages.navigateForward('/tabs/feed');
        } else {
          // The booking exists. Only its details did not load.
          this.isConnectionLost.set(true);
        }
      },
    });
  }

  protected goHome(): void {
    void this.pages.navigateRoot('/tabs/feed');
  }

  protected viewBooking(): void {
    void this.pages.navigateRoot('/tabs/bookings');
  }

  protected openCancellationPolicy(workspaceId: string): void {
    void this.pages.navigateForward([this.source.policyPath, workspaceId]);
  }

  /** Asks for a rating of the app, or offers the referral programme, if the server wants that. */
  private askAfterBooking(): void {
    const { batchId = '', reservationId } = this.view() ?? {};
    if (!reservationId) {
      return;
    }
    const prompt = timer(TIME_TO_READ).pipe(
      switchMap(() => this.reservations.fetchPostBookingActions(batchId, reservationId)),
    );
    this.promptRequest.send(prompt, {
      next: (reply) => {
        const prompt = reply.success ? reply.data?.prompt : undefined;
        const isSheetOpen = document.querySelector('ion-modal:not(.overlay-hidden)') !== null;
        if (prompt?.type === PostBookingPromptType.APP_REVIEW) {
          void this.rating.requestReview();
        } else if (prompt?.type === PostBookingPromptType.REFERRAL && !isSheetOpen) {
          this.referral.set(prompt.data);
          this.isReferralOpen.set(true);
        }
      },
    });
  }
}
