import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { filter, take } from 'rxjs';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { whenShown } from '../../core/api/when-shown';
import { GlobalService } from '../../core/common/global.service';
import { ScreenBlockService } from '../../core/overlays/screen-block.service';
import { UtilsService } from '../../core/common/utils.service';
import { ThemeColor } from '../../core/constants/ui';
import { workspaceTime } from '../../core/time/workspace-time';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { CreditsLabelComponent } from '../../ui/credits-label/credits-label.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { NullStateComponent } from '../../ui/null-state/null-state.component';
import { PageComponent } from '../../ui/page/page.component';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { GstAddPageType } from '../gst-add-page-type';
import { AddCheckoutCouponCardComponent } from '../components/add-checkout-coupon-card.component';
import { AddCheckoutGstCardComponent } from '../components/add-checkout-gst-card.component';
import {
  type CheckoutInvoiceConfig,
  CheckoutInvoiceComponent,
} from '../components/checkout-invoice.component';
import { OrderSummaryCart } from '../order-summary-cart';
import { CartPaymentService } from '../payment/cart-payment.service';
import { PaymentOutcomeService } from '../payment/payment-outcome.service';
import { parseInvoiceItems } from '../payment-parser';
import type { Cart, CartItem, CartSummary } from '../payment.model';
import { PaymentService } from '../payment.service';
import type { PurchasePanel } from '../purchase';
import { PurchasesService } from '../purchases.service';

/** Shows what a cart costs in rupees, and lets the member pay. */
@Component({
  selector: 'app-checkout-summary',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddCheckoutCouponCardComponent,
    AddCheckoutGstCardComponent,
    ButtonComponent,
    CheckoutInvoiceComponent,
    CreditsLabelComponent,
    NullStateComponent,
    PageComponent,
  ],
  providers: [OrderSummaryCart],
  templateUrl: './checkout-summary.page.html',
  styleUrl: './checkout-summary.page.css',
})
export default class CheckoutSummaryComponent {
  protected readonly cart = inject(OrderSummaryCart);
  private readonly payments = inject(PaymentService);
  private readonly cartPayment = inject(CartPaymentService);
  private readonly paymentOutcomes = inject(PaymentOutcomeService);
  private readonly purchases = inject(PurchasesService);
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly screen = inject(ScreenBlockService);
  private readonly utils = inject(UtilsService);
  private readonly pages = inject(NavController);

  private readonly redirectUrl = inject(ActivatedRoute).snapshot.queryParamMap.get('redirectUrl');

  protected readonly invalidPage = {
    imageUrl: 'assets/images/no-result-found.svg',
    heading: 'Oops! This page is not valid anymore or has expired. Please try again!',
    color: ThemeColor.LIGHT,
  };
  /** Undefined until the panel has been loaded. */
  protected readonly panel = signal<PurchasePanel | null | undefined>(undefined);
  private readonly creditsLabel = signal('Credits');

  protected readonly bill = computed<CheckoutInvoiceConfig | null>(() => {
    const cart = this.cart.value();
    const panel = this.panel();
    return (
      cart && {
        ...parseInvoiceItems(cart),
        cartLineItem: panel ? { label: this.creditsLabel(), credits: panel.credits } : undefined,
      }
    );
  });
  protected readonly couponCard = computed(() => {
    const { couponConfig, summary } = this.cart.value()?.cartConfig ?? {};
    return {
      loading: this.cart.changing() === 'COUPON',
      couponCode: couponConfig?.code,
      discountAmount: summary?.promotionDiscountAmount,
      availableCouponsCount: this.cart.couponsCount(),
    };
  });
  protected readonly gstCard = computed(() => ({
    loading: this.cart.changing() === 'GST',
    gstCard: this.cart.value()?.gstDetails,
  }));
  protected readonly button = computed<ButtonConfig>(() => {
    if (this.cart.isGone()) {
      return getFooterButtonConfig({ label: 'Go to home' });
    }
    const { summary } = this.cart.value()?.cartConfig ?? {};
    return !summary || this.cart.isLoading() || this.cart.changing()
      ? getFooterButtonConfig({ label: 'Submit', showLoader: true })
      : getFooterButtonConfig({
          label: summary.totalAmount
            ? `Proceed to pay ${this.global.getCurrency(summary.totalAmount, '1.2-2')}`
            : 'Confirm',
        });
  });

  constructor() {
    whenShown(
      // Load the panel again after midnight, when "Tomorrow" becomes "Today".
      () => this.cart.value() && workspaceTime().toDateString(),
      () => {
        void this.loadPanel(this.cart.value()?.cartConfig.items[0]);
      },
      { reloadsOnReturn: () => true },
    );
    // Read the cart again when credits from an earlier payment arrive: they may have been bought with this cart.
    this.paymentOutcomes.creditsArrived$
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.cart.reload());
    // Remove a coupon's message that is still waiting. Otherwise it would open over the next order with a coupon.
    inject(DestroyRef).onDestroy(() => {
      this.payments.resetCheckoutModalConfig();
    });
  }

  ionViewWillEnter(): void {
    this.cart.load((cart) => {
      this.onCartLoaded(cart);
    });
  }

  protected readonly payOrGoHome = async (): Promise<void> => {
    const cart = this.cart.value();
    if (this.cart.isGone() || !cart) {
      await this.pages.navigateRoot('/tabs/feed');
    } else {
      await this.screen.blockDuring(this.pay(cart));
    }
  };

  protected openCoupons(): void {
    void this.pages.navigateForward(['/checkout', this.cart.id, 'coupons']);
  }

  protected addGst(): void {
    if (this.cart.hasNoDefaultGst()) {
      this.cart.rememberGstEntries();
      void this.pages.navigateForward('/account/gst/add', {
        queryParams: { pageType: GstAddPageType.SHOW_COMPANY_DETAILS },
      });
    } else {
      this.openGstList();
    }
  }

  protected openGstList(): void {
    void this.pages.navigateForward(['/checkout', this.cart.id, 'gst', 'list']);
  }

  private async pay(cart: Cart): Promise<void> {
    const outcome = await this.cartPayment.pay(cart, this.panel());
    const goOn = () => this.utils.navigateToRedirectUrlWithFallback(this.redirectUrl);
    if (outcome?.type === 'TOLD' && this.redirectUrl) {
      // Leave this page before the message opens. Otherwise a member who has bought credits for a booking might think
      // that the booking is made, too.
      await goOn();
      await this.paymentOutcomes.showOutcome(outcome, () => undefined);
    } else if (outcome) {
      await this.paymentOutcomes.showOutcome(outcome, () => void goOn());
    } else {
      // The price may have changed while the page was open, for example because a coupon has expired.
      await this.cart.reload();
      const { items, summary } = cart.cartConfig;
      if (this.cart.value()?.cartConfig.summary.totalAmount !== summary.totalAmount) {
        await this.loadPanel(items[0]);
      }
    }
  }

  private onCartLoaded(cart: Cart): void {
    this.payments
      .getCheckoutModalConfig(this.cart.id)
      .pipe(take(1), filter(Boolean))
      .subscribe((config) => {
        this.statusModal.setAndOpen({ config });
        this.payments.resetCheckoutModalConfig();
      });
    this.analytics.track('ORDER_SUMMARY_PAGE_VIEWED', {
      ...amountsOf(cart.cartConfig.summary),
      cartId: this.cart.id,
      entityType: cart.cartConfig.items[0]?.entityType ?? '',
      redirectUrl: this.redirectUrl ?? undefined,
    });
  }

  private async loadPanel(item: CartItem | undefined): Promise<void> {
    const purchase = await this.purchases.of(item);
    this.creditsLabel.set(purchase?.creditsLabel ?? 'Credits');
    const panel = item && (await this.purchases.panelOf(item));
    this.panel.update((earlier) => (panel?.heading ? panel : (earlier ?? null)));
  }
}

/** Leaves out the tax, which is not a plain number. */
function amountsOf(summary: CartSummary): Omit<CartSummary, 'tax'> {
  const amounts: Partial<CartSummary> = { ...summary };
  delete amounts.tax;
  return amounts as Omit<CartSummary, 'tax'>;
}
