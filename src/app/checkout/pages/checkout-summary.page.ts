import type { HttpErrorResponse } from '@angular/common/http';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  signal,
  type WritableSignal,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, EMPTY, filter, finalize, type Observable, take } from 'rxjs';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import type { ApiResponse } from '../../core/api/api-response.model';
import { LatestRequest } from '../../core/api/latest-request';
import { isExpiredSession, isGoodReply } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { leaveOnce } from '../../core/common/leave-once';
import { ScreenHoldService } from '../../core/common/screen-hold.service';
import { UtilsService } from '../../core/common/utils.service';
import { GstAddPageType } from '../account-page-type';
import { GstErrorMessages } from '../../core/profile/gst-error-messages';
import { CouponErrorMessages, PaymentErrorMessages } from '../payment-error-messages';
import { ProductType } from '../../core/constants/product-type';
import { ReservationModalAction, UNKNOWN_ERROR_REASON } from '../booking-failure-modals';
import { ThemeColor } from '../../core/constants/ui';
import { UserProfileService } from '../../core/profile/user-profile.service';
import { UserService } from '../../core/session/user.service';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { CreditsLabelComponent } from '../../ui/credits-label/credits-label.component';
import { FooterBodyComponent } from '../../ui/footer/footer-body.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { HeaderComponent } from '../../ui/header/header.component';
import { SecondaryHeaderComponent } from '../../ui/header/secondary-header.component';
import { NullStateComponent } from '../../ui/null-state/null-state.component';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { CartPaymentService } from '../cart-payment.service';
import { AddCheckoutCouponCardComponent } from '../components/add-checkout-coupon-card.component';
import { AddCheckoutGstCardComponent } from '../components/add-checkout-gst-card.component';
import {
  type CheckoutInvoiceConfig,
  CheckoutInvoiceComponent,
} from '../components/checkout-invoice.component';
import { getDefaultReservationErrorModalConfig } from '../booking-failure-modals';
import { getDefaultPaymentSuccessModalConfig, parseInvoiceItems } from '../payment-parser';
import { type Cart, CartErrorCode, type CartSummary, PaymentMode } from '../payment.model';
import { PaymentService } from '../payment.service';
import { PURCHASES, type PurchasePanel } from '../purchase';

/** What a cart costs in rupees, and the way to pay it. */
@Component({
  selector: 'app-checkout-summary',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddCheckoutCouponCardComponent,
    AddCheckoutGstCardComponent,
    ButtonComponent,
    CheckoutInvoiceComponent,
    CreditsLabelComponent,
    FooterBodyComponent,
    HeaderComponent,
    IonContent,
    IonFooter,
    IonHeader,
    NullStateComponent,
    SecondaryHeaderComponent,
  ],
  templateUrl: './checkout-summary.page.html',
  styleUrl: './checkout.page.css',
})
export default class CheckoutSummaryComponent {
  private readonly payments = inject(PaymentService);
  private readonly cartPayment = inject(CartPaymentService);
  private readonly profile = inject(UserProfileService);
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly screen = inject(ScreenHoldService);
  private readonly utils = inject(UtilsService);
  private readonly pages = inject(NavController);
  private readonly purchases = inject(PURCHASES);
  private readonly leave = leaveOnce();

  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly cartId = String(this.route.paramMap.get('cartId'));
  private readonly redirectUrl = this.route.queryParamMap.get('redirectUrl');
  private readonly isGuest = toSignal(inject(UserService).getIsAnonymous(), { requireSync: true });
  private readonly isActive = signal(false);
  private readonly cart = signal<Cart | null>(null);
  private readonly cartRequest = new LatestRequest();
  private readonly hasDefaultGst = signal(false);
  private readonly availableCouponsCount = signal(0);
  private readonly isChangingCoupon = signal(false);
  private readonly isChangingGst = signal(false);
  private readonly isGone = signal(false);
  private readonly isPaying = signal(false);

  protected readonly header = { title: 'Order Summary' };
  protected readonly invalidPage = {
    imageUrl: 'assets/images/no-result-found.svg',
    heading: 'Oops! This page is not valid anymore or has expired. Please try again!',
    color: ThemeColor.LIGHT,
  };
  /** A guest has no carts. */
  protected readonly isInvalid = computed(() => this.isGone() || this.isGuest());
  protected readonly isLoading = this.cartRequest.isLoading;
  /** Undefined until it has been loaded. */
  protected readonly panel = signal<PurchasePanel | null | undefined>(undefined);
  private readonly item = computed(() => this.cart()?.cartConfig.items[0]);
  private readonly purchase = computed(() =>
    this.purchases.find(({ entityType }) => entityType === this.item()?.entityType),
  );

  protected readonly bill = computed<CheckoutInvoiceConfig | null>(() => {
    const cart = this.cart();
    const panel = this.panel();
    return (
      cart && {
        ...parseInvoiceItems(cart),
        cartLineItem: panel
          ? { label: this.purchase()?.creditsLabel ?? 'Credits', credits: panel.credits }
          : undefined,
      }
    );
  });
  protected readonly couponCard = computed(() => {
    const { couponConfig, summary } = this.cart()?.cartConfig ?? {};
    return {
      loading: this.isChangingCoupon(),
      couponCode: couponConfig?.code,
      discountAmount: summary?.promotionDiscountAmount,
      availableCouponsCount: this.availableCouponsCount(),
    };
  });
  protected readonly gstCard = computed(() => ({
    loading: this.isChangingGst(),
    gstCard: this.cart()?.gstDetails,
  }));
  protected readonly button = computed<ButtonConfig>(() => {
    if (this.isInvalid()) {
      return getFooterButtonConfig({ label: 'Go to home' });
    }
    const cart = this.cart();
    const isPriceChanging = this.isLoading() || this.isChangingCoupon() || this.isChangingGst();
    return !cart || isPriceChanging
      ? getFooterButtonConfig({ label: 'Submit', showLoader: true })
      : getFooterButtonConfig({
          label: `Proceed to pay ${this.global.getCurrency(cart.cartConfig.summary.totalAmount, '1.2-2')}`,
        });
  });

  constructor() {
    // At every return, and when a guest has signed in here.
    toObservable(computed(() => this.isActive() && !this.isGuest()))
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(() => {
        this.load();
      });
    // A coupon is not celebrated over the next cart.
    inject(DestroyRef).onDestroy(() => {
      this.payments.resetCheckoutModalConfig();
    });
  }

  ionViewWillEnter(): void {
    this.isActive.set(true);
  }

  ionViewWillLeave(): void {
    this.isActive.set(false);
  }

  protected readonly act = async (): Promise<void> => {
    const cart = this.cart();
    if (this.isInvalid() || !cart) {
      await this.pages.navigateRoot('/tabs/feed');
      return;
    }
    this.isPaying.set(true);
    try {
      await this.screen.during(this.pay(cart));
    } finally {
      this.isPaying.set(false);
    }
  };

  protected openCoupons(): void {
    void this.pages.navigateForward(['/checkout', this.cartId, 'coupons']);
  }

  protected addGst(): void {
    if (this.hasDefaultGst()) {
      this.openGstList();
    } else {
      void this.pages.navigateForward('/account/gst/add', {
        queryParams: { pageType: GstAddPageType.SHOW_COMPANY_DETAILS },
      });
    }
  }

  protected openGstList(): void {
    void this.pages.navigateForward(['/checkout', this.cartId, 'gst', 'list']);
  }

  protected removeCoupon(): void {
    this.change(
      this.payments.removeCartCoupon(this.cartId),
      this.isChangingCoupon,
      CouponErrorMessages.couponDeleteCheckout,
    );
  }

  protected removeGst(): void {
    this.change(
      this.payments.removeCartGst(this.cartId),
      this.isChangingGst,
      GstErrorMessages.gstDeleteCheckout,
    );
  }

  private async pay(cart: Cart): Promise<void> {
    const outcome = await this.cartPayment.pay(cart, this.panel()?.credits);
    if (outcome.type === 'PAID') {
      await this.finish(cart);
    } else if (outcome.type === 'UNCONFIRMED') {
      this.handleRupeeBookingError(outcome.message);
    }
  }

  private load(): void {
    this.cartRequest.send(this.payments.getCart(this.cartId), {
      next: (reply) => {
        if (isGoodReply(reply)) {
          this.show(reply.data);
        } else if (!isExpiredSession(reply)) {
          void this.global.presentToast(reply.reason ?? '');
          this.leave();
        }
      },
      error: (failure: HttpErrorResponse) => {
        const { errors } = (failure.error ?? {}) as Partial<ApiResponse>;
        if (errors?.some(({ errorCode }) => errorCode === CartErrorCode.CART_NOT_FOUND)) {
          this.isGone.set(true);
        } else {
          void this.global.presentToast(PaymentErrorMessages.fetchCheckoutDetailsError);
          this.leave();
        }
      },
    });
    this.payments
      .getCheckoutCoupons(this.cartId)
      .pipe(catchError(() => EMPTY))
      .subscribe((reply) => {
        if (isGoodReply(reply)) {
          const eligible = reply.data.coupons.filter(({ eligibility }) => eligibility.eligible);
          this.availableCouponsCount.set(eligible.length);
        }
      });
    this.profile
      .getGstList()
      .pipe(catchError(() => EMPTY))
      .subscribe((reply) => {
        if (isGoodReply(reply)) {
          this.hasDefaultGst.set(reply.data.gsts.some(({ isDefault }) => isDefault));
        }
      });
  }

  private show(cart: Cart): void {
    this.cart.set(cart);
    this.payments
      .getCheckoutModalConfig()
      .pipe(take(1), filter(Boolean))
      .subscribe((config) => {
        this.statusModal.setAndOpen({ config });
        this.payments.resetCheckoutModalConfig();
      });
    if (this.panel() === undefined) {
      this.loadPanel();
    }
    this.trackPageView(cart);
  }

  private loadPanel(): void {
    const item = this.item();
    const purchase = this.purchase();
    if (item && purchase) {
      purchase.getPanel(item).subscribe((panel) => {
        this.panel.set(panel);
      });
    } else {
      this.panel.set(null);
    }
  }

  private change(
    call: Observable<ApiResponse<Cart>>,
    isChanging: WritableSignal<boolean>,
    failureText: string,
  ): void {
    isChanging.set(true);
    call
      .pipe(
        catchError(() => EMPTY),
        finalize(() => {
          isChanging.set(false);
        }),
      )
      .subscribe((reply) => {
        if (isGoodReply(reply)) {
          this.cart.set(reply.data);
        } else if (!isExpiredSession(reply)) {
          void this.global.presentToast(failureText);
        }
      });
  }

  private async finish({ cartConfig }: Cart): Promise<void> {
    const item = this.item();
    const purchase = this.purchase();
    if (item && purchase) {
      await purchase.finish(item, () => {
        this.goOn();
      });
    } else {
      this.statusModal.setAndOpen({
        config: getDefaultPaymentSuccessModalConfig(cartConfig.summary.totalAmount),
        onClose: () => {
          this.goOn();
        },
      });
    }
  }

  /** The payment could not be completed, though the gateway may have taken the money. */
  private handleRupeeBookingError(message: string): void {
    this.statusModal.setAndOpen({
      config: {
        ...getDefaultReservationErrorModalConfig(message),
        buttonConfigs: [{ id: ReservationModalAction.FEED, label: 'Go to home' }],
      },
      onClose: () => void this.pages.navigateRoot('/tabs/feed'),
    });
    this.analytics.track('BOOKING_FAILED', {
      reason: UNKNOWN_ERROR_REASON,
      product: this.purchase()?.product ?? ProductType.INDIVIDUAL,
      paymentMode: PaymentMode.INR_PAYMENT,
    });
  }

  private goOn(): void {
    void this.utils.navigateToRedirectUrlWithFallback(this.redirectUrl);
  }

  private trackPageView({ cartConfig }: Cart): void {
    this.analytics.track('ORDER_SUMMARY_PAGE_VIEWED', {
      ...amountsOf(cartConfig.summary),
      cartId: this.cartId,
      entityType: this.item()?.entityType ?? '',
      redirectUrl: this.redirectUrl ?? undefined,
    });
  }
}

/** All but the tax, which is a record of its own. */
function amountsOf(summary: CartSummary): Omit<CartSummary, 'tax'> {
  const amounts: Partial<CartSummary> = { ...summary };
  delete amounts.tax;
  return amounts as Omit<CartSummary, 'tax'>;
}
