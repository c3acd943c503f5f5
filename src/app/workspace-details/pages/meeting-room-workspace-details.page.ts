import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { MeetingRoomCapacitySelectorModalComponent } from '../../catalogue/components/meeting-room-capacity-selector.modal';
import { MeetingRoomReservationErrorMessages } from '../../catalogue/meeting-room-error-messages';
import { MeetingRoomWorkspaceListService } from '../../catalogue/meeting-room-workspace-list.service';
import { withSelectedDate } from '../../catalogue/with-selected-date';
import type { MeetingRoomInventory } from '../../catalogue/workspace.model';
import { leaveOnce } from '../../core/navigation/leave-once';
import { ProductType } from '../../core/constants/product-type';
import { ThemeColor, UiSize } from '../../core/constants/ui';
import { WorkspaceRatingTagComponent } from '../../listings/components/workspace-rating-tag.component';
import { WorkspaceTagsComponent } from '../../listings/components/workspace-tags.component';
import { ShortlistToggle } from '../../listings/shortlist-toggle';
import {
  type RectangleChipConfig,
  RectangleChipComponent,
} from '../../ui/chip/rectangle-chip.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { PromotionPage } from '../../ui/promotion/promotion-page';
import { PromotionComponent } from '../../ui/promotion/promotion.component';
import type { NotBookableTexts } from '../bookability';
import { AddressComponent } from '../../catalogue/components/address.component';
import { MoreAboutWorkspaceComponent } from '../components/more-about-workspace.component';
import { SimilarMeetingRoomWorkspacesComponent } from '../components/similar-meeting-room-workspaces.component';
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

const NOT_BOOKABLE_TEXTS: NotBookableTexts = {
  BLACKLISTED: MeetingRoomReservationErrorMessages.userBlacklisted,
  BLOCK_RESERVATION: 'This meeting room is temporarily closed.',
  OTHER: 'This meeting room cannot be booked at the moment',
};

/** Shows the meeting rooms of one size at a workspace, and leads to the booking. */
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
  private readonly pages = inject(NavController);
  private readonly leave = leaveOnce();
  protected readonly data = inject(WorkspacePageData);

  /** The room size in the address, or 0 if there is none. */
  protected readonly capacity = computed(() => Number(this.data.query().get('capacity')) || 0);
  /** Whether the page asks for a room size: none is chosen, or a bookable workspace has no room of the chosen size. */
  protected readonly isAskingForSize = computed(
    () =>
      !this.capacity() ||
      (this.data.isAnswered() &&
        this.data.bookability()?.bookable !== false &&
        this.view()?.room === undefined),
  );

  /** The workspace with only the room of the chosen size, because other sizes have other photos and prices. */
  private readonly workspace = computed(() => {
    const workspace = this.data.workspace();
    const rooms = workspace?.meetingroominventories;
    if (!workspace || !rooms?.length) {
      return workspace;
    }
    const room =
      // The server may send the size as a text.
      rooms.find(({ capacity }) => !capacity || String(capacity) === String(this.capacity())) ??
      (this.data.isLoading() ? undefined : rooms[0]);
    return room && { ...workspace, meetingroominventories: [room] };
  });
  protected readonly view = computed(() => {
    const workspace = this.workspace();
    return workspace && parseRoomWorkspaceDetailsData(workspace);
  });

  protected readonly frameView = computed<WorkspaceFrameView | null>(() => {
    const view = this.view();
    return view && this.capacity()
      ? {
          title: view.name,
          subtitle: view.address ?? '',
          images: view.displayImages,
        }
      : null;
  });
  protected readonly reserveButtonConfig = computed<WorkspaceReserveButtonConfig | null>(() => {
    const room = this.view()?.room;
    // The record with which this page opens may have no price, and the room would look free.
    const isPriceKnown = room?.pricePerHour !== undefined || this.data.details();
    return room && isPriceKnown
      ? {
          credits: room.pricePerHour,
          rackCredits: room.rackPricePerHour,
          buttonLabel: 'Select Room',
          pricingLabel: 'Price per hour',
          // The button shows its loader until the server says whether this member can book.
          showLoader: this.data.isLoading(),
        }
      : null;
  });

  protected readonly product = ProductType.MEETING_ROOM;
  protected readonly notBookableTexts = NOT_BOOKABLE_TEXTS;
  protected readonly facilityChip: RectangleChipConfig = {
    color: ThemeColor.GREY,
    size: UiSize.DEFAULT,
  };

  constructor() {
    this.data.follow({
      product: this.product,
      capacity: this.capacity,
      view: this.view,
      promotionPage: PromotionPage.MEETING_ROOM_WORKSPACE_DETAIL,
      getDetails: () =>
        this.meetingRooms.getMeetingRoomDetailForGivenCapacity(this.data.slug(), this.capacity()),
      getOffers: () =>
        this.meetingRooms.getMeetingRoomWorkspaceOffers(this.data.slug(), this.capacity()),
    });
  }

  /** Opens the page for the chosen size in place of this one, so that Back does not lead to the question again. */
  protected handleCapacitorSelectorModalDismiss(room: MeetingRoomInventory | undefined): void {
    if (room?.redirectUrl) {
      const url = withSelectedDate(room.redirectUrl, this.data.query().get('selectedDate'));
      void this.pages.navigateForward(url, { replaceUrl: true });
    } else {
      this.leave();
    }
  }

  protected readonly onReserve = (): Promise<unknown> => {
    const selectedDate = this.data.query().get('selectedDate');
    return this.pages.navigateForward(
      ['/meeting-room/book', this.workspace()?._id, this.capacity()],
      { queryParams: selectedDate ? { selectedDate } : {} },
    );
  };

  protected onShareWorkspace(): void {
    const workspace = this.workspace();
    if (workspace) {
      this.meetingRooms.shareMRWorkspaceReferralMessage(workspace._id, this.capacity());
    }
  }
}
