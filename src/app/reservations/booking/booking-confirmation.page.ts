import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, forkJoin, of } from 'rxjs';

import { couponsIn } from '../../checkout/components/coupon-texts';
import { PaymentErrorMessages } from '../../checkout/payment-error-messages';
import { couponAppliedModal } from '../../checkout/payment-parser';
import { PaymentCheckService } from '../../checkout/payment/payment-check.service';
import type { PaymentConfig, PaymentSummary } from '../../checkout/payment-summary.model';
import {
  type CampaignPromoCoupon,
  DovuZevaveTypes,
  PaymentMode,
} from '../../checkout/payment.model';
import { answerOrNull } from '../../core/api/answer';
import { LatestRequest } from '../../core/api/latest-request';
import { isGoodReply, replyOf } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { ScreenBlockService } from '../../core/overlays/screen-block.service';
import { ProductType } from '../../core/constants/product-type';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { PageComponent } from '../../ui/page/page.component';
import { RefreshOverlayComponent } from '../../ui/refresh-overlay/refresh-overlay.component';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { BookingAccountBalanceInfoComponent } from '../components/booking-account-balance-info.component';
import { BookingCouponDetailsCardComponent } from '../components/booking-coupon-details-card.component';
import { BOOKING_FLOW, type ConfirmationReport } from './booking-flow';

/** The page "Confirm Booking": shows what a booking costs, before the member pays. */
@Component({
  selector: 'app-booking-confirmation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BookingAccountBalanceInfoComponent,
    BookingCouponDetailsCardComponent,
    ButtonComponent,
    NgComponentOutlet,
    PageComponent,
    RefreshOverlayComponent,
  ],
  template: `
    <app-page heading="Confirm Booking" [showsBalance]="showsBalance()">
      <div class="stack">
        @if (isConnectionLost()) {
          <app-refresh-overlay [statusCode]="0" [isFullPage]="true" (retry)="request.retry()" />
        } @else if (isLoading()) {
          <div class="skeleton">
            <i style="height: 180px"></i>
            <i style="height: 200px"></i>
            <i style="height: 70px"></i>
          </div>
        } @else {
          <ng-container
            [ngComponentOutlet]="flow.details"
            [ngComponentOutletInputs]="{ summary: summary() }"
          />
          <app-booking-coupon-details-card
            [config]="offers()"
            (viewOffers)="openOffers()"
            (removeAppliedCoupon)="handleRemoveAppliedCoupon($event)"
          />
          @if (teamWallet(); as wallet) {
            <app-booking-account-balance-info [config]="wallet" />
          }
        }
      </div>
      @if (!isLoading() && !isConnectionLost()) {
        <app-button
          footer
          [field]="button()"
          [ignoresEarlyTaps]="teamWallet() !== null"
          [action]="confirmOrChoosePayment"
        />
      }
    </app-page>
  `,
})
export default class BookingConfirmationComponent {
  protected readonly flow = inject(BOOKING_FLOW);
  private readonly paymentCheck = inject(PaymentCheckService);
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly global = inject(GlobalService);
  private readonly screen = inject(ScreenBlockService);
  private readonly saver = inject(SaveService);
  private readonly pages = inject(NavController);
  private readonly leave = leaveOnce();
  private readonly id = String(inject(ActivatedRoute).snapshot.paramMap.get(this.flow.idParam));

  protected readonly request = new LatestRequest();
  /** Whether the connection is lost. The page then stays open and offers "Retry". */
  protected readonly isConnectionLost = computed(() => this.request.failure()?.status === 0);
  private readonly isRemovingCoupon = signal(false);
  protected readonly summary = signal<unknown>(null);
  private readonly wallet = signal<PaymentConfig['config'] | undefined>(undefined);
  private readonly coupons = signal<readonly CampaignPromoCoupon[]>([]);
  protected readonly isLoading = computed(
    () => this.request.isLoading() || this.isRemovingCoupon() || !this.summary(),
  );

  private readonly price = computed(() => {
    const summary = this.summary();
    return summary ? this.flow.priceOf(summary) : {};
  });
  protected readonly showsBalance = computed(() => {
    const summary = this.summary();
    return !!summary && this.flow.accountOf(summary) === ProductType.INDIVIDUAL;
  });
  protected readonly offers = computed(() => ({
    couponsCount: this.flow.countOffers(this.coupons()),
    appliedCouponCode: this.price().appliedCoupon?.couponConfig.code,
    discountInCredits: this.price().discount,
  }));
  /** The wallet of the team that pays, or null. The page shows only whether its balance is enough. */
  protected readonly teamWallet = computed(() => {
    const wallet = this.wallet();
    return wallet?.walletType === DovuZevaveTypes.CORPORATE ? wallet : null;
  });
  protected readonly button = computed(() => {
    const team = this.teamWallet();
    return getFooterButtonConfig(
      team
        ? { label: 'Confirm Booking', disabled: !team.isBalanceSufficient }
        : { label: 'Proceed' },
    );
  });

  constructor() {
    // Remove the id of an earlier refusal. It is still there if no page "Confirm Booking" was open at that time.
    this.flow.refusedId = undefined;
  }

  /** Loads the price at each visit. After a refusal on the payment page, `ionViewDidEnter` closes this page instead. */
  ionViewWillEnter(): void {
    if (this.flow.refusedId !== this.id) {
      this.getBookingConfirmationDetails();
    }
  }

  ionViewDidEnter(): void {
    if (this.flow.refusedId === this.id) {
      this.flow.refusedId = undefined;
      this.leave();
    }
  }

  protected readonly confirmOrChoosePayment = async (): Promise<void> => {
    if (this.teamWallet()) {
      await this.screen.blockDuring(this.handleReservationConfirmation());
    } else {
      this.trackStep('PROCEED');
      await this.pages.navigateForward([this.flow.confirmPath(this.id), 'payment-mode']);
    }
  };

  protected openOffers(): void {
    void this.pages.navigateForward([this.flow.confirmPath(this.id), 'coupons']);
  }

  /** Removes the coupon. Loads the price even after a failed call, because the server may have removed the coupon. */
  protected async handleRemoveAppliedCoupon(code: string): Promise<void> {
    this.isRemovingCoupon.set(true);
    const reload = () => {
      this.getBookingConfirmationDetails();
    };
    await this.saver.save(this.flow.removeCoupon(this.id, code), {
      saved: reload,
      refused: reload,
    });
    this.isRemovingCoupon.set(false);
  }

  private getBookingConfirmationDetails(): void {
    this.request.send(
      forkJoin({
        summary: replyOf(this.flow.getSummary(this.id)),
        payment: replyOf(this.flow.getPaymentSummary(this.id)),
        offers: this.flow.getCoupons(this.id).pipe(catchError(() => of(null))),
      }),
      {
        next: ({ summary, payment, offers }) => {
          if (isGoodReply(summary) && isGoodReply(payment)) {
            this.summary.set(summary.data);
            this.wallet.set(walletIn(payment.data));
            this.coupons.set(couponsIn(offers?.data));
            this.tryShowCouponSuccessModal();
            this.trackStep('READY');
          } else {
            this.summary.set(null);
            this.trackStep('FAILED');
            this.flow.showRefusal(
              this.id,
              summary.errors?.length ? summary.errors : payment.errors,
              this.leave,
            );
          }
        },
        error: () => {
          this.trackStep('FAILED');
          if (!this.isConnectionLost()) {
            this.leave();
          }
        },
      },
    );
  }

  private async handleReservationConfirmation(): Promise<void> {
    const item = { _id: this.id, entityType: this.flow.entityType };
    if ((await this.paymentCheck.canPayFor(item)) && (await this.isPaymentStillAsShown())) {
      this.trackStep('CONFIRM');
      await this.flow.confirmWithWallet(this.id, this.price().netAmount);
    }
  }

  /**
   * Returns whether the booking can be confirmed at the price and from the wallet on the page. If not, shows the member
   * why. Also returns true when the server refuses the summary or the session has ended, because the confirmation then
   * shows a message.
   */
  private async isPaymentStillAsShown(): Promise<boolean> {
    const [reply, payment] = await Promise.all([
      answerOrNull(this.flow.getSummary(this.id)),
      answerOrNull(this.flow.getPaymentSummary(this.id)),
    ]);
    if (isGoodReply(reply) && payment?.success === false) {
      this.flow.showRefusal(this.id, payment.errors, this.leave);
      return false;
    }
    const isSameWallet =
      !isGoodReply(payment) || walletIn(payment.data)?.walletType === this.wallet()?.walletType;
    if (
      !isGoodReply(reply) ||
      (isSameWallet && this.flow.priceOf(reply.data).netAmount === this.price().netAmount)
    ) {
      return reply !== null && payment !== null;
    }
    void this.global.presentToast(PaymentErrorMessages.priceChanged);
    this.getBookingConfirmationDetails();
    return false;
  }

  /** Congratulates the member once after they have applied a coupon, but not if it has been removed since. */
  private tryShowCouponSuccessModal(): void {
    const { couponAppliedSuccessModalToggle$: newCoupon$ } = this.flow;
    const isNew = newCoupon$.value;
    newCoupon$.next(false);
    const { appliedCouponCode: code, discountInCredits = 0 } = this.offers();
    if (isNew && code) {
      this.statusModal.setAndOpen({
        config: couponAppliedModal(
          code,
          `You save ${discountInCredits.toLocaleString('en-US')} credits with this offer, YAY!`,
        ),
      });
    }
  }

  private trackStep(step: ConfirmationReport['step']): void {
    const wallet = this.wallet();
    const isOwn = wallet?.walletType === DovuZevaveTypes.INDIVIDUAL;
    this.flow.trackStep(this.id, {
      step,
      eligibleCodes: this.coupons()
        .filter(({ eligibility }) => eligibility.eligible)
        .map(({ coupon }) => coupon.couponConfig.code),
      appliedCode: this.offers().appliedCouponCode,
      credits: isOwn
        ? { creditsRequired: this.price().netAmount, creditsBalance: wallet.addInfo?.balance }
        : {},
      isTeamBalanceTooLow: this.teamWallet()?.isBalanceSufficient === false,
    });
  }
}

function walletIn({ paymentConfigs }: PaymentSummary): PaymentConfig['config'] | undefined {
  return paymentConfigs.find(({ paymentMode }) => paymentMode === PaymentMode.DOVUZEVAVE)?.config;
}
