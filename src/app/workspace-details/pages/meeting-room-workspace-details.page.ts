import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { map } from 'rxjs';

import { MeetingRoomCapacitySelectorModalComponent } from '../../catalogue/components/meeting-room-capacity-selector.modal';
import { MeetingRoomReservationErrorMessages } from '../../catalogue/meeting-room-error-messages';
import { MeetingRoomWorkspaceListService } from '../../catalogue/meeting-room-workspace-list.service';
import { withSelectedDate } from '../../catalogue/with-selected-date';
import type { MeetingRoomInventory } from '../../catalogue/workspace.model';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { leaveOnce } from '../../core/common/leave-once';
import { ProductType } from '../../core/constants/product-type';
import { ThemeColor, UiSize } from '../../core/constants/ui';
import { WorkspaceRatingTagComponent } from '../../listings/components/workspace-rating-tag.component';
import { WorkspaceTagsComponent } from '../../listings/components/workspace-tags.component';
import { ShortlistToggle } from '../../listings/shortlist-toggle';
import {
  type RectangleChipConfig,
  RectangleChipComponent,
} from '../../ui/chip/rectangle-chip.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { IconComponent } from '../../ui/icon/icon.component';
import { PromotionPage } from '../../ui/promotion/promotion-page';
import { PromotionComponent } from '../../ui/promotion/promotion.component';
import { barredReasonOf, type BarredTexts } from '../bookability';
import { AddressComponent } from '../../catalogue/components/address.component';
import { MoreAboutWorkspaceComponent } from '../components/more-about-workspace.component';
import { SimilarMeetingRoomWorkspacesComponent } from '../components/similar-meeting-room-workspaces.component';
import { WorkspaceDetailsShimmerComponent } from '../components/workspace-details-shimmer.component';
import { WorkspaceOfferCarouselComponent } from '../components/workspace-offer-carousel.component';
import { WorkspaceOfferingsComponent } from '../components/workspace-offerings.component';
import { WorkspaceOpeningComponent } from '../components/workspace-opening.component';
import {
  type WorkspaceFrameView,
  WorkspacePageFrameComponent,
} from '../components/workspace-page-frame.component';
import type { WorkspaceReserveButtonConfig } from '../components/workspace-reserve-button.component';
import { parseRoomWorkspaceDetailsData } from '../meeting-rooms/room-workspace-view';
import { WorkspacePageData } from '../workspace-page-data';

const BARRED: BarredTexts = {
  BLACKLISTED: MeetingRoomReservationErrorMessages.userBlacklisted,
  BLOCK_RESERVATION: 'This meeting room is temporarily closed.',
  OTHER: 'This meeting room cannot be booked at the moment',
};

/** The meeting rooms of one size at one workspace, and the way to book one. */
@Component({
  selector: 'app-workspace-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddressComponent,
    IconComponent,
    MeetingRoomCapacitySelectorModalComponent,
    MoreAboutWorkspaceComponent,
    PromotionComponent,
    RectangleChipComponent,
    SimilarMeetingRoomWorkspacesComponent,
    WorkspaceDetailsShimmerComponent,
    WorkspaceOfferCarouselComponent,
    WorkspaceOfferingsComponent,
    WorkspaceOpeningComponent,
    WorkspacePageFrameComponent,
    WorkspaceRatingTagComponent,
    WorkspaceTagsComponent,
  ],
  providers: [ShortlistToggle, WorkspacePageData],
  templateUrl: './meeting-room-workspace-details.page.html',
  styleUrl: './workspace-details.page.css',
})
export default class MeetingRoomWorkspaceDetailsComponent {
  private readonly meetingRooms = inject(MeetingRoomWorkspaceListService);
  private readonly shortlist = inject(ShortlistToggle);
  private readonly analytics = inject(AnalyticsService);
  private readonly pages = inject(NavController);
  private readonly leave = leaveOnce();
  protected readonly data = inject(WorkspacePageData);

  private readonly route = inject(ActivatedRoute);
  protected readonly slug = toSignal(
    this.route.paramMap.pipe(map((params) => String(params.get('slug')))),
    { initialValue: String(this.route.snapshot.paramMap.get('slug')) },
  );
  private readonly query = toSignal(this.route.queryParamMap, {
    initialValue: this.route.snapshot.queryParamMap,
  });
  /** 0 until the member has chosen one. */
  protected readonly capacity = computed(() => Number(this.query().get('capacity')) || 0);
  /** Also for a size that the workspace does not have, unless none of its rooms can be booked. */
  protected readonly isAskingForSize = computed(
    () =>
      !this.capacity() ||
      (this.data.isAnswered() && !this.barredReason() && this.view()?.room === undefined),
  );
  private readonly isOpeningBooking = signal(false);

  /** Rooms of another size have their own photos and prices. */
  private readonly workspace = computed(() => {
    const workspace = this.data.getWorkspace(this.slug());
    const rooms = workspace?.meetingroominventories;
    if (!workspace || !rooms?.length) {
      return workspace;
    }
    const room = rooms.find(({ capacity }) => !capacity || capacity === this.capacity());
    return room && { ...workspace, meetingroominventories: [room] };
  });
  protected readonly view = computed(() => {
    const workspace = this.workspace();
    return workspace && parseRoomWorkspaceDetailsData(workspace);
  });
  protected readonly barredReason = computed(() => barredReasonOf(this.data.bookability(), BARRED));

  protected readonly frameView = computed<WorkspaceFrameView | null>(() => {
    const view = this.view();
    return view && this.capacity()
      ? {
          title: view.name,
          subtitle: view.address ?? '',
          images: view.displayImages,
          isShortlisted: this.shortlist.isOn(),
        }
      : null;
  });
  protected readonly reserveButtonConfig = computed<WorkspaceReserveButtonConfig | null>(() => {
    const room = this.view()?.room;
    // A booking's record has no price, and the page would call the room free.
    const isPriceKnown = room?.pricePerHour !== undefined || this.data.details();
    return room && isPriceKnown
      ? {
          credits: room.pricePerHour,
          rackCredits: room.rackPricePerHour,
          buttonLabel: 'Select Room',
          pricingLabel: 'Price per hour',
          // Until the server has spoken nobody knows who may book.
          showLoader: this.data.isLoading() || this.isOpeningBooking(),
        }
      : null;
  });

  protected readonly product = ProductType.MEETING_ROOM;
  protected readonly facilityChip: RectangleChipConfig = {
    color: ThemeColor.GREY,
    size: UiSize.DEFAULT,
  };
  protected readonly exploreButton = getFooterButtonConfig({
    label: 'Explore Other Meeting Rooms',
  });

  constructor() {
    this.data.follow({
      slug: this.slug,
      workspace: this.workspace,
      choice: computed(() => this.capacity() || undefined),
      promotionPage: PromotionPage.MEETING_ROOM_WORKSPACE_DETAIL,
      getDetails: () =>
        this.meetingRooms.getMeetingRoomDetailForGivenCapacity(this.slug(), this.capacity()),
      getOffers: () =>
        this.meetingRooms.getMeetingRoomWorkspaceOffers(this.slug(), this.capacity()),
      onAnswer: () => {
        this.trackPageViewAnalytics();
      },
    });
    effect(() => {
      const workspace = this.workspace();
      if (workspace) {
        this.shortlist.follow(
          { workspace, product: this.product, capacity: this.capacity() },
          this.data.askedAt,
        );
      }
    });
  }

  /** In place, or the way back would lead to the question again. */
  protected handleCapacitorSelectorModalDismiss(room: MeetingRoomInventory | undefined): void {
    if (room?.redirectUrl) {
      const url = withSelectedDate(room.redirectUrl, this.query().get('selectedDate'));
      void this.pages.navigateForward(url, { replaceUrl: true });
    } else {
      this.leave();
    }
  }

  protected async onReserve(): Promise<void> {
    const selectedDate = this.query().get('selectedDate');
    this.isOpeningBooking.set(true);
    await this.pages.navigateForward(
      ['/meeting-room/book', this.workspace()?._id, this.capacity()],
      { queryParams: selectedDate ? { selectedDate } : {} },
    );
    this.isOpeningBooking.set(false);
  }

  protected onShortlistWorkspace(): void {
    this.shortlist.toggle();
  }

  protected onShareWorkspace(): void {
    const workspace = this.workspace();
    if (workspace) {
      this.meetingRooms.shareMRWorkspaceReferralMessage(workspace._id, this.capacity());
    }
  }

  private trackPageViewAnalytics(): void {
    const view = this.data.details() ? this.view() : undefined;
    this.analytics.track('WORKSPACE_VIEWED', {
      workspaceSlug: this.slug(),
      workspaceId: view?._id,
      isPremier: view && String(view.isPremier),
      spaceType: view?.spaceType,
      product: this.product,
      capacity: this.capacity(),
      areaSlug: view?.location,
    });
  }
}
