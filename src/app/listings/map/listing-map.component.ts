/*
 * Keeps a map and a row of cards in step through two signals that run in opposite directions. A
 * tap on a pin writes `slideTo`, which reaches the carousel inside the `cards` config, while a
 * card event writes `marker`, which goes to the map. Camera movement comes in through `move`,
 * which hides the cards and tells the parent. A null list shows two skeletons, an empty one shows
 * the message, and the map gets an empty array in both cases.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';

import type { Workspace } from '../../catalogue/workspace.model';
import type { ListedProduct } from '../filters/filter.model';
import type { MapViewWorkspaceCarouselConfig, MarkerSelection } from '../map-view.model';
import { MapViewWorkspaceCarouselComponent } from './map-view-workspace-carousel.component';
import { MapViewComponent } from './map-view.component';

/**
 * Shared by every config, so a new selection or date does not also bring a new settings object.
 */
const SLIDES = { initialSlide: 0, slidesPerView: 1.2, spaceBetween: 8, loop: false, speed: 400 };

/** Shows a listing as a map with cards. A tap on a pin shows its card, and a swipe to a card selects its pin. */
@Component({
  selector: 'app-listing-map',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MapViewComponent, MapViewWorkspaceCarouselComponent],
  template: `
    <app-map-view
      [workspaces]="workspaces() ?? []"
      [selectMarkerIndex]="marker()"
      [mapViewLoading]="!workspaces()"
      (onMarkerClick)="slideTo.set({ index: $event })"
      (isCameraMoving)="move($event)"
    />
    <div class="cards" [class.away]="isMoving()">
      @if (!workspaces()) {
        <i class="skeleton"></i><i class="skeleton"></i>
      } @else if (workspaces()?.length) {
        <app-map-view-workspace-carousel
          [config]="cards()"
          (cardClickEvent)="marker.set({ cardIndex: $event })"
        />
      } @else {
        <p>No search results found <ng-content /></p>
      }
    </div>
  `,
  styles: `
    .cards {
      position: fixed;
      inset: auto 0 0;
      transition:
        translate var(--app-quick),
        visibility var(--app-quick);
    }
    .away {
      translate: 0 100%;
      visibility: hidden;
    }
    .cards:has(i) {
      display: flex;
      gap: var(--app-space-2);
      padding: 0 var(--app-space-4) 12px;
      overflow: hidden;
    }
    i {
      flex: none;
      width: 300px;
      height: 160px;
      background: var(--app-card);
      box-shadow: var(--app-shadow-over);
    }
    p {
      margin: 0 var(--app-space-4) var(--app-space-4);
      padding: var(--app-space-4);
      border-radius: var(--app-corner-read);
      background: var(--app-card);
      box-shadow: var(--app-shadow-over);
      font: var(--app-type-label);
      text-align: center;
    }
  `,
})
export class ListingMapComponent {
  /** Null while the workspaces are loading. */
  readonly workspaces = input.required<readonly Workspace[] | null>();
  readonly product = input.required<ListedProduct>();
  readonly selectedDate = input<string>();
  /** True while the member moves the map. The header and the cards are hidden then. */
  readonly movingChange = output<boolean>();

  protected readonly isMoving = signal(false);
  protected readonly marker = signal<MarkerSelection>({ cardIndex: 0 });
  /** A new object slides to the card again, even if the index is the same. */
  protected readonly slideTo = linkedSignal({
    source: this.workspaces,
    // Runs again when `workspaces` changes: after a tap on pin 7, a new list puts the target back
    // to 0, as the old index would refer to another list.
    computation: () => ({ index: 0 }),
  });
  /**
   * Signals compare objects by identity, so a second tap on the same pin still gives a new config.
   * If `slideTo` held the bare number, setting 3 after 3 would change nothing and the cards would
   * not slide back.
   */
  protected readonly cards = computed<MapViewWorkspaceCarouselConfig>(() => ({
    slideConfig: SLIDES,
    data: this.workspaces() ?? [],
    selectedDate: this.selectedDate(),
    slideToIndex: this.slideTo().index,
    product: this.product(),
  }));

  protected move(isMoving: boolean): void {
    this.isMoving.set(isMoving);
    this.movingChange.emit(isMoving);
  }
}
