import type { Coordinates } from '../../core/location/location.model';
import { prefersReducedMotion } from '../../ui/prefers-reduced-motion';
import { TILE_SIZE } from './draw-tile';

/** A place on a flat map of the world that is 1 wide and 1 high. Distances in pixels have this type, too. */
export interface WorldPoint {
  x: number;
  y: number;
}

const LEAST_ZOOM = 10.5;
const GREATEST_ZOOM = 17;
/** In milliseconds. After this time, a map that the member has released has lost most of its speed. */
const SLOWING = 325;
/** In pixels per millisecond. A slower map counts as standing still. */
const STILL = 0.02;

export function toWorld([longitude, latitude]: Coordinates): WorldPoint {
  const sine = Math.sin((latitude * Math.PI) / 180);
  return {
    x: (longitude + 180) / 360,
    y: 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI),
  };
}

const within = (zoom: number) => Math.max(LEAST_ZOOM, Math.min(GREATEST_ZOOM, zoom));

/** Knows the middle and the zoom of the drawn map, and changes them at once or with an animation. */
export class MapCamera {
  private centre: WorldPoint = { x: 0.5, y: 0.5 };
  private currentZoom = 12;
  /** The zoom at the end of the latest animation. */
  private aim = 12;
  private frame = 0;

  constructor(private readonly changed: () => void) {}

  get zoom(): number {
    return this.currentZoom;
  }

  /** Returns the distance of a place from the middle of the map, in pixels. */
  offsetOf({ x, y }: WorldPoint): WorldPoint {
    const size = TILE_SIZE * 2 ** this.currentZoom;
    return { x: (x - this.centre.x) * size, y: (y - this.centre.y) * size };
  }

  /** The reverse of `offsetOf`: returns the place at a distance from the middle of the map, in pixels. */
  worldAt(point: WorldPoint): WorldPoint {
    const size = TILE_SIZE * 2 ** this.currentZoom;
    return { x: this.centre.x + point.x / size, y: this.centre.y + point.y / size };
  }

  jumpTo(centre: WorldPoint, zoom = this.currentZoom): void {
    this.stop();
    this.show(centre, zoom);
  }

  panBy(x: number, y: number): void {
    this.show(this.worldAt({ x: -x, y: -y }), this.currentZoom);
  }

  /** Changes the zoom. What is under `point` stays there. `point` is in pixels from the middle of the map. */
  zoomAround(point: WorldPoint, zoom: number): void {
    const change = 1 / 2 ** this.currentZoom - 1 / 2 ** within(zoom);
    this.show(
      {
        x: this.centre.x + (point.x * change) / TILE_SIZE,
        y: this.centre.y + (point.y * change) / TILE_SIZE,
      },
      zoom,
    );
  }

  glideTo(centre: WorldPoint, zoom = this.aim, duration = 500): void {
    const from = { ...this.centre, zoom: this.currentZoom };
    const to = within(zoom);
    this.aim = to;
    if (
      prefersReducedMotion() ||
      (from.x === centre.x && from.y === centre.y && from.zoom === to)
    ) {
      this.jumpTo(centre, to);
      return;
    }
    this.animate((elapsed) => {
      const share = Math.min(1, elapsed / duration);
      const way = 1 - (1 - share) ** 3;
      const between = (a: number, b: number) => a + (b - a) * way;
      this.show(
        { x: between(from.x, centre.x), y: between(from.y, centre.y) },
        between(from.zoom, to),
      );
      return share < 1;
    });
  }

  zoomBy(steps: number): void {
    this.glideTo(this.centre, Math.round(this.aim) + steps, 250);
  }

  /** Call this when the member releases the map. `speed` is in pixels per millisecond. Returns the duration. */
  keepMoving(speed: WorldPoint): number {
    const duration = SLOWING * Math.log(Math.max(1, Math.hypot(speed.x, speed.y) / STILL));
    let before = 0;
    this.animate((elapsed) => {
      const way = (elapsed - before) * Math.exp(-elapsed / SLOWING);
      before = elapsed;
      this.panBy(speed.x * way, speed.y * way);
      return elapsed < duration;
    });
    return duration;
  }

  stop(): void {
    this.aim = this.currentZoom;
    cancelAnimationFrame(this.frame);
  }

  private animate(step: (elapsed: number) => boolean): void {
    cancelAnimationFrame(this.frame);
    const start = performance.now();
    const draw = (now: number) => {
      if (step(Math.max(0, now - start))) {
        this.frame = requestAnimationFrame(draw);
      }
    };
    this.frame = requestAnimationFrame(draw);
  }

  private show(centre: WorldPoint, zoom: number): void {
    this.centre = centre;
    this.currentZoom = within(zoom);
    this.changed();
  }
}
