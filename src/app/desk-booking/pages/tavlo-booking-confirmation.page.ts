/*
 * Shows what a prebooking will cost and leads on to payment, or confirms directly when a team's
 * wallet pays. Each entry loads the summary, the payment options and the coupons in one request
 * and stores them in three signals, from which the header, the booking details, the offers and the
 * button are derived. Whether there is a team wallet decides both the button's label and what
 * pressing it does. Removing a coupon ends in the same load, so the price, wallet and coupons on
 * screen come from one round of replies. The detail sheets are filled from the stored summary at
 * the moment they are opened.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, firstValueFrom, forkJoin, of } from 'rxjs';

import {
  getFormattedWorkspaceLocation,
  getWorkspaceDisplayName,
} from '../../catalogue/workspaces-parser';
import { BookingAccountBalanceInfoComponent } from '../../reservations/components/booking-account-balance-info.component';
import { BookingCouponDetailsCardComponent } from '../../reservations/components/booking-coupon-details-card.component';
import { DeskFailureService } from '../../reservations/desks/desk-failure.service';
import {
  type DeskPrebookingSummary,
  type DeskReservationError,
} from '../../reservations/desks/desk-prebooking.model';
import {
  CorporateDeskBookingAction,
  type PaymentConfig,
} from '../../checkout/payment-summary.model';
import { TavloReservationService } from '../../reservations/desks/tavlo-reservation.service';
import {
  type CampaignPromoCoupon,
  DovuZevaveTypes,
  PaymentMode,
} from '../../checkout/payment.model';
import { EarlierPaymentsService } from '../../checkout/earlier-payments.service';
import { celebrateCoupon } from '../../checkout/payment-parser';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { LatestRequest } from '../../core/api/latest-request';
import { isExpiredSession, isGoodReply } from '../../core/api/reply';
import { leaveOnce } from '../../core/common/leave-once';
import { ScreenHoldService } from '../../core/common/screen-hold.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { ButtonComponent } from '../../ui/button/button.component';
import { CreditsLabelComponent } from '../../ui/credits-label/credits-label.component';
import { FooterBodyComponent } from '../../ui/footer/footer-body.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { type HeaderConfig, HeaderTemplateType } from '../../ui/header/header-config.model';
import { HeaderComponent } from '../../ui/header/header.component';
import { SecondaryHeaderComponent } from '../../ui/header/secondary-header.component';
import { IconComponent } from '../../ui/icon/icon.component';
import {
  LinkWithIconComponent,
  type LinkWithIconConfig,
} from '../../ui/link-with-icon/link-with-icon.component';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { getCancellableDescription } from '../booking-details';
import {
  BookingDetailsSheetModalComponent,
  BookingDetailsSheetType,
} from '../components/booking-details-sheet.modal';
import { TavloBookingDetailsContentComponent } from '../components/tavlo-booking-details-content.component';
import { DeskBookingFlow } from '../desk-booking-flow';

/**
 * The links made here differ only in text and size. They depend on no state, so each is built once
 * as a field.
 */
const plainLink = (text: string, size: UiSize): LinkWithIconConfig => ({
  data: { text },
  config: { size, color: ThemeColor.PRIMARY, fontWeight: FontWeight.BOLD, hideIcon: true },
});

/** What a desk booking will cost, before it is paid. */
@Component({
  selector: 'app-booking-confirmation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BookingAccountBalanceInfoComponent,
    BookingCouponDetailsCardComponent,
    BookingDetailsSheetModalComponent,
    ButtonComponent,
    CreditsLabelComponent,
    FooterBodyComponent,
    HeaderComponent,
    IonContent,
    IonFooter,
    IonHeader,
    IconComponent,
    LinkWithIconComponent,
    SecondaryHeaderComponent,
    TavloBookingDetailsContentComponent,
  ],
  templateUrl: './tavlo-booking-confirmation.page.html',
  styleUrl: './tavlo-booking-confirmation.page.css',
})
export default class TavloBookingConfirmationComponent {
  private readonly desks = inject(TavloReservationService);
  private readonly failures = inject(DeskFailureService);
  private readonly flow = inject(DeskBookingFlow);
  private readonly earlierPayments = inject(EarlierPaymentsService);
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly analytics = inject(AnalyticsService);
  private readonly screen = inject(ScreenHoldService);
  private readonly pages = inject(NavController);
  private readonly leave = leaveOnce();
  private readonly id = String(inject(ActivatedRoute).snapshot.paramMap.get('deskPrebookingId'));
  /**
   * Angular throws when a required view child is read before the view exists, so it is read only
   * inside the methods that open the sheet, never while the class is being constructed.
   */
  private readonly sheet = viewChild.required(BookingDetailsSheetModalComponent);

  private readonly request = new LatestRequest();
  /**
   * Covers the removal call, which does not go through `request` and so would not count as loading
   * otherwise.
   */
  private readonly isRemovingCoupon = signal(false);
  private readonly summary = signal<DeskPrebookingSummary | null>(null);
  /**
   * Undefined when the payment summary lists no DOVUZEVAVE mode. The booking is then paid through
   * the payment-mode page.
   */
  private readonly wallet = signal<PaymentConfig['config'] | undefined>(undefined);
  private readonly coupons = signal<readonly CampaignPromoCoupon[]>([]);

  protected readonly icons = CommonIconsUrls;
  protected readonly small = UiSize.SMALL;
  protected readonly xSmall = UiSize.X_SMALL;
  protected readonly detailsLink = plainLink('Details', UiSize.X_SMALL);
  protected readonly breakupLink = plainLink('View Breakup', UiSize.SMALL);
  /**
   * The test for a missing summary also keeps this true after a refused load, when the request is
   * over but there is no price to show.
   */
  protected readonly isLoading = computed(
    () => this.request.isLoading() || this.isRemovingCoupon() || !this.summary(),
  );

  /**
   * The balance appears only when the individual account is selected, and not before the summary
   * has said so.
   */
  protected readonly header = computed<HeaderConfig>(() => ({
    title: 'Confirm Booking',
    template:
      this.summary()?.deskPrebooking.selectedAccount === ProductType.INDIVIDUAL
        ? { type: HeaderTemplateType.ACCOUNT_BALANCE }
        : null,
  }));
  protected readonly booking = computed(() => {
    const summary = this.summary();
    if (!summary) {
      return null;
    }
    const { deskPrebooking, pricing, datewiseCancellationPolicy } = summary;
    const { workspace, dates, members } = deskPrebooking;
    return {
      content: {
        workspaceDisplayName: getWorkspaceDisplayName(workspace),
        formattedAddress: getFormattedWorkspaceLocation(workspace),
        dates,
        members,
      },
      pricing,
      cancellation: getCancellableDescription(deskPrebooking, datewiseCancellationPolicy),
    };
  });
  /**
   * The empty object lets the destructuring work before the summary is loaded; the code and the
   * discount are then undefined. The coupon modal and the analytics read the applied code from
   * here too.
   */
  protected readonly offers = computed(() => {
    const { appliedCoupon, discount } = this.summary()?.pricing ?? {};
    return {
      couponsCount: this.coupons().length,
      appliedCouponCode: appliedCoupon?.couponConfig.code,
      discountInCredits: discount,
    };
  });
  /** Only for a team's wallet, whose balance the member cannot see. */
  protected readonly teamWallet = computed(() => {
    const wallet = this.wallet();
    // Any other wallet type counts as no team wallet, just like a missing wallet, and null is what
    // sends `act` to the payment-mode page.
    return wallet?.walletType === DovuZevaveTypes.CORPORATE ? wallet : null;
  });
  /**
   * A team's wallet is charged from this page, so too low a balance must disable the button here.
   * In the other case the button only opens the next page and stays enabled.
   */
  protected readonly button = computed(() => {
    const team = this.teamWallet();
    return getFooterButtonConfig(
      team
        ? { label: 'Confirm Booking', disabled: !team.isBalanceSufficient }
        : { label: 'Proceed' },
    );
  });

  /** Offers, payment and recharge all lead back here with another price. */
  ionViewWillEnter(): void {
    // Ionic keeps a page alive beneath the pages pushed onto it, so the constructor would not run
    // again on the way back, while this hook does.
    this.getBookingConfirmationDetails();
  }

  /**
   * Only the confirmation runs under the screen hold, because it books the desk right here. The
   * other branch merely navigates, and nothing is booked by it.
   */
  protected readonly act = async (): Promise<void> => {
    if (this.teamWallet()) {
      await this.screen.during(this.handleReservationConfirmation());
    } else {
      await this.pages.navigateForward([this.flow.confirmPath(this.id), 'payment-mode']);
    }
  };

  protected openOffers(): void {
    void this.pages.navigateForward([this.flow.confirmPath(this.id), 'coupons']);
  }

  /** Read anew in any case: the offer may be gone although the answer got lost. */
  protected async handleRemoveAppliedCoupon(code: string): Promise<void> {
    // Set before the call and cleared just before the reload, so the old price does not pass for
    // the current one in the meantime.
    this.isRemovingCoupon.set(true);
    await this.screen.during(
      firstValueFrom(
        this.desks.removeDeskPrebookingCoupon(this.id, code).pipe(catchError(() => of(null))),
      ),
    );
    this.isRemovingCoupon.set(false);
    this.getBookingConfirmationDetails();
  }

  protected showMembers(): void {
    // The default covers a summary that is not loaded as well as one without members; the sheet
    // then gets an empty list.
    const { members = [] } = this.summary()?.deskPrebooking ?? {};
    this.sheet().present({ type: BookingDetailsSheetType.MEMBERS, data: { members } });
  }

  protected showDates(): void {
    const { dates = [], workspace } = this.summary()?.deskPrebooking ?? {};
    this.sheet().present({
      type: BookingDetailsSheetType.DATES,
      data: { dates, rawWorkHours: workspace?.tavloworkspace?.rawWorkHours },
    });
  }

  protected showCancellationPolicy(): void {
    const { deskPrebooking, datewiseCancellationPolicy } = this.summary() ?? {};
    this.sheet().present({
      type: BookingDetailsSheetType.CANCELLATION_POLICY,
      data: {
        datewiseCancellationPolicy,
        // The closure keeps the prebooking as it was when the sheet opened, so a later reload does
        // not change which workspace's policy is shown.
        onCancellationPolicyDetailsClick: () =>
          void this.pages.navigateForward([
            '/tavlo/workspaces/policy/cancellation',
            deskPrebooking?.workspace._id,
          ]),
      },
    });
  }

  protected showPriceBreakup(): void {
    this.sheet().present({
      type: BookingDetailsSheetType.PRICE_BREAKUP,
      data: this.summary()?.pricing ?? {},
    });
  }

  private getBookingConfirmationDetails(): void {
    // forkJoin fails as a whole when one of its streams fails. Only the coupons are guarded,
    // because the page can do without them; without the summary or the payment options it leaves.
    this.request.send(
      forkJoin({
        summary: this.desks.getDeskPrebookingSummary(this.id),
        payment: this.desks.getDeskPrebookingPaymentSummary(this.id),
        offers: this.desks
          .getTavloReservationCampaignPromo(this.id)
          .pipe(catchError(() => of(null))),
      }),
      {
        next: ({ summary, payment, offers }) => {
          if (isGoodReply(summary) && isGoodReply(payment)) {
            const wallet = payment.data.paymentConfigs.find(
              ({ paymentMode }) => paymentMode === PaymentMode.DOVUZEVAVE,
            );
            // The three signals must be set before the two calls below, since the modal and the
            // page-view event read them through computed values.
            this.summary.set(summary.data);
            this.wallet.set(wallet?.config);
            // A failed or refused coupon call empties the list, so coupons from an earlier visit
            // do not linger beside the new price.
            this.coupons.set(isGoodReply(offers) ? offers.data.coupons : []);
            this.tryShowCouponSuccessModal();
            this.trackPageView();
          } else if (![summary, payment].some(isExpiredSession)) {
            // Reached only if neither reply reports an expired session; in that case nothing is
            // done here. Clearing the summary removes the price of an earlier visit.
            this.summary.set(null);
            // The summary's error comes first. If the summary was good and carries no error but
            // the payment options were refused, the payment's error is used.
            const error = summary.errors?.[0] ?? payment.errors?.[0];
            this.failures.handleDeskReservationError(error as DeskReservationError | undefined, {
              callback: this.leave,
            });
          }
        },
        error: this.leave,
      },
    );
  }

  private async handleReservationConfirmation(): Promise<void> {
    // When an earlier payment stands in the way, nothing is tracked and nothing is booked.
    if (!(await this.earlierPayments.isWayFree())) {
      return;
    }
    // Sent before the confirmation, so it counts attempts, including those that then fail.
    this.analytics.track('BOOKING_PROCEED_CLICKED', {
      product: ProductType.INDIVIDUAL,
      deskPrebookingId: this.id,
      paymentMode: PaymentMode.DOVUZEVAVE,
      workspaceOfferApplied: this.offers().appliedCouponCode,
      ...this.balanceForEvents(),
    });
    // Without the default, a stream that ends without a value would reject. With it the result is
    // null, and the member stays on this page.
    const successPath = await firstValueFrom(this.flow.confirmWithWallet(this.id), {
      defaultValue: null,
    });
    if (successPath) {
      // A root navigation replaces the page stack, so going back does not lead to the confirmation
      // of a desk that is already booked.
      await this.pages.navigateRoot(successPath);
    }
  }

  /** Once after a coupon was applied, and only while it still is. */
  private tryShowCouponSuccessModal(): void {
    // Read first, then reset in any case. After a coupon was applied, the first load finds true
    // and may show the modal, and the next load finds false. A flag whose coupon has since gone is
    // used up as well, and cannot celebrate a later one.
    const isNew = this.desks.couponAppliedSuccessModalToggle$.value;
    this.desks.couponAppliedSuccessModalToggle$.next(false);
    const { appliedCouponCode: code, discountInCredits = 0 } = this.offers();
    if (isNew && code) {
      this.statusModal.setAndOpen({
        config: celebrateCoupon(
          code,
          `You save ${discountInCredits} credits with this offer, YAY!`,
        ),
      });
    }
  }

  /**
   * Runs after each successful load, so coming back from the coupons or removing one is tracked as
   * another view.
   */
  private trackPageView(): void {
    const team = this.teamWallet();
    if (team && !team.isBalanceSufficient) {
      this.analytics.track('BOOKING_ACTION_NEEDED', {
        product: ProductType.INDIVIDUAL,
        bookingType: 'Subscription',
        reason: CorporateDeskBookingAction.CORPORATE_LOW_BALANCE,
      });
    }
    // Lists the codes of eligible coupons only. With three coupons of which two are eligible, two
    // codes are sent, although couponsCount in `offers` is 3.
    this.analytics.track('BOOKING_CONFIRM_PAGE_VIEWED', {
      product: ProductType.INDIVIDUAL,
      deskPrebookingId: this.id,
      workspaceOffersApplicable: this.coupons()
        .filter(({ eligibility }) => eligibility.eligible)
        .map(({ coupon }) => coupon.couponConfig.code),
      ...this.balanceForEvents(),
    });
  }

  /**
   * The figures are given for an individual wallet only. Otherwise the result is an empty object,
   * and spreading it adds no keys to the event.
   */
  private balanceForEvents(): { creditsRequired?: number; creditsBalance?: number } {
    const wallet = this.wallet();
    return wallet?.walletType === DovuZevaveTypes.INDIVIDUAL
      ? {
          creditsRequired: this.summary()?.pricing.netAmount,
          creditsBalance: wallet.addInfo?.balance,
        }
      : {};
  }
}
