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
import { localitiesOf, type MapPin } from './map-pin';
import { MapTiles } from './map-tiles';

/** After a tap on a pin, the map has at least this zoom. */
const TAP_ZOOM = 12;
/** The room that a pin with a price needs, in pixels. */
const PIN_WIDTH = 64;
const PIN_HEIGHT = 34;

/** The map that the app shows in a browser. The city is invented, but the pins are at their real coordinates. */
@Component({
  selector: 'app-drawn-map',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // `MapTiles` creates elements without a template, so scoped styles would not apply to them.
  encapsulation: ViewEncapsulation.None,
  imports: [IconComponent],
  templateUrl: './drawn-map.component.html',
  styleUrl: './drawn-map.component.css',
})
export class DrawnMapComponent {
  /** The middle of the map at first. */
  readonly centre = input.required<Coordinates>();
  readonly pins = input.required<readonly MapPin[]>();
  /** A new object moves the selected pin to the middle of the map again. */
  readonly selection = input.required<MarkerSelection>();
  readonly pinTapped = output<number>();
  /** True while the member moves the map. */
  readonly movingChange = output<boolean>();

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
  private tiles?: MapTiles;
  protected readonly localities = computed(() => localitiesOf(this.pins()));

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const resizes = new ResizeObserver(() => {
      this.follow();
    });
    const life = new AbortController();
    afterNextRender(() => {
      this.tiles = new MapTiles(this.ground().nativeElement, this.camera);
      new MapGestures(element, this.camera, (isMoving) => {
        this.movingChange.emit(isMoving);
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
    // Round to whole pixels, because texts would look blurred otherwise.
    this.layer().nativeElement.style.translate = `${Math.round(x)}px ${Math.round(y)}px`;
  }

  /** Places the pins and the names of localities. While the zoom stays the same, `follow` moves them all together. */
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
