import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { deskBookingQuery } from '../../catalogue/with-selected-date';
import { WorkspaceService } from '../../catalogue/workspace.service';
import { ZohoSalesIQService } from '../../core/chat/zoho-sales-iq.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { DeskReservationErrorMessages } from '../../reservations/reservation-error-messages';
import { FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { WorkspaceFtAmenitiesCardComponent } from '../../listings/components/workspace-ft-amenities-card.component';
import { WorkspaceRatingTagComponent } from '../../listings/components/workspace-rating-tag.component';
import {
  ShortlistUpdateSource,
  WorkspaceShortlistService,
} from '../../listings/workspace-shortlist.service';
import { ShortlistToggle } from '../../listings/shortlist-toggle';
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
import type { NotBookableTexts } from '../bookability';
import { AddressComponent } from '../../catalogue/components/address.component';
import { AmenityNameComponent } from '../components/amenity-name.component';
import { MoreAboutWorkspaceComponent } from '../components/more-about-workspace.component';
import { SimilarTavloWorkspacesComponent } from '../components/similar-tavlo-workspaces.component';
import { WorkspaceOfferCarouselComponent } from '../components/workspace-offer-carousel.component';
import { WorkspaceOfferingsComponent } from '../components/workspace-offerings.component';
import { WorkspaceOpeningComponent } from '../components/workspace-opening.component';
import { WorkspacePageFrameComponent } from '../components/workspace-page-frame.component';
import { WorkspaceReviewsAndRatingsComponent } from '../components/workspace-reviews-and-ratings.component';
import { frameOf, parseWorkspaceDetailsData, reserveButtonOf } from '../desks/desk-workspace-view';
import { WorkspacePageData } from '../workspace-page-data';

const NOT_BOOKABLE_TEXTS: NotBookableTexts = {
  BLACKLISTED: DeskReservationErrorMessages.userBlacklisted,
  BLOCK_RESERVATION: 'This space is temporarily closed.',
  OTHER: 'This workspace cannot be booked at the moment',
};

/** Shows a workspace with desks, and leads to the booking. */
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
  private readonly helpChat = inject(ZohoSalesIQService);
  private readonly pages = inject(NavController);
  protected readonly data = inject(WorkspacePageData);

  /** Whether the member has tapped the heart. Home and the shortlist then load again after this page closes. */
  protected hasWorkspaceShortlistStatusChanged = false;

  protected readonly workspaceDetailsData = computed(() => {
    const workspace = this.data.workspace();
    // Before the server answers, the record of the tapped card can say whether there is a free trial.
    const { reservation } = this.data.details() ?? workspace?.tavloworkspace ?? {};
    return workspace && parseWorkspaceDetailsData({ workspace, reservation });
  });
  protected readonly frameView = computed(() => {
    const view = this.workspaceDetailsData();
    return view ? frameOf(view) : null;
  });
  protected readonly reserveButtonConfig = computed(() => {
    const view = this.workspaceDetailsData();
    // The record with which this page opens may have no price, and the workspace would look free.
    const isPriceKnown = view?.workspacePricePlan ?? this.data.details();
    // The button shows its loader until the server says whether this member can book.
    return view && isPriceKnown ? reserveButtonOf(view, this.data.isLoading()) : null;
  });
  protected readonly chatSupportConfig = computed<ChatSupportConfig>(() => ({
    label: 'Still have doubts?',
    heading: `Got questions about booking ${this.data.workspace()?.name ?? ''}?`,
  }));
  protected readonly reviewed = computed(() => {
    const workspace = this.data.workspace();
    return workspace?.reviewSummary && { workspace };
  });

  protected readonly product = ProductType.INDIVIDUAL;
  protected readonly notBookableTexts = NOT_BOOKABLE_TEXTS;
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

  constructor() {
    this.data.follow({
      product: this.product,
      view: this.workspaceDetailsData,
      promotionPage: PromotionPage.TAVLO_WORKSPACE_DETAIL,
      getDetails: () => this.workspaces.getWorkspaceDetails(this.data.slug()),
      getOffers: () => this.workspaces.getWorkspaceOffers(this.data.slug()),
    });
    const shortlists = inject(WorkspaceShortlistService);
    inject(DestroyRef).onDestroy(() => {
      if (this.hasWorkspaceShortlistStatusChanged) {
        shortlists.workspaceShortlistStatusUpdated(ShortlistUpdateSource.WORKSPACE_DETAIL);
      }
    });
  }

  protected readonly onReserve = async (): Promise<void> => {
    const workspace = this.data.workspace();
    if (workspace) {
      await this.pages.navigateForward(['/tavlo/book', workspace._id], {
        queryParams: deskBookingQuery(workspace, this.data.query().get('selectedDate')),
      });
    }
  };

  protected onShareWorkspace(): void {
    const workspace = this.data.workspace();
    if (workspace) {
      this.workspaces.shareTavloWorkspaceReferralMessage(workspace._id);
    }
  }

  protected readonly openChat = (): Promise<void> =>
    this.helpChat.openWorkspaceHelpWithSlug(this.workspaceDetailsData());
}
