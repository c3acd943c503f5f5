/*
 * Shows a finished booking, found by the batch id in the route, with its dates, members, workspace
 * and promotions. On entry the booking details and the promotions are requested separately, so
 * neither waits for the other. Once the details are parsed and stored, the server is asked whether
 * to follow up with an app rating or a referral offer. The page's content and its sheets are
 * derived from the stored booking. If the details can't be shown, the member is sent on: home
 * after a refusal, to the bookings list after a failed call.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, EMPTY } from 'rxjs';

import { BookingDetailsShimmerComponent } from '../../reservations/components/booking-details-shimmer.component';
import { CancellationPolicyPreviewParserComponent } from '../../reservations/components/cancellation-policy-preview-parser.component';
import { ReferralNudgeModalComponent } from '../../reservations/components/referral-nudge.modal';
import {
  ShareDetailsComponent,
  type ShareDetailsConfig,
} from '../../reservations/components/share-details.component';
import {
  type ParsedBookingSuccessData,
  parseBookingSuccessResponse,
} from '../../reservations/desks/desk-booking-parser';
import type { BookingSuccessDetails } from '../../reservations/desks/desk-prebooking.model';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { LatestRequest } from '../../core/api/latest-request';
import { isExpiredSession, isGoodReply } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { BookingSuccessErrorMessages } from '../../catalogue/meeting-room-error-messages';
import { ProductType } from '../../core/constants/product-type';
import { ButtonFill } from '../../core/constants/ui';
import { AppRatingService } from '../../core/device/app-rating.service';
import { logWarning } from '../../core/errors/console';
import {
  PostBookingPromptType,
  type ReferralPromptData,
} from '../../reservations/reservation.model';
import { ReservationService } from '../../reservations/reservation.service';
import { UserService } from '../../core/session/user.service';
import { ButtonRowComponent } from '../../ui/button/button-row.component';
import { ButtonComponent } from '../../ui/button/button.component';
import { FooterBodyComponent } from '../../ui/footer/footer-body.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { HeaderTemplateType } from '../../ui/header/header-config.model';
import { HeaderComponent } from '../../ui/header/header.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { ResizedImagePreloaderDirective } from '../../ui/pictures/resized-image-preloader.directive';
import { PromotionPage, PromotionSlotsByPage } from '../../ui/promotion/promotion-page';
import { PromotionComponent } from '../../ui/promotion/promotion.component';
import { type PromotionData, PromotionService } from '../../ui/promotion/promotion.service';
import { AddressComponent } from '../../workspace-details/components/address.component';
import {
  BookingDetailsSheetModalComponent,
  BookingDetailsSheetType,
} from '../components/booking-details-sheet.modal';
import { TavloBookingDetailsContentComponent } from '../components/tavlo-booking-details-content.component';

/** The desk is booked. */
@Component({
  selector: 'app-booking-success',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddressComponent,
    BookingDetailsSheetModalComponent,
    BookingDetailsShimmerComponent,
    ButtonComponent,
    ButtonRowComponent,
    CancellationPolicyPreviewParserComponent,
    FooterBodyComponent,
    HeaderComponent,
    IonContent,
    IonFooter,
    IonHeader,
    IconComponent,
    PromotionComponent,
    ReferralNudgeModalComponent,
    ResizedImagePreloaderDirective,
    ShareDetailsComponent,
    TavloBookingDetailsContentComponent,
  ],
  templateUrl: './tavlo-booking-success.page.html',
  styleUrl: './tavlo-booking-success.page.css',
})
export default class TavloBookingSuccessComponent {
  private readonly reservations = inject(ReservationService);
  private readonly promotions = inject(PromotionService);
  private readonly rating = inject(AppRatingService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);
  /**
   * Kept as null when the route has no such parameter, so that ionViewWillEnter can tell and stop.
   */
  private readonly batchId = inject(ActivatedRoute).snapshot.paramMap.get('batchId');
  private readonly sheet = viewChild.required(BookingDetailsSheetModalComponent);
  /**
   * Undefined until the account is first emitted. toSignal needs the injection context of a field
   * initialiser and unsubscribes when the component is destroyed.
   */
  private readonly account = toSignal(inject(UserService).getDefaultAccount());
  private readonly request = new LatestRequest();

  protected readonly icons = CommonIconsUrls;
  protected readonly booking = signal<ParsedBookingSuccessData | null>(null);
  protected readonly banners = signal<PromotionData['banners']>({});
  protected readonly isReferralOpen = signal(false);
  protected readonly referral = signal<ReferralPromptData | undefined>(undefined);
  /**
   * The second test keeps the page in its loading state when the request has ended without giving
   * a booking.
   */
  protected readonly isLoading = computed(() => this.request.isLoading() || !this.booking());

  /**
   * Until the account is known the comparison fails, so the header starts without the balance and
   * gains it later.
   */
  protected readonly header = computed(() => ({
    template:
      this.account() === ProductType.INDIVIDUAL
        ? { type: HeaderTemplateType.ACCOUNT_BALANCE }
        : null,
  }));
  protected readonly share: ShareDetailsConfig = {
    product: ProductType.INDIVIDUAL,
    bookingSuccessId: this.batchId ?? undefined,
  };
  protected readonly homeButton = getFooterButtonConfig({
    label: 'Back to Home',
    fill: ButtonFill.OUTLINE,
  });
  protected readonly bookingButton = getFooterButtonConfig({ label: 'View Booking' });
  /**
   * `dates` is declared further down, which works because a computed runs only when it is first
   * read, after all fields are initialised. Reading this.dates() directly in a field initialiser
   * up here would fail.
   */
  protected readonly content = computed(() => {
    const { workspace, members = [] } = this.booking() ?? {};
    return {
      workspaceDisplayName: workspace?.displayName ?? '',
      formattedAddress: workspace?.address ?? '',
      dates: this.dates(),
      members,
    };
  });
  /**
   * One entry for each reservation, in the order of the booking, and an empty list before it is
   * loaded. The content and the dates sheet share it, so they show the same days.
   */
  private readonly dates = computed(() =>
    (this.booking()?.reservations ?? []).map(({ date }) => date),
  );

  ionViewWillEnter(): void {
    // Without an id there is nothing to ask for, so the details, the promotions and the page-view
    // event are all skipped.
    if (!this.batchId) {
      logWarning(BookingSuccessErrorMessages.bookingSuccessBatchId);
      return;
    }
    this.load(this.batchId);
    // A failure ends this stream silently and leaves the banners as they are; the booking is shown
    // regardless.
    this.promotions
      .getPromotionData(
        PromotionPage.TAVLO_DESK_BOOKING_SUCCESS,
        PromotionSlotsByPage.TAVLO_DESK_BOOKING_SUCCESS,
        { batchId: this.batchId },
      )
      .pipe(catchError(() => EMPTY))
      .subscribe((data) => {
        this.banners.set(data?.banners);
      });
    // Sent on each entry with an id, without waiting for the details, so it counts views whose
    // loading fails too.
    this.analytics.track('BOOKING_SUCCESS_PAGE_VIEWED', { product: ProductType.INDIVIDUAL });
  }

  protected goHome(): void {
    // As a root navigation this drops the page stack, so the way back does not lead into the
    // finished booking flow.
    void this.pages.navigateRoot('/tabs/feed');
  }

  /** The list hears of the new booking when it is there to load it. */
  protected async viewBooking(): Promise<void> {
    await this.pages.navigateRoot('/tabs/bookings');
    this.reservations.setBookingListUpdate(true);
  }

  protected showMembers(): void {
    this.sheet().present({
      type: BookingDetailsSheetType.MEMBERS,
      data: { members: this.booking()?.members ?? [] },
    });
  }

  protected showDates(): void {
    this.sheet().present({
      type: BookingDetailsSheetType.DATES,
      data: { dates: this.dates(), rawWorkHours: this.booking()?.workspace.workHours },
    });
  }

  protected openCancellationPolicy(workspaceId: string): void {
    void this.pages.navigateForward(['/tavlo/workspaces/policy/cancellation', workspaceId]);
  }

  /**
   * A good reply fills the page and a refusal shows the server's reason and goes home. An expired
   * session is passed over here, without a toast or navigation.
   */
  private load(batchId: string): void {
    this.request.send(this.reservations.getBookingSuccessDetails<BookingSuccessDetails>(batchId), {
      next: (reply) => {
        if (isGoodReply(reply)) {
          const booking = parseBookingSuccessResponse(reply.data);
          // Stored before the follow-up question is sent, so the details don't depend on its
          // answer.
          this.booking.set(booking);
          // The first reservation stands for the whole batch in that question. With an empty list
          // the index gives undefined, and askAfterBooking returns at once.
          this.askAfterBooking(batchId, booking.reservations[0]?._id);
        } else if (!isExpiredSession(reply)) {
          void this.global.presentToast(reply.reason ?? '');
          this.goHome();
        }
      },
      // Whoever comes here has booked, whatever becomes of the details.
      error: () => {
        void this.global.presentToast('Your desk is booked. You find it under Bookings.');
        void this.viewBooking();
      },
    });
  }

  /** The server may want a rating of the app, or to offer the referral programme. */
  private askAfterBooking(batchId: string, reservationId: string | undefined): void {
    if (!reservationId) {
      return;
    }
    // The prompt is optional, so a failed call is dropped without a message and the page stays as
    // it is.
    this.reservations
      .fetchPostBookingActions(batchId, reservationId)
      .pipe(catchError(() => EMPTY))
      .subscribe((reply) => {
        // An unsuccessful reply gives no prompt, even if it carries data. Neither branch below
        // then applies, and the same goes for a prompt of another type.
        const prompt = reply.success ? reply.data?.prompt : undefined;
        if (prompt?.type === PostBookingPromptType.APP_REVIEW) {
          void this.rating.requestReview();
        } else if (prompt?.type === PostBookingPromptType.REFERRAL) {
          // The data is set along with the flag that opens the modal, so that it opens with its
          // content already there.
          this.referral.set(prompt.data);
          this.isReferralOpen.set(true);
        }
      });
  }
}
