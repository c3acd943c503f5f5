import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';

import type { PricePlanList } from '../../checkout/payment.model';
import { PaymentService } from '../../checkout/payment.service';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { LatestRequest } from '../../core/api/latest-request';
import { dataOf, Refusal } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColor } from '../../core/constants/ui';
import { IMAGE_URL_BASE } from '../../core/device/image-cdn-settings';
import { failureOf } from '../../core/errors/connection-lost';
import { ErrorService } from '../../core/errors/error.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { watchLinksToThisPage } from '../../core/navigation/watch-links-to-this-page';
import { WalletService } from '../../core/wallet/wallet.service';
import { AccordionGroupComponent } from '../../ui/accordion/accordion-group.component';
import { AccordionComponent } from '../../ui/accordion/accordion.component';
import { CreditsInfoCtaComponent } from '../../ui/credits-explanation/credits-info-cta.component';
import { FooterBodyComponent } from '../../ui/footer/footer-body.component';
import { HeaderComponent } from '../../ui/header/header.component';
import { ParallaxHeaderDirective } from '../../ui/parallax-header/parallax-header.directive';
import { RefreshOverlayComponent } from '../../ui/refresh-overlay/refresh-overlay.component';
import { FaqRedirectionCardComponent } from '../../ui/support-cards/faq-redirection-card.component';
import { AccountBalanceComponent } from '../components/account-balance.component';
import { CreditConversionRateTagComponent } from '../components/credit-conversion-rate-tag.component';
import { CreditsAmountComponent } from '../components/credits-amount.component';
import { CreditsUsageStaticInfoComponent } from '../components/credits-usage-static-info.component';
import { PricePlanListComponent } from '../components/price-plan-list.component';
import { PromoOfferTncComponent } from '../components/promo-offer-tnc.component';
import { RechargeFooterComponent } from '../components/recharge-footer.component';
import { RedeemGiftVoucherRedirectionCardComponent } from '../components/redeem-gift-voucher-redirection-card.component';
import { RechargeCart } from '../recharge-cart';

/** Shows the member's credits, and sells more. */
@Component({
  selector: 'app-tavlo-wallet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccordionComponent,
    AccordionGroupComponent,
    AccountBalanceComponent,
    CreditConversionRateTagComponent,
    CreditsAmountComponent,
    CreditsInfoCtaComponent,
    CreditsUsageStaticInfoComponent,
    FaqRedirectionCardComponent,
    FooterBodyComponent,
    HeaderComponent,
    IonContent,
    IonFooter,
    IonHeader,
    ParallaxHeaderDirective,
    PricePlanListComponent,
    PromoOfferTncComponent,
    RechargeFooterComponent,
    RedeemGiftVoucherRedirectionCardComponent,
    RefreshOverlayComponent,
  ],
  providers: [RechargeCart],
  templateUrl: './tavlo-wallet.page.html',
  styleUrl: './wallet.page.css',
})
export default class TavloWalletComponent {
  private readonly wallets = inject(WalletService);
  private readonly payments = inject(PaymentService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly errors = inject(ErrorService);
  private readonly pages = inject(NavController);
  private readonly leave = leaveOnce();
  protected readonly recharge = inject(RechargeCart);

  private readonly content = viewChild.required(IonContent);
  protected readonly balanceRequest = new LatestRequest();
  /** For an open page. If this request fails, the page stays open, and a toast says why. */
  private readonly balanceRefresh = new LatestRequest(() => true);
  protected readonly planRequest = new LatestRequest(() => this.offer());
  protected readonly walletConfig = toSignal(this.wallets.wallet$);
  private readonly list = signal<PricePlanList | null>(null);
  /** Null without price plans, because there is nothing to sell then. */
  protected readonly offer = computed(() => {
    const list = this.list();
    return list?.pricePlans?.length ? { ...list, pricePlans: list.pricePlans } : null;
  });

  protected readonly icons = CommonIconsUrls;
  protected readonly white = ThemeColor.WHITE;
  protected readonly ovraFooterImageUrl = `${IMAGE_URL_BASE}app/common/ovra-footer.svg`;

  constructor() {
    // A push message about new credits may lead to this open page.
    watchLinksToThisPage()
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        this.balanceRefresh.send(dataOf(this.wallets.getAccountBalance(true)), {
          error: (failure: unknown) => {
            // `balanceRefresh` is silent here because most calls open the sign-in after a 403. This one does not.
            if (failureOf(failure).status === 403) {
              void this.global.presentToast(this.errors.getErrorMessage(failure), true);
            }
          },
        });
      });
  }

  /** Loads the balance at every visit, because the member may come back from buying credits. */
  ionViewWillEnter(): void {
    void this.content().scrollToTop();
    this.recharge.forgetChoice();
    this.balanceRequest.send(dataOf(this.wallets.getAccountBalance()), {
      next: ({ wallet = {} }) => {
        this.analytics.track('TAVLO_WALLET_PAGE_VIEWED', {
          balance: wallet.balance ?? undefined,
          expiryDate: wallet.expiryDate,
          isLowBalance: JSON.stringify(wallet.isLowBalance ?? false),
        });
      },
      error: (failure: unknown) => {
        if (failure instanceof Refusal) {
          void this.global.presentToast(failure.message, true);
        } else if (this.leave()) {
          void this.global.presentToast(this.errors.getErrorMessage(failure), true);
        }
      },
    });
    this.planRequest.send(dataOf(this.payments.getPricePlanList()), {
      next: (list) => {
        this.list.set(list);
        this.recharge.setPricePlans(list);
      },
    });
  }

  protected redirectToRedeemGiftVoucherPage(): void {
    void this.pages.navigateForward(['/account/wallet/tavlo/redeem-gift-voucher'], {
      queryParamsHandling: 'preserve',
    });
  }
}
