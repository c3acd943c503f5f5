import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { whenShown } from '../../core/api/when-shown';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ButtonExpand, ButtonFill, UiSize } from '../../core/constants/ui';
import { BrowserService } from '../../core/device/browser.service';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import { returnTo } from '../../core/navigation/leave-once';
import { OPEN_SIGN_IN } from '../../core/session/open-sign-in';
import { LoginOriginType } from '../../core/session/session.model';
import { UserService } from '../../core/session/user.service';
import { ButtonComponent } from '../../ui/button/button.component';
import { ExpandableContentComponent } from '../../ui/expandable-content/expandable-content.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { IconComponent } from '../../ui/icon/icon.component';
import { NotLoggedInComponent } from '../../ui/not-logged-in/not-logged-in.component';
import { NullStateComponent, type NullStateConfig } from '../../ui/null-state/null-state.component';
import { refusalState } from '../../ui/null-state/refusal-state';
import { PageComponent } from '../../ui/page/page.component';
import { ImagePreloaderDirective } from '../../ui/pictures/image-preloader.directive';
import { LoadingComponent } from '../../ui/refresh-overlay/loading.component';
import type { CommunityBenefitDetail } from '../community-benefit.model';
import { CommunityBenefitService } from '../community-benefit.service';

/** The only page of the app that a benefit can open. */
const SUPPORT_PAGE = { name: 'SupportPage', path: '/account/help-support' };

/** Shows a partner's offers to subscribers. Other members see a button to buy a subscription. */
@Component({
  selector: 'app-benefit-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    ExpandableContentComponent,
    IconComponent,
    ImagePreloaderDirective,
    LoadingComponent,
    NotLoggedInComponent,
    NullStateComponent,
    PageComponent,
  ],
  templateUrl: './benefit-detail.page.html',
  styleUrl: './benefit-detail.page.css',
})
export default class BenefitDetailComponent {
  private readonly benefits = inject(CommunityBenefitService);
  private readonly browser = inject(BrowserService);
  private readonly errorTracking = inject(ErrorTrackingService);
  private readonly pages = inject(NavController);
  private readonly slug = String(inject(ActivatedRoute).snapshot.paramMap.get('slug'));
  private readonly signIn = inject(OPEN_SIGN_IN);

  protected readonly icons = CommonIconsUrls;
  protected readonly isAnonymous = inject(UserService).isAnonymous;
  private readonly detail = signal<CommunityBenefitDetail | null>(null);
  protected readonly request = new LatestRequest(this.detail);
  protected readonly data = computed(() => this.detail()?.benefit);
  protected readonly isAuthorizedUser = computed(() => this.detail()?.isAuthorized ?? false);
  protected readonly canRedeem = computed(() =>
    [this.data()?.ctaUrl, this.data()?.ctaPage].some((way) => way && this.isAuthorizedUser()),
  );

  protected readonly notLoggedInConfig = { type: LoginOriginType.CommunityBenefitDetailLogin };
  protected readonly redeemButton = getFooterButtonConfig({ label: 'Done' });
  protected readonly noSubscription: NullStateConfig = {
    imageUrl: 'assets/images/no-subscription.png',
    heading: "You Don't Have An Active Subscription",
    description: 'Please buy a subscription to see offer details',
    buttonConfig: {
      label: 'Buy Subscription',
      fill: ButtonFill.OUTLINE,
      size: UiSize.LARGE,
      expand: ButtonExpand.BLOCK,
    },
  };
  /** Shown in place of a benefit that the server refuses to send. */
  protected readonly refused = computed(() =>
    refusalState(this.request.failure(), 'See all benefits'),
  );

  constructor() {
    whenShown(
      () => (this.isAnonymous() ? null : this.slug),
      () => {
        this.load();
      },
      // Load again on return, because the member may have bought a subscription on another page.
      { reloadsOnReturn: () => !this.isAuthorizedUser() },
    );
  }

  private load(): void {
    this.request.send(dataOf(this.benefits.getCommunityBenefitDetailBySlug(this.slug)), {
      next: (detail) => {
        this.detail.set(detail);
      },
    });
  }

  protected openBenefits(): void {
    void returnTo(this.pages, '/community/benefits');
  }

  protected openLoginModal(): void {
    void this.signIn(LoginOriginType.CommunityBenefitDetailLogin);
  }

  protected goToSubscriptionPage(): void {
    void this.pages.navigateForward('/account/wallet/tavlo');
  }

  protected redeemOffer(): void {
    const { ctaUrl, ctaPage } = this.data() ?? {};
    if (ctaUrl) {
      void this.browser.open({ url: ctaUrl, windowName: '_system' });
    } else if (ctaPage?.page === SUPPORT_PAGE.name) {
      void this.pages.navigateForward(SUPPORT_PAGE.path, { queryParams: ctaPage.data });
    } else {
      this.errorTracking.debugError('Community benefit could not be redeemed', {
        data: this.data(),
      });
    }
  }
}
