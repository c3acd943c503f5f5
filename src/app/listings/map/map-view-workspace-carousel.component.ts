import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { MeetingRoomCapacitySelectorModalComponent } from '../../catalogue/components/meeting-room-capacity-selector.modal';
import { deskBookingQuery, withSelectedDate } from '../../catalogue/with-selected-date';
import type { MeetingRoomInventory } from '../../catalogue/workspace.model';
import { areSame } from '../../core/common/records';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { CarouselComponent } from '../../ui/carousel/carousel.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { LinkWithIconComponent } from '../../ui/link-with-icon/link-with-icon.component';
import { ResizedImagePreloaderDirective } from '../../ui/pictures/resized-image-preloader.directive';
import { WorkspaceCardPricingInfoComponent } from '../components/workspace-card-pricing-info.component';
import type { MapViewWorkspaceCarouselConfig } from '../map-view.model';
import {
  getMapViewParsedWorkspacesList,
  type MapViewWorkspaceItem,
  type MeetingRoomMapViewWorkspaceItem,
  type TavloMapViewWorkspaceItem,
} from '../map-view-workspaces';

/** The cards under the map, one for each workspace. `app-listing-map` connects them with the pins. */
@Component({
  selector: 'app-map-view-workspace-carousel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CarouselComponent,
    IconComponent,
    LinkWithIconComponent,
    MeetingRoomCapacitySelectorModalComponent,
    ResizedImagePreloaderDirective,
    WorkspaceCardPricingInfoComponent,
  ],
  templateUrl: './map-view-workspace-carousel.component.html',
  styleUrl: './map-view-workspace-carousel.component.css',
})
export class MapViewWorkspaceCarouselComponent {
  /** A new object slides to the card at `slideToIndex`, even if the index is the same as before. */
  readonly config = input.required<MapViewWorkspaceCarouselConfig>();
  /** The index of the card that the member has swiped to or tapped. */
  readonly cardClickEvent = output<number>();

  private readonly pages = inject(NavController);
  private readonly carousel = viewChild(CarouselComponent);

  protected readonly icons = CommonIconsUrls;
  /** Leaves out `slideToIndex`: a tap on a pin changes it, and must not draw all cards again. */
  private readonly shown = computed(
    () => {
      const { data, selectedDate, product } = this.config();
      return { data, selectedDate, product };
    },
    { equal: areSame },
  );
  protected readonly cards = computed<readonly MapViewWorkspaceItem[]>(() => {
    const { data, selectedDate, product } = this.shown();
    return getMapViewParsedWorkspacesList(data, selectedDate, product) ?? [];
  });
  /** The workspace for which the member is choosing a room size. */
  protected readonly choosing = signal<MeetingRoomMapViewWorkspaceItem | null>(null);

  constructor() {
    afterRenderEffect(() => {
      this.carousel()?.show(this.config().slideToIndex);
    });
  }

  protected isDesk(card: MapViewWorkspaceItem): card is TavloMapViewWorkspaceItem {
    return 'linkText' in card;
  }

  protected makeCurrent(index: number): void {
    this.cardClickEvent.emit(index);
    this.carousel()?.show(index);
  }

  protected bookDesk(card: TavloMapViewWorkspaceItem): void {
    void this.pages.navigateForward(['/tavlo/book', card._id], {
      queryParams: deskBookingQuery(card, this.config().selectedDate),
    });
  }

  protected bookRoom(card: MeetingRoomMapViewWorkspaceItem): void {
    const [only, second] = card.meetingroominventories ?? [];
    if (only && !second) {
      this.openRoom(only);
    } else {
      this.choosing.set(card);
    }
  }

  protected openRoom(room: MeetingRoomInventory | undefined): void {
    this.choosing.set(null);
    if (room?.redirectUrl) {
      void this.pages.navigateForward(
        withSelectedDate(room.redirectUrl, this.config().selectedDate),
      );
    }
  }
}
