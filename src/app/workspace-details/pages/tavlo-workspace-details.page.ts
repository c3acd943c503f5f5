import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { map } from 'rxjs';

import { deskBookingQuery } from '../../catalogue/with-selected-date';
import { WorkspaceService } from '../../catalogue/workspace.service';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ZohoSalesIQService } from '../../core/chat/zoho-sales-iq.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { DeskReservationErrorMessages } from '../../reservations/reservation-error-messages';
import { ButtonExpand, ButtonFill, FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { UserService } from '../../core/session/user.service';
import { WorkspaceFtAmenitiesCardComponent } from '../../listings/components/workspace-ft-amenities-card.component';
import { WorkspaceRatingTagComponent } from '../../listings/components/workspace-rating-tag.component';
import {
  ShortlistUpdateSource,
  WorkspaceShortlistService,
} from '../../listings/workspace-shortlist.service';
import { ShortlistToggle } from '../../listings/shortlist-toggle';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import {
  type RectangleChipConfig,
  RectangleChipComponent,
} from '../../ui/chip/rectangle-chip.component';
import { IconComponent } from '../../ui/icon/icon.component';
import {
  LinkWithIconComponent,
  type LinkWithIconConfig,
} from '../../ui/link-with-icon/link-with-icon.component';
import { PromotionPage } from '../../ui/promotion/promotion-page';
import { PromotionComponent } from '../../ui/promotion/promotion.component';
import {
  type ChatSupportConfig,
  ChatSupportComponent,
} from '../../ui/support-cards/chat-support.component';
import { barredReasonOf, type BarredTexts } from '../bookability';
import { AddressComponent } from '../../catalogue/components/address.component';
import { AmenityNameComponent } from '../components/amenity-name.component';
import { MoreAboutWorkspaceComponent } from '../components/more-about-workspace.component';
import { SimilarTavloWorkspacesComponent } from '../components/similar-tavlo-workspaces.component';
import { WorkspaceDetailsShimmerComponent } from '../components/workspace-details-shimmer.component';
import { WorkspaceOfferCarouselComponent } from '../components/workspace-offer-carousel.component';
import { WorkspaceOfferingsComponent } from '../components/workspace-offerings.component';
import { WorkspaceOpeningComponent } from '../components/workspace-opening.component';
import { WorkspacePageFrameComponent } from '../components/workspace-page-frame.component';
import { WorkspaceReviewsAndRatingsComponent } from '../components/workspace-reviews-and-ratings.component';
import { frameOf, parseWorkspaceDetailsData, reserveButtonOf } from '../desks/desk-workspace-view';
import { WorkspacePageData } from '../workspace-page-data';

const BARRED: BarredTexts = {
  BLACKLISTED: DeskReservationErrorMessages.userBlacklisted,
  BLOCK_RESERVATION: 'This space is temporarily closed.',
  OTHER: 'This workspace cannot be booked at the moment',
};

/** One desk workspace, and the way to book it. */
@Component({
  selector: 'app-workspace-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddressComponent,
    AmenityNameComponent,
    ChatSupportComponent,
    IconComponent,
    LinkWithIconComponent,
    MoreAboutWorkspaceComponent,
    PromotionComponent,
    RectangleChipComponent,
    SimilarTavloWorkspacesComponent,
    WorkspaceDetailsShimmerComponent,
    WorkspaceFtAmenitiesCardComponent,
    WorkspaceOfferCarouselComponent,
    WorkspaceOfferingsComponent,
    WorkspaceOpeningComponent,
    WorkspacePageFrameComponent,
    WorkspaceRatingTagComponent,
    WorkspaceReviewsAndRatingsComponent,
  ],
  providers: [ShortlistToggle, WorkspacePageData],
  templateUrl: './tavlo-workspace-details.page.html',
  styleUrl: './workspace-details.page.css',
})
export default class TavloWorkspaceDetailsComponent {
  private readonly workspaces = inject(WorkspaceService);
  private readonly shortlist = inject(ShortlistToggle);
  private readonly analytics = inject(AnalyticsService);
  private readonly helpChat = inject(ZohoSalesIQService);
  private readonly pages = inject(NavController);
  protected readonly data = inject(WorkspacePageData);

  private readonly route = inject(ActivatedRoute);
  private readonly slug = toSignal(
    this.route.paramMap.pipe(map((params) => String(params.get('slug')))),
    { initialValue: String(this.route.snapshot.paramMap.get('slug')) },
  );
  private readonly selectedDate = toSignal(
    this.route.queryParamMap.pipe(map((query) => query.get('selectedDate'))),
    { initialValue: this.route.snapshot.queryParamMap.get('selectedDate') },
  );
  private readonly isGuest = inject(UserService).isAnonymous;
  private readonly isOpeningBooking = signal(false);
  private hasWorkspaceShortlistStatusChanged = false;

  private readonly workspace = computed(() => this.data.getWorkspace(this.slug()));
  protected readonly workspaceDetailsData = computed(() => {
    const workspace = this.workspace();
    // Until the reply the tapped card's record tells whether there is a free trial.
    const { reservation } = this.data.details() ?? workspace?.tavloworkspace ?? {};
    return workspace && parseWorkspaceDetailsData({ workspace, reservation });
  });
  protected readonly barredReason = computed(() => barredReasonOf(this.data.bookability(), BARRED));

  protected readonly frameView = computed(() => {
    const view = this.workspaceDetailsData();
    return view ? frameOf(view, this.shortlist.isOn()) : null;
  });
  protected readonly reserveButtonConfig = computed(() => {
    const view = this.workspaceDetailsData();
    // A small card's record has no price, and the page would call the workspace free.
    const isPriceKnown = view?.workspacePricePlan ?? this.data.details();
    // Until the server has spoken nobody knows who may book.
    const showLoader = this.data.isLoading() || this.isOpeningBooking();
    return view && isPriceKnown ? reserveButtonOf(view, showLoader) : null;
  });
  protected readonly chatSupportConfig = computed<ChatSupportConfig>(() => ({
    label: 'Still have doubts?',
    heading: `Got questions about booking ${this.workspace()?.name ?? ''}?`,
  }));
  protected readonly reviewed = computed(() => {
    const workspace = this.workspace();
    return workspace?.reviewSummary && { workspace };
  });

  protected readonly product = ProductType.INDIVIDUAL;
  protected readonly freeTrialChip: RectangleChipConfig = {
    color: ThemeColor.PRIMARY,
    size: UiSize.LARGE,
    textAlignCenter: true,
  };
  protected readonly freeTrial = {
    text: 'Congrats! You’ve 1 free day trial',
    icon: { src: CommonIconsUrls.SUCCESS_PRIMARY },
  };
  protected readonly menuLink: LinkWithIconConfig = {
    data: { text: 'See coworking menu' },
    config: { showEllipsis: true, fontWeight: FontWeight.BOLD, size: UiSize.DEFAULT },
  };
  protected readonly exploreOtherWorkspacesButton: ButtonConfig = {
    label: 'Explore Other Workspaces',
    color: ThemeColor.PRIMARY,
    expand: ButtonExpand.FULL,
    fill: ButtonFill.SOLID,
    size: UiSize.LARGE,
  };

  constructor() {
    this.data.follow({
      slug: this.slug,
      workspace: this.workspace,
      choice: this.isGuest,
      promotionPage: PromotionPage.TAVLO_WORKSPACE_DETAIL,
      getDetails: () => this.workspaces.getWorkspaceDetails(this.slug()),
      getOffers: () => this.workspaces.getWorkspaceOffers(this.slug()),
      onAnswer: () => {
        this.trackPageViewAnalytics();
      },
    });
    effect(() => {
      const workspace = this.workspace();
      if (workspace) {
        this.shortlist.follow({ workspace, product: ProductType.INDIVIDUAL }, this.data.askedAt);
      }
    });
    const shortlists = inject(WorkspaceShortlistService);
    inject(DestroyRef).onDestroy(() => {
      if (this.hasWorkspaceShortlistStatusChanged) {
        shortlists.workspaceShortlistStatusUpdated(ShortlistUpdateSource.WORKSPACE_DETAIL);
      }
    });
  }

  protected async onReserve(): Promise<void> {
    const workspace = this.workspace();
    if (!workspace) {
      return;
    }
    this.isOpeningBooking.set(true);
    await this.pages.navigateForward(['/tavlo/book', workspace._id], {
      queryParams: deskBookingQuery(workspace, this.selectedDate()),
    });
    this.isOpeningBooking.set(false);
  }

  /** Home and the shortlist hear of it when the page closes, whatever comes of the tap. */
  protected onShortlistWorkspace(): void {
    this.hasWorkspaceShortlistStatusChanged = true;
    this.shortlist.toggle();
  }

  protected onShareWorkspace(): void {
    const workspace = this.workspace();
    if (workspace) {
      this.workspaces.shareTavloWorkspaceReferralMessage(workspace._id);
    }
  }

  protected openChat(): void {
    void this.helpChat.openWorkspaceHelpWithSlug(this.workspaceDetailsData());
  }

  private trackPageViewAnalytics(): void {
    const view = this.data.details() ? this.workspaceDetailsData() : undefined;
    this.analytics.track('WORKSPACE_VIEWED', {
      workspaceSlug: this.slug(),
      workspaceId: view?._id,
      isPremier: view && String(view.isPremier),
      spaceType: view?.spaceType,
      product: ProductType.INDIVIDUAL,
      areaSlug: view?.location,
    });
  }
}
