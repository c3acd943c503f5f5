import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';

import type { Workspace } from '../../catalogue/workspace.model';
import { UtilsService } from '../../core/common/utils.service';
import type { Coordinates } from '../../core/location/location.model';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import type { MarkerSelection } from '../map-view.model';
import { DrawnMapComponent } from './drawn-map.component';
import { type MapPin, pinsOf } from './map-pin';
import { PhoneMapComponent } from './phone-map.component';

const MIDDLE_OF_INDIA: Coordinates = [78.9, 22.6];

/** Shows workspaces on a map, one of them selected. The phone app uses the phone's own map, a browser a drawn one. */
@Component({
  selector: 'app-map-view',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DrawnMapComponent, PhoneMapComponent],
  template: `
    @if (isOnPhone) {
      @defer (on immediate) {
        <app-phone-map
          [centre]="centre()"
          [pins]="pins()"
          [selection]="selection()"
          (pinTapped)="select($event)"
          (movingChange)="report($event)"
        />
      }
    } @else {
      @defer (on immediate) {
        <app-drawn-map
          [centre]="centre()"
          [pins]="pins()"
          [selection]="selection()"
          (pinTapped)="select($event)"
          (movingChange)="report($event)"
        />
      }
    }
  `,
  styles: `
    :host {
      position: fixed;
      inset: 0;
    }
  `,
})
export class MapViewComponent {
  /** When this list becomes empty, the old pins stay on the map until the next loading begins (`mapViewLoading`). */
  readonly workspaces = input<readonly Workspace[]>([]);
  readonly selectMarkerIndex = input<MarkerSelection>();
  /** Whether the workspaces are loading. The map has no pins then. */
  readonly mapViewLoading = input(false);
  /** The index of the tapped workspace. */
  readonly onMarkerClick = output<number>();
  /** True while the member moves the map. */
  readonly isCameraMoving = output<boolean>();

  protected readonly isOnPhone = inject(UtilsService).isRealMobileDevice();
  private readonly location = inject(SelectedLocationService).selected;
  protected readonly centre = computed(() => this.location()?.coordinates ?? MIDDLE_OF_INDIA);

  protected readonly pins = linkedSignal<
    { workspaces: readonly Workspace[]; isLoading: boolean },
    readonly MapPin[]
  >({
    source: () => ({ workspaces: this.workspaces(), isLoading: this.mapViewLoading() }),
    computation: ({ workspaces, isLoading }, previous) => {
      if (isLoading) {
        return [];
      }
      return workspaces.length ? pinsOf(workspaces) : (previous?.value ?? []);
    },
  });
  /** The selected workspace. When the pins change, the first workspace is selected again. */
  protected readonly selection = linkedSignal<
    { pins: readonly MapPin[]; asked?: MarkerSelection },
    MarkerSelection
  >({
    source: () => ({ pins: this.pins(), asked: this.selectMarkerIndex() }),
    computation: ({ pins, asked }, previous) =>
      asked && previous?.source.pins === pins ? asked : { cardIndex: 0 },
  });

  private isMoving = false;

  protected select(cardIndex: number): void {
    this.selection.set({ cardIndex });
    this.onMarkerClick.emit(cardIndex);
  }

  /** Emits only when the value changes. The phone's map also reports the end of moves that the app has made. */
  protected report(isMoving: boolean): void {
    if (isMoving !== this.isMoving) {
      this.isMoving = isMoving;
      this.isCameraMoving.emit(isMoving);
    }
  }
}
