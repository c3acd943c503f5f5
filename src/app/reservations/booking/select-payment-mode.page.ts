import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom } from 'rxjs';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { answerOrNull } from '../../core/api/answer';
import { LatestRequest } from '../../core/api/latest-request';
import type { ApiResponse } from '../../core/api/api-response.model';
import { isExpiredSession, isGoodReply } from '../../core/api/reply';
import { countEvents, whenShown } from '../../core/api/when-shown';
import { GlobalService } from '../../core/common/global.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { ScreenBlockService } from '../../core/overlays/screen-block.service';
import { UtilsService } from '../../core/common/utils.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { PaymentErrorMessages } from '../../checkout/payment-error-messages';
import { ErrorService } from '../../core/errors/error.service';
import { handleApiErrors } from '../../core/errors/handle-api-errors';
import { WalletService } from '../../core/wallet/wallet.service';
import { ButtonComponent } from '../../ui/button/button.component';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { CreditsLabelComponent } from '../../ui/credits-label/credits-label.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { IconComponent } from '../../ui/icon/icon.component';
import {
  PaymentModeSelectorInputComponent,
  type PaymentModeSelectorConfig,
} from '../../checkout/components/payment-mode-selector-input.component';
import { RefreshOverlayComponent } from '../../ui/refresh-overlay/refresh-overlay.component';
import { PaymentCheckService } from '../../checkout/payment/payment-check.service';
import { PaymentOutcomeService } from '../../checkout/payment/payment-outcome.service';
import type { PaymentSummary } from '../../checkout/payment-summary.model';
import { type CartItemInput, DovuZevaveTypes, PaymentMode } from '../../checkout/payment.model';
import { PaymentService } from '../../checkout/payment.service';
import { PageComponent } from '../../ui/page/page.component';
import { BOOKING_FLOW } from './booking-flow';
import {
  type BookingPayment,
  parseBookingPayment,
  PayAction,
  PayActionLabels,
} from './booking-payment';

/** The payment page: the member chooses to pay for a booking with credits or in rupees. */
@Component({
  selector: 'app-select-payment-mode',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    CreditsLabelComponent,
    IconComponent,
    PageComponent,
    PaymentModeSelectorInputComponent,
    RefreshOverlayComponent,
  ],
  templateUrl: './select-payment-mode.page.html',
  styleUrl: './select-payment-mode.page.css',
})
export default class SelectPaymentModeComponent {
  private readonly flow = inject(BOOKING_FLOW);
  private readonly payments = inject(PaymentService);
  private readonly paymentCheck = inject(PaymentCheckService);
  private readonly wallets = inject(WalletService);
  private readonly errors = inject(ErrorService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly screen = inject(ScreenBlockService);
  private readonly utils = inject(UtilsService);
  private readonly pages = inject(NavController);
  private readonly leave = leaveOnce();
  private readonly id = String(inject(ActivatedRoute).snapshot.paramMap.get(this.flow.idParam));

  protected readonly icons = CommonIconsUrls;
  protected readonly request = new LatestRequest();
  protected readonly isConnectionLost = computed(() => this.request.failure()?.status === 0);
  private readonly summary = signal<PaymentSummary | null>(null);
  private readonly chosenMode = signal<PaymentMode>(PaymentMode.DOVUZEVAVE);
  protected readonly isRateShown = signal(false);
  private cartId?: string;

  protected readonly payment = computed<BookingPayment | null>(() => {
    const summary = this.summary();
    return summary && parseBookingPayment(summary, this.chosenMode());
  });
  protected readonly metaData = computed(() => this.summary()?.metaData ?? {});
  protected readonly modes = computed<PaymentModeSelectorConfig>(() => {
    const { wallet, ways = [] } = this.payment() ?? {};
    return { walletConfig: wallet?.config ?? {}, paymentModes: ways };
  });
  protected readonly button = computed<ButtonConfig>(() => {
    const action = this.payment()?.chosen.payAction ?? PayAction.NOT_COVERED;
    return getFooterButtonConfig({
      label: PayActionLabels[action],
      disabled: action === PayAction.NOT_COVERED,
    });
  });

  constructor() {
    const { creditsArrived$ } = inject(PaymentOutcomeService);
    // Load again at each return, for example from the order summary. The chosen way to pay stays.
    whenShown(
      () => this.id,
      () => {
        this.load();
      },
      { changes: countEvents(creditsArrived$), reloadsOnReturn: () => true },
    );
  }

  private load(): void {
    this.request.send(this.flow.getPaymentSummary(this.id), {
      next: (reply) => {
        this.show(reply);
        this.trackPageView();
      },
      error: () => {
        if (!this.isConnectionLost()) {
          this.leave();
        }
      },
    });
  }

  private show(reply: ApiResponse<PaymentSummary>): void {
    this.summary.set(isGoodReply(reply) ? reply.data : null);
    this.errors.handleHTTPResponseSuccessFalse(reply, {
      // `showRefusal` shows the `errorMessage`, so no toast is needed.
      silent: Boolean(reply.errors?.[0]?.errorMessage),
      onError: () => {
        this.flow.showRefusal(this.id, reply.errors, () => {
          if (this.leave()) {
            this.flow.refusedId = this.id;
          }
        });
      },
    });
  }

  protected handlePaymentModeChange(mode: PaymentMode): void {
    this.chosenMode.set(mode);
    this.trackPageView();
  }

  protected rupees(amount: number | undefined): string {
    return this.global.getCurrency(amount, '1.0-0');
  }

  protected readonly payOrAddCredits = async (): Promise<void> => {
    const payment = this.payment();
    if (!payment) {
      return;
    }
    if (payment.chosen.payAction === PayAction.ADD_CREDITS) {
      await this.screen.blockDuring(this.handleCreditAddition(payment));
      return;
    }
    this.trackActionNeeded();
    await this.screen.blockDuring(this.pay(payment));
    this.trackActionNeeded();
  };

  /** Checked even before the member buys credits for the booking. */
  private canPayNow(): Promise<boolean> {
    return this.paymentCheck.canPayFor({ _id: this.id, entityType: this.flow.entityType });
  }

  private async pay(payment: BookingPayment): Promise<void> {
    if (!(await this.canPayNow())) {
      return;
    }
    if (payment.chosen.payAction === PayAction.PAY) {
      await this.createRupeePaymentCheckout(payment);
    } else if (await this.isPaymentStillAsShown(payment)) {
      await this.handleReservationConfirmation(payment);
    }
  }

  /**
   * Loads the price again, because an offer may have ended, or another account may pay now. Returns whether the booking
   * can still be paid for as shown. If not, the member sees what has changed or failed.
   */
  private async isPaymentStillAsShown({ wallet }: BookingPayment): Promise<boolean> {
    const reply = await answerOrNull(this.flow.getPaymentSummary(this.id));
    if (!reply) {
      return false;
    }
    if (isExpiredSession(reply)) {
      // Say that nothing was booked. Otherwise the member would sign in again and think that the booking was made.
      this.flow.showRefusal(this.id, undefined, this.leave);
      return false;
    }
    this.show(reply);
    const now = this.payment()?.wallet;
    if (
      now &&
      (now.summary?.netAmount !== wallet.summary?.netAmount ||
        now.config.walletType !== wallet.config.walletType)
    ) {
      void this.global.presentToast(PaymentErrorMessages.priceChanged);
      return false;
    }
    const isCovered = now?.payAction === wallet.payAction;
    if (!isCovered) {
      // Update the balance in the header. It may have changed, for example because of a booking on another phone.
      void answerOrNull(this.wallets.getAccountBalance());
    }
    return isCovered;
  }

  private async handleCreditAddition({ wallet }: BookingPayment): Promise<void> {
    if (!(await this.canPayNow())) {
      return;
    }
    await this.pages.navigateForward('/account/wallet/tavlo/recharge', {
      queryParams: {
        creditsNeeded: wallet.config.addInfo?.creditsNeeded,
        redirectUrl: this.utils.constructRedirectUrl(this.flow.confirmPath(this.id)),
      },
    });
  }

  private async handleReservationConfirmation({ wallet }: BookingPayment): Promise<void> {
    this.trackChoice(PaymentMode.DOVUZEVAVE);
    await this.flow.confirmWithWallet(this.id, wallet.summary?.netAmount);
  }

  private async createRupeePaymentCheckout({ chosen }: BookingPayment): Promise<void> {
    const { entityId: _id, entityType } = chosen.config;
    if (!_id || !entityType) {
      return;
    }
    this.trackChoice(PaymentMode.INR_PAYMENT);
    if (!(await this.isCartOpen())) {
      this.cartId = await this.createCart({ _id, entityType, quantity: 1 });
    }
    if (this.cartId) {
      await this.pages.navigateForward(['/checkout', this.cartId, 'summary']);
    }
  }

  /** Whether the cart can be used again, so that a returning member keeps its coupon and GST details. */
  private async isCartOpen(): Promise<boolean> {
    return (
      this.cartId !== undefined &&
      isGoodReply(await answerOrNull(this.payments.getCart(this.cartId)))
    );
  }

  private async createCart(item: CartItemInput): Promise<string | undefined> {
    const cart = await firstValueFrom(
      this.payments.createCart({ items: [item] }).pipe(
        handleApiErrors(this.errors, {
          silent: true,
          onError: ({ res }) => {
            void this.global.presentToast(res?.reason ?? PaymentErrorMessages.ppgInitiate);
          },
        }),
      ),
      { defaultValue: null },
    );
    return isGoodReply(cart) ? cart.data._id : undefined;
  }

  private trackChoice(paymentMode: PaymentMode): void {
    const { product } = this.flow;
    this.analytics.track('PMODE_SELECTED', {
      product,
      ...this.flow.eventIds(this.id),
      paymentMode,
    });
  }

  private trackPageView(): void {
    const payment = this.payment();
    if (!payment) {
      return;
    }
    const { product } = this.flow;
    const { config, summary } = payment.wallet;
    this.analytics.track('PMODE_SELECTION_PAGE_VIEWED', {
      product,
      ...this.flow.eventIds(this.id),
      ...(config.walletType === DovuZevaveTypes.INDIVIDUAL && {
        creditsRequired: summary?.netAmount,
        creditsBalance: config.addInfo?.balance,
      }),
    });
    this.trackActionNeeded();
  }

  /** Sends the event at each view and choice, and before and after each payment, because analytics counts them all. */
  private trackActionNeeded(): void {
    const reason = this.payment()?.actionNeeded;
    if (reason) {
      this.analytics.track('BOOKING_ACTION_NEEDED', {
        product: this.flow.product,
        bookingType: 'Subscription',
        reason,
      });
    }
  }
}
