/*
 * Loads the member's team account together with its feature and FAQ texts, and derives from them
 * the usage limits, the product links and the card for leaving. The result lives in one plan
 * signal that is replaced as a whole after each successful load. A missing account is told apart
 * from a failed load by the request's failure and the member's active accounts. Leaving asks for
 * confirmation, saves, and then either leaves the page or explains the refusal and loads the
 * account again.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, filter, forkJoin, map, type Observable, of } from 'rxjs';

import type { ApiResponse } from '../../core/api/api-response.model';
import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { whenShown } from '../../core/api/when-shown';
import { GlobalService } from '../../core/common/global.service';
import { UtilsService } from '../../core/common/utils.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { placeQuery } from '../../core/location/city-of';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { ConfirmationService } from '../../core/overlays/confirmation.service';
import { UserService } from '../../core/session/user.service';
import { HeaderComponent } from '../../ui/header/header.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { InfoCardComponent } from '../../ui/info-card/info-card.component';
import { LinkWithIconComponent } from '../../ui/link-with-icon/link-with-icon.component';
import { NullStateComponent, type NullStateConfig } from '../../ui/null-state/null-state.component';
import { ParallaxHeaderDirective } from '../../ui/parallax-header/parallax-header.directive';
import { ResizedImagePreloaderDirective } from '../../ui/pictures/resized-image-preloader.directive';
import { LoadingComponent } from '../../ui/refresh-overlay/loading.component';
import {
  SubscriptionErrorMessages,
  TeamDeactivationErrorMessages,
  teamErrorText,
} from '../team-error-messages';
import { TeamTavloService } from './team-tavlo.service';
import type { CorporateUser, SubscriptionTemplateSection } from './team.model';
import { usageLimitsOf } from './usage-limits';

/**
 * The keys match those of the forkJoin in load. Only the account is required; either text may be
 * missing.
 */
interface TeamPlan {
  account: CorporateUser;
  features?: SubscriptionTemplateSection;
  faqs?: SubscriptionTemplateSection;
}

/**
 * Products without an entry have no tab to open, and onRedirectToProduct then does nothing.
 */
const TABS: Partial<Record<ProductType, string>> = {
  [ProductType.INDIVIDUAL]: '/tabs/tavlo',
  [ProductType.MEETING_ROOM]: '/tabs/meeting-room',
};

/** Shows what the team account allows and how it works, and lets the member leave it. */
@Component({
  selector: 'app-corporate-wallet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    InfoCardComponent,
    HeaderComponent,
    IonContent,
    IonHeader,
    LinkWithIconComponent,
    LoadingComponent,
    NullStateComponent,
    ParallaxHeaderDirective,
    ResizedImagePreloaderDirective,
  ],
  templateUrl: './corporate-wallet.page.html',
  styleUrl: './corporate-wallet.page.css',
})
export default class CorporateWalletComponent {
  private readonly teams = inject(TeamTavloService);
  private readonly saver = inject(SaveService);
  private readonly confirmation = inject(ConfirmationService);
  private readonly global = inject(GlobalService);
  private readonly utils = inject(UtilsService);
  private readonly locations = inject(SelectedLocationService);
  private readonly pages = inject(NavController);
  private readonly users = inject(UserService);
  private readonly leave = leaveOnce();

  protected readonly icons = CommonIconsUrls;
  protected readonly white = ThemeColor.WHITE;
  protected readonly plan = signal<TeamPlan | null>(null);
  /**
   * The callback reads hasNoTeam, which is declared further down and itself reads this request.
   * That works because the callback is not run while the field is being set up by this class, and
   * the written-out type keeps the two from depending on each other's inferred type.
   */
  protected readonly request: LatestRequest = new LatestRequest(
    () => this.plan() && !this.hasNoTeam(),
  );
  protected readonly problem = SubscriptionErrorMessages.fetch;
  /**
   * The comparison with null is strict on purpose. Without a failure the optional chain gives
   * undefined, which does not count, so a page that is still loading is not taken for one without
   * a team. The member must also have no active CORPORATE account.
   */
  protected readonly hasNoTeam = computed(
    () =>
      this.request.failure()?.status === null &&
      !this.users.activeAccounts().includes(ProductType.CORPORATE),
  );
  protected readonly noTeam: NullStateConfig = {
    imageUrl: 'assets/images/no-result-found.svg',
    heading: 'You have no team account',
    description: 'Join with the code from your company, or tell us about your company.',
    buttonConfig: { label: 'See the Team Tavlo Pass' },
  };
  /**
   * Stays null until a plan is loaded. The link configs are built here, not in the template, so
   * they keep their identity until the plan changes.
   */
  protected readonly limits = computed(() => {
    const plan = this.plan();
    const limits = plan && usageLimitsOf(plan.account);
    return (
      limits && {
        ...limits,
        productLabels: this.utils.joinWithAmpersand(limits.products.map(({ label }) => label)),
        links: limits.products.map(({ type, label }) => ({
          type,
          look: {
            config: { color: ThemeColor.PRIMARY, fontWeight: FontWeight.BOLDER },
            data: { text: `See ${label}` },
          },
        })),
      }
    );
  });
  /**
   * Computed because the company's name comes with the plan and may change when the account is
   * loaded again.
   */
  protected readonly deactivateCardConfig = computed(() => ({
    icon: { src: CommonIconsUrls.LEAVE_ICON },
    heading: 'Leave team account',
    title: `You will no longer be able to book workspaces with ${this.plan()?.account.corporate?.name ?? ''}’s Team Tavlo account`,
    link: {
      show: true,
      data: {
        config: {
          fontWeight: FontWeight.BOLD,
          size: UiSize.LARGE,
          showEllipsis: true,
          color: ThemeColor.DANGER,
        },
        data: { text: 'Leave team account' },
      },
    },
  }));

  constructor() {
    // The load is handed over as a callback, and both conditions are constantly true, so no state
    // of this page holds back the first load or a reload on return.
    whenShown(
      () => true,
      () => {
        this.load();
      },
      { reloadsOnReturn: () => true },
    );
  }

  protected openTeamPass(): void {
    void this.pages.navigateForward('/account/switch/CORPORATE');
  }

  protected onRedirectToProduct(product: ProductType): void {
    const tab = TABS[product];
    const place = this.locations.selected();
    // Needs both a tab for the product and a selected place, because the place supplies the query
    // of the target page. If either is missing, the tap has no effect.
    if (tab && place) {
      void this.pages.navigateForward(tab, { queryParams: placeQuery(place) });
    }
  }

  protected async handleDeactivateTeamTavlo(): Promise<void> {
    // Without a plan or a corporate record, the && chain stops before the dialog opens, and the
    // method returns just as it does when the member declines. Past that check corporate is
    // certain to be set, so its _id and name can be used below.
    const { corporate } = this.plan()?.account ?? {};
    const isSure =
      corporate &&
      (await this.confirmation.confirm({
        header: `Leave ${corporate.name}’s Team Tavlo account?`,
        message: 'This action cannot be undone.',
        yes: 'Yes, Leave',
      }));
    if (!isSure) {
      return;
    }
    await this.saver.save(this.teams.leaveCorporateTeam(corporate._id), {
      saved: () => {
        void this.global.presentToast(`Left ${corporate.name}'s team tavlo`, true);
        this.leave();
      },
      // A reply without a known error code, or no reply at all, gives the table's default text.
      // The account is loaded again only if there was a reply, since only then did the server
      // decide something about it.
      refused: (reply) => {
        const code = reply?.errors?.[0]?.errorCode;
        void this.global.presentToast(teamErrorText(TeamDeactivationErrorMessages, code), true);
        if (reply) {
          // The team account may have ended, or the member may have left it on another phone.
          this.load();
        }
      },
      signedOut: 'Sign in again to leave the team.',
    });
  }

  /** Loads the account and two texts about it. The page can be shown without the texts. */
  private load(): void {
    // Takes the first section of a text and turns an error into a normal value, so a failed text
    // cannot make the forkJoin fail. The fallback is the text from the previous load: a reload
    // that loses the FAQs keeps the old ones, while on a first load they stay undefined.
    const firstSection = (
      call: Observable<ApiResponse<{ content: SubscriptionTemplateSection[] }>>,
      earlier?: SubscriptionTemplateSection,
    ) =>
      dataOf(call).pipe(
        map(({ content }) => content[0]),
        catchError(() => of(earlier)),
      );
    // The three calls run side by side and give one result. The account has no catchError, so its
    // failure fails the whole load. If the reply has no corporateUser, the filter lets nothing
    // through, and forkJoin then completes without a value, so a plan without an account is never
    // stored.
    this.request.send(
      forkJoin({
        account: dataOf(this.teams.getTeamTavloAccountDetails()).pipe(
          map(({ corporateUser }) => corporateUser),
          filter((account) => account !== undefined),
        ),
        features: firstSection(
          this.teams.getTeamTavloSubscriptionFeatures(),
          this.plan()?.features,
        ),
        faqs: firstSection(this.teams.getTeamTavloSubscriptionFAQs(), this.plan()?.faqs),
      }),
      {
        // Reached only with a complete result, so until then the earlier plan stays in place and
        // the values computed from it do not change.
        next: (plan) => {
          this.plan.set(plan);
        },
      },
    );
  }
}
