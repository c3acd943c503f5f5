import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { distinctUntilChanged, map } from 'rxjs';

import type { PricePlanList } from '../../checkout/payment.model';
import { PaymentService } from '../../checkout/payment.service';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { LatestRequest } from '../../core/api/latest-request';
import { dataOf, Refusal } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { areSame } from '../../core/common/records';
import { IMAGE_URL_BASE } from '../../core/device/image-cdn-settings';
import { ErrorService } from '../../core/errors/error.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { CreditsInfoCtaComponent } from '../../ui/credits-explanation/credits-info-cta.component';
import { CreditsLabelComponent } from '../../ui/credits-label/credits-label.component';
import { PageComponent } from '../../ui/page/page.component';
import { CreditConversionRateTagComponent } from '../components/credit-conversion-rate-tag.component';
import { CreditsAmountComponent } from '../components/credits-amount.component';
import { CreditsUsageStaticInfoComponent } from '../components/credits-usage-static-info.component';
import { PricePlanListComponent } from '../components/price-plan-list.component';
import { PromoOfferTncComponent } from '../components/promo-offer-tnc.component';
import { RechargeFooterComponent } from '../components/recharge-footer.component';
import { RechargeCart } from '../recharge-cart';

/** Sells the credits that a booking still needs. After the payment, the app returns to the booking. */
@Component({
  selector: 'app-tavlo-wallet-tavlo-wallet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CreditConversionRateTagComponent,
    CreditsAmountComponent,
    CreditsInfoCtaComponent,
    CreditsLabelComponent,
    CreditsUsageStaticInfoComponent,
    PageComponent,
    PricePlanListComponent,
    PromoOfferTncComponent,
    RechargeFooterComponent,
  ],
  providers: [RechargeCart],
  templateUrl: './tavlo-wallet-recharge.page.html',
  styleUrl: './wallet.page.css',
})
export default class TavloWalletRechargeComponent {
  private readonly payments = inject(PaymentService);
  private readonly global = inject(GlobalService);
  private readonly errors = inject(ErrorService);
  private readonly leave = leaveOnce();
  protected readonly recharge = inject(RechargeCart);

  protected readonly neededCredits = signal(0);

  protected readonly request = new LatestRequest();
  protected readonly offer = signal<PricePlanList | null>(null);
  protected readonly isTooLittle = computed(
    () => this.neededCredits() > this.recharge.addedCredits(),
  );

  protected readonly ovraFooterImageUrl = `${IMAGE_URL_BASE}app/common/ovra-footer.svg`;

  constructor() {
    const analytics = inject(AnalyticsService);
    // Keep reading the address: if another booking needs credits while this page is open, only its address changes.
    inject(ActivatedRoute)
      .queryParamMap.pipe(
        map((query) => [query.get('creditsNeeded'), query.get('redirectUrl')] as const),
        distinctUntilChanged((one, next) => areSame(one, next)),
        takeUntilDestroyed(),
      )
      .subscribe(([creditsNeeded]) => {
        const requiredCredits = Math.ceil(Number(creditsNeeded)) || 0;
        this.neededCredits.set(requiredCredits);
        if (requiredCredits) {
          this.recharge.choose(requiredCredits);
        }
        analytics.track('TAVLO_ADD_CREDITS_PAGE_VIEWED', { requiredCredits });
      });
    this.request.send(dataOf(this.payments.getPricePlanList()), {
      next: (list) => {
        this.offer.set(list);
        this.recharge.setPricePlans(list, { forBooking: true });
      },
      error: (failure: unknown) => {
        const isRefused = failure instanceof Refusal;
        const text = isRefused ? failure.message : this.errors.getErrorMessage(failure);
        void this.global.presentToast(text, true);
        this.leave();
      },
    });
  }

  ionViewWillEnter(): void {
    void this.recharge.replaceIfGone();
  }
}
