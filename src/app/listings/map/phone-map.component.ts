import type { GoogleMap, Marker } from '@capacitor/google-maps';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  CUSTOM_ELEMENTS_SCHEMA,
  DestroyRef,
  DOCUMENT,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { firstValueFrom, timer } from 'rxjs';

import { environment } from '../../../settings/environment';
import { IMAGE_URL_BASE } from '../../core/device/image-cdn-settings';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import type { Coordinates } from '../../core/location/location.model';
import type { MarkerSelection } from '../map-view.model';
import type { MapPin } from './map-pin';
import { MAP_STYLES } from './map-styles';

/** The first zoom. After a tap on a marker, the map has at least this zoom. */
const ZOOM = 12;
const SELECTED = {
  iconUrl: `${IMAGE_URL_BASE}app/common/map-marker-selected.png`,
  iconSize: { height: 36, width: 30 },
};
const DEFAULT = {
  iconUrl: `${IMAGE_URL_BASE}app/common/map-marker-default.png`,
  iconSize: { height: 24, width: 20 },
};

/** The phone has only one map for all pages. A page calls this function to take the map from another page. */
let releaseFromOtherPage = (): void => undefined;
/** Each change of the map waits for the one before, because otherwise old markers could stay on the map. */
let changes: Promise<unknown> = Promise.resolve();
/** Milliseconds. Some changes never end, for example if the pictures of the pins do not arrive. */
const LONGEST_CHANGE = 10_000;

/** The phone's own map. On Android it is behind the web view, so everything in front of it must be transparent. */
@Component({
  selector: 'app-phone-map',
  changeDetection: ChangeDetectionStrategy.OnPush,
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  encapsulation: ViewEncapsulation.None,
  template: '<capacitor-google-map #map />',
  styles: `
    capacitor-google-map {
      position: absolute;
      inset: 0;
    }
    body:has(app-phone-map),
    body :has(app-phone-map) {
      --background: transparent !important;
      background: transparent !important;
    }
  `,
})
export class PhoneMapComponent {
  /** The middle of the map at first. */
  readonly centre = input.required<Coordinates>();
  readonly pins = input.required<readonly MapPin[]>();
  /** A new object moves the selected pin to the middle of the map again. */
  readonly selection = input.required<MarkerSelection>();
  readonly pinTapped = output<number>();
  /** True while the member moves the map. */
  readonly movingChange = output<boolean>();

  private readonly element = viewChild.required<ElementRef<HTMLElement>>('map');
  private readonly errorTracking = inject(ErrorTrackingService);

  private isOurs = false;
  private map?: Promise<GoogleMap>;
  private markers: { id: string; pin: MapPin }[] = [];
  private selectedIndex = 0;
  private zoom = ZOOM;
  private middle?: Coordinates;
  private isNextMoveByMember = false;
  /** Counts how often this page has taken the map back from another page. */
  private readonly returns = signal(0);

  constructor() {
    this.takeMap();
    afterRenderEffect(() => {
      this.returns();
      const pins = this.pins();
      this.change((map) => this.place(map, pins));
    });
    afterRenderEffect(() => {
      this.returns();
      const { cardIndex } = this.selection();
      this.change((map) => this.select(map, cardIndex));
    });
    const document = inject(DOCUMENT);
    const enter = ({ target }: Event) => {
      const { nativeElement: element } = this.element();
      // On a return to the tabs, the target is the page around all tabs. Ignore the event if this map is in a hidden
      // tab, because it has no size there.
      if (!(target as Element).contains(element) || !element.clientWidth) {
        return;
      }
      if (!this.isOurs) {
        this.takeMap();
        this.returns.update((count) => count + 1);
      }
      // A scroll event makes the phone measure the map again. While another page was on top, its size was 0.
      this.change(() => {
        document.dispatchEvent(new Event('scroll', { bubbles: true }));
      });
    };
    document.addEventListener('ionViewDidEnter', enter, { capture: true });
    inject(DestroyRef).onDestroy(() => {
      document.removeEventListener('ionViewDidEnter', enter, { capture: true });
      this.releaseMap();
    });
  }

  private takeMap(): void {
    releaseFromOtherPage();
    releaseFromOtherPage = () => {
      this.releaseMap();
    };
    this.isOurs = true;
  }

  private releaseMap(): void {
    if (!this.isOurs) {
      return;
    }
    this.isOurs = false;
    this.queue(async () => {
      const { map } = this;
      this.map = undefined;
      this.middle = undefined;
      this.markers = [];
      await (await map)?.destroy();
    });
  }

  private change(step: (map: GoogleMap) => unknown): void {
    this.queue(async () => {
      if (!this.isOurs) {
        return;
      }
      const map = await (this.map ??= this.open());
      if (this.element().nativeElement.clientWidth) {
        await step(map);
      } else {
        // The member has left the page. An iPhone has then created no map, and moving it would end the app.
        this.releaseMap();
      }
    });
  }

  private queue(step: () => Promise<void>): void {
    changes = changes
      .then(() => Promise.race([step(), firstValueFrom(timer(LONGEST_CHANGE))]))
      .catch((failure: unknown) => {
        this.errorTracking.debugError('The map could not be changed', { failure });
      });
  }

  private async open(): Promise<GoogleMap> {
    const { GoogleMap } = await import('@capacitor/google-maps');
    const map = await GoogleMap.create({
      id: 'cap-mp',
      apiKey: environment.googleMapsIosKey,
      element: this.element().nativeElement,
      forceCreate: true,
      config: {
        center: toLatLng(untracked(this.centre)),
        zoom: ZOOM,
        styles: MAP_STYLES,
      },
    });
    await map.setOnCameraIdleListener(({ zoom, latitude, longitude }) => {
      this.zoom = zoom;
      this.middle = [longitude, latitude];
      this.isNextMoveByMember = true;
      this.movingChange.emit(false);
    });
    await map.setOnCameraMoveStartedListener(() => {
      this.movingChange.emit(this.isNextMoveByMember);
    });
    await map.setOnMarkerClickListener(({ markerId }) => {
      const marker = this.markers.find(({ id }) => id === markerId);
      if (marker) {
        this.zoom = Math.max(this.zoom, ZOOM);
        // The phone itself now moves the map to the tapped marker. The member does not move it.
        this.isNextMoveByMember = false;
        this.pinTapped.emit(marker.pin.index);
      }
    });
    return map;
  }

  private async place(map: GoogleMap, pins: readonly MapPin[]): Promise<void> {
    if (this.markers.length) {
      await map.removeMarkers(this.markers.map(({ id }) => id));
    }
    this.markers = [];
    this.selectedIndex = 0;
    if (pins.length) {
      const ids = await map.addMarkers(pins.map((pin) => markerOf(pin, pin.index === 0)));
      this.markers = pins.map((pin, at) => ({ pin, id: ids[at] ?? '' }));
    }
  }

  private async select(map: GoogleMap, index: number): Promise<void> {
    const marker = this.markers.find(({ pin }) => pin.index === index);
    if (!marker) {
      return;
    }
    if (index !== this.selectedIndex) {
      const before = this.markers.find(({ pin }) => pin.index === this.selectedIndex);
      for (const changed of [before, marker]) {
        if (changed) {
          await map.removeMarker(changed.id);
          changed.id = await map.addMarker(markerOf(changed.pin, changed === marker));
        }
      }
      this.selectedIndex = index;
    }
    await this.centreOn(map, marker.pin.coordinates);
  }

  private async centreOn(map: GoogleMap, place: Coordinates): Promise<void> {
    if (place[0] === this.middle?.[0] && place[1] === this.middle[1]) {
      return;
    }
    this.middle = place;
    this.isNextMoveByMember = false;
    await map.setCamera({
      coordinate: toLatLng(place),
      zoom: this.zoom,
      animate: true,
      animationDuration: 500,
    });
  }
}

function toLatLng([lng, lat]: Coordinates): { lat: number; lng: number } {
  return { lat, lng };
}

function markerOf({ coordinates }: MapPin, isSelected: boolean): Marker {
  return { coordinate: toLatLng(coordinates), ...(isSelected ? SELECTED : DEFAULT) };
}
