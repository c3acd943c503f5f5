import {
  afterNextRender,
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
  viewChildren,
  ViewEncapsulation,
} from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import type { Coordinates } from '../../core/location/location.model';
import { formatCredits } from '../../ui/credits-label/credits-label.component';
import { IconComponent } from '../../ui/icon/icon.component';
import type { MarkerSelection } from '../map-view.model';
import { MapCamera, toWorld, type WorldPoint } from './map-camera';
import { MapGestures } from './map-gestures';
import { MapGround } from './map-ground';
import { localitiesOf, type MapPin } from './map-pin';

/** A pin that is tapped is seen at least this close. */
const TAP_ZOOM = 12;
/** Pixels that a pin with its price takes. */
const PIN_WIDTH = 64;
const PIN_HEIGHT = 34;

/** The map of a browser: a made-up city, with the pins in their true places. */
@Component({
  selector: 'app-drawn-map',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // The ground is no part of the template.
  encapsulation: ViewEncapsulation.None,
  imports: [IconComponent],
  templateUrl: './drawn-map.component.html',
  styleUrl: './drawn-map.component.css',
})
export class DrawnMapComponent {
  /** Seen until there are pins. */
  readonly centre = input.required<Coordinates>();
  readonly pins = input.required<readonly MapPin[]>();
  /** A new record brings its pin into the middle. */
  readonly selection = input.required<MarkerSelection>();
  readonly pinTapped = output<number>();
  /** True while the member moves the map. */
  readonly moved = output<boolean>();

  private readonly ground = viewChild.required<ElementRef<HTMLElement>>('ground');
  private readonly layer = viewChild.required<ElementRef<HTMLElement>>('places');
  private readonly pinElements = viewChildren<ElementRef<HTMLElement>>('pin');
  private readonly localityElements = viewChildren<ElementRef<HTMLElement>>('locality');

  protected readonly icons = CommonIconsUrls;
  protected readonly formatCredits = formatCredits;
  protected readonly camera = new MapCamera(() => {
    this.follow();
  });
  private arrangedAt = { zoom: 0, middle: { x: 0, y: 0 } };
  private tiles?: MapGround;
  protected readonly localities = computed(() => localitiesOf(this.pins()));

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const resizes = new ResizeObserver(() => {
      this.follow();
    });
    const life = new AbortController();
    afterNextRender(() => {
      this.tiles = new MapGround(this.ground().nativeElement, this.camera);
      new MapGestures(element, this.camera, (isMoving) => {
        this.moved.emit(isMoving);
      }).listen(life.signal);
      this.camera.jumpTo(toWorld(this.centre()));
      resizes.observe(element);
    });
    afterRenderEffect(() => {
      const pin = this.pins().find(({ index }) => index === this.selection().cardIndex);
      if (pin) {
        this.camera.glideTo(toWorld(pin.coordinates));
      }
    });
    afterRenderEffect(() => {
      this.arrange();
      this.follow();
    });
    inject(DestroyRef).onDestroy(() => {
      life.abort();
      resizes.disconnect();
      this.camera.stop();
      this.tiles?.stop();
    });
  }

  protected tap({ index, coordinates }: MapPin): void {
    this.camera.glideTo(toWorld(coordinates), Math.max(this.camera.zoom, TAP_ZOOM));
    this.pinTapped.emit(index);
  }

  private follow(): void {
    this.tiles?.follow();
    if (this.camera.zoom !== this.arrangedAt.zoom) {
      this.arrange();
    }
    const { x, y } = this.camera.offsetOf(this.arrangedAt.middle);
    // Between two pixels their texts would blur.
    this.layer().nativeElement.style.translate = `${Math.round(x)}px ${Math.round(y)}px`;
  }

  /** Gives pins and names their distances, which stay the same until the zoom changes. */
  private arrange(): void {
    this.arrangedAt = { zoom: this.camera.zoom, middle: this.camera.worldAt({ x: 0, y: 0 }) };
    const localities = this.localityElements();
    this.localities().forEach(({ coordinates }, at) => {
      this.moveTo(coordinates, localities[at]);
    });
    const elements = this.pinElements();
    const { cardIndex } = this.selection();
    const taken: WorldPoint[] = [];
    const pins = this.pins().map((pin, at) => ({ ...pin, element: elements[at] }));
    for (const { coordinates, element } of pins.sort(
      (a, b) => Number(b.index === cardIndex) - Number(a.index === cardIndex),
    )) {
      const place = this.moveTo(coordinates, element);
      const isCovered = taken.some(
        ({ x, y }) => Math.abs(x - place.x) < PIN_WIDTH && Math.abs(y - place.y) < PIN_HEIGHT,
      );
      element?.nativeElement.classList.toggle('dot', isCovered);
      if (!isCovered) {
        taken.push(place);
      }
    }
  }

  private moveTo(coordinates: Coordinates, element?: ElementRef<HTMLElement>): WorldPoint {
    const place = this.camera.offsetOf(toWorld(coordinates));
    if (element) {
      element.nativeElement.style.translate = `${Math.round(place.x)}px ${Math.round(place.y)}px`;
    }
    return place;
  }
}
