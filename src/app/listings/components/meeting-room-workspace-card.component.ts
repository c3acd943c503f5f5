/*
 * Shows a workspace through its first meeting room and reacts to taps on it. The computed values
 * derive what the template needs from `config`, so a new config updates texts, photos, banner and
 * price together. Taps for the details and for booking both end in `open`, which follows an
 * address from the server. The heart state lives in `ShortlistToggle`: an effect keeps it pointed
 * at the current workspace and room, and it flows back into the photos and the navigation state.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
} from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { DateDurationTimeStatus } from '../../catalogue/discovery';
import { parseDistance } from '../../catalogue/distance';
import { MeetingRoomWorkspaceListService } from '../../catalogue/meeting-room-workspace-list.service';
import { withSelectedDate } from '../../catalogue/with-selected-date';
import type { Workspace } from '../../catalogue/workspace.model';
import {
  getFormattedWorkspaceLocation,
  getMeetingRoomSeaterLabel,
  getWorkspaceDisplayName,
  isMeetingRoomWorkspaceTemporarilyClosed,
  isMRInventoryTemporarilyUnavailable,
} from '../../catalogue/workspaces-parser';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ProductType } from '../../core/constants/product-type';
import { ShortlistToggle } from '../shortlist-toggle';
import type { CardAnalyticsConfig, WorkspaceCardConfig } from '../workspace-card.model';
import { bannerOf, todaysStatus, unavailableNote } from '../workspace-card-texts';
import type { WorkspaceCardPricingConfig } from './workspace-card-pricing.model';
import { WorkspaceCardPricingInfoComponent } from './workspace-card-pricing-info.component';
import { WorkspaceCardFrameComponent } from './workspace-card-frame.component';
import { WorkspaceTagsComponent } from './workspace-tags.component';

/** The card of a workspace with meeting rooms. It shows only the first room in `meetingroominventories`. */
@Component({
  selector: 'app-meeting-room-workspace-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [WorkspaceCardFrameComponent, WorkspaceCardPricingInfoComponent, WorkspaceTagsComponent],
  providers: [ShortlistToggle],
  templateUrl: './meeting-room-workspace-card.component.html',
  styleUrl: './workspace-card.css',
})
export class MeetingRoomWorkspaceCardComponent {
  readonly config = input.required<WorkspaceCardConfig>();
  readonly analyticsConfig = input<CardAnalyticsConfig | null>();
  /** Emits when a tap on this card's heart has removed the workspace from the shortlist. */
  readonly onRemoveWorkspaceFromShortlist = output<Workspace>();

  private readonly meetingRooms = inject(MeetingRoomWorkspaceListService);
  private readonly analytics = inject(AnalyticsService);
  private readonly pages = inject(NavController);
  /**
   * Provided by the component itself, so each card has its own heart state.
   */
  protected readonly shortlist = inject(ShortlistToggle);

  private readonly workspace = computed(() => this.config().workspace);
  /**
   * Undefined when the workspace has no rooms. Booking is then disabled, and sharing and the heart
   * do nothing.
   */
  private readonly room = computed(() => this.workspace().meetingroominventories?.[0]);
  private readonly tags = computed(() => this.workspace().meetingroomworkspace?.tags);

  protected readonly view = computed(() => {
    const workspace = this.workspace();
    const room = this.room();
    const equipments = room?.equipments ?? [];
    return {
      seats: getMeetingRoomSeaterLabel(room ? [room] : []),
      name: getWorkspaceDisplayName(workspace),
      address: getFormattedWorkspaceLocation(workspace),
      distance: parseDistance(workspace.distance),
      tags: this.tags()?.product ?? [],
      review: workspace.reviewSummary,
      equipments: equipments.map(({ title, icon }) => ({ label: title, icon })),
    };
  });
  /**
   * The heart follows the toggle and not a flag in the workspace record, so a saved tap shows
   * without a new config.
   */
  protected readonly photos = computed(() => ({
    spaceImages: this.room()?.images,
    imageCarouselConfig: this.config().imageCarouselConfig,
    socialTags: this.tags()?.social,
    isFavouritedWorkspace: this.shortlist.isOn(),
  }));
  protected readonly banner = computed(() =>
    bannerOf({ workspace: this.workspace() }, this.tags(), this.statusOfToday()),
  );
  /**
   * The button is disabled without the address that `loadReservationPage` opens. With this
   * product, `priceOf` takes `pricePerHour` from the room: 1250 becomes '1,250' with the cycle
   * 'credits/hour'.
   */
  protected readonly pricing = computed<WorkspaceCardPricingConfig>(() => ({
    cta: {
      label: this.workspace().cta?.data?.text || 'Book Meeting Room',
      disabled: !this.room()?.bookingRedirectUrl,
    },
    showCta: true,
    pricePlan: this.room(),
    spaceType: this.workspace().spaceType,
    product: ProductType.MEETING_ROOM,
  }));
  protected readonly note = computed(() =>
    unavailableNote(this.workspace().unavailableReason, this.config().listedDate),
  );

  constructor() {
    // Runs again when the workspace or the room changes. Without it the heart would go on acting
    // for the workspace that the card showed before.
    effect(() => {
      this.shortlist.setEntry({
        workspace: this.workspace(),
        product: ProductType.MEETING_ROOM,
        capacity: this.room()?.capacity,
      });
    });
  }

  protected loadWorkspaceDetailsPage(): void {
    this.open(this.room()?.redirectUrl);
  }

  protected loadReservationPage(): void {
    this.open(this.room()?.bookingRedirectUrl);
  }

  protected onShareWorkspace(): void {
    const room = this.room();
    if (this.workspace()._id && room) {
      this.meetingRooms.shareMRWorkspaceReferralMessage(this.workspace()._id, room.capacity);
    }
  }

  /**
   * `workspace` is read before the call and kept by the callback, so a removal reports the
   * workspace that was tapped even if `config` has changed by then. Without a room there is no
   * capacity to send, and the tap does nothing.
   */
  protected handleShortlistToggleEvent(): void {
    const workspace = this.workspace();
    if (this.room()) {
      this.shortlist.toggle(workspace.name, () => {
        this.onRemoveWorkspaceFromShortlist.emit(workspace);
      });
    }
  }

  /**
   * The first match wins, from the room out to the whole workspace: a room that is both under
   * repair and sold out gets the repair text. Without a room, the workspace alone decides.
   */
  private statusOfToday(): string | null {
    const room = this.room();
    if (room && isMRInventoryTemporarilyUnavailable(room)) {
      return 'We are making this available for you soon!';
    }
    if (room?.dateDurationTimeStatus?.status === DateDurationTimeStatus.SOLD_OUT) {
      return 'This meeting room is sold out for this date';
    }
    const workspace = this.workspace();
    return todaysStatus(workspace, isMeetingRoomWorkspaceTemporarilyClosed(workspace));
  }

  /** Opens an address that the server has sent, and adds `selectedDate` if there is one. */
  private open(url: string | undefined): void {
    // The event is sent before the address is checked, so a tap counts even when there is no page
    // to open.
    const { onclick } = this.analyticsConfig() ?? {};
    if (onclick) {
      this.analytics.trackBackendGeneratedEvent(onclick);
    }
    if (url) {
      // The next page gets a copy of the workspace with the current heart state, because the
      // record can still hold the state from before a tap.
      const { selectedDate, workspace } = this.config();
      void this.pages.navigateForward(withSelectedDate(url, selectedDate), {
        state: { workspace: { ...workspace, isFavouritedWorkspace: this.shortlist.isOn() } },
      });
    }
  }
}
