import type { Coordinates } from '../../core/location/location.model';
import { wantsStillness } from '../../ui/wants-stillness';
import { TILE_SIZE } from './draw-tile';

/** A place on the flat world, which is 1 wide and 1 high. */
export interface WorldPoint {
  x: number;
  y: number;
}

const LEAST_ZOOM = 10.5;
const GREATEST_ZOOM = 17;
/** Milliseconds after which a map that was let go has lost most of its speed. */
const SLOWING = 325;
/** Pixels in a millisecond; slower is standing still. */
const STILL = 0.02;

export function toWorld([longitude, latitude]: Coordinates): WorldPoint {
  const sine = Math.sin((latitude * Math.PI) / 180);
  return {
    x: (longitude + 180) / 360,
    y: 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI),
  };
}

const within = (zoom: number) => Math.max(LEAST_ZOOM, Math.min(GREATEST_ZOOM, zoom));

/** What of the world is in the middle of the map, and how close. */
export class MapCamera {
  private centre: WorldPoint = { x: 0.5, y: 0.5 };
  private closeness = 12;
  /** The zoom that it glides to. */
  private aim = 12;
  private frame = 0;

  constructor(private readonly changed: () => void) {}

  get zoom(): number {
    return this.closeness;
  }

  /** Pixels from the middle of the map. */
  offsetOf({ x, y }: WorldPoint): WorldPoint {
    const size = TILE_SIZE * 2 ** this.closeness;
    return { x: (x - this.centre.x) * size, y: (y - this.centre.y) * size };
  }

  /** The place that many pixels from the middle of the map. */
  worldAt(point: WorldPoint): WorldPoint {
    const size = TILE_SIZE * 2 ** this.closeness;
    return { x: this.centre.x + point.x / size, y: this.centre.y + point.y / size };
  }

  jumpTo(centre: WorldPoint, zoom = this.closeness): void {
    this.stop();
    this.show(centre, zoom);
  }

  panBy(x: number, y: number): void {
    this.show(this.worldAt({ x: -x, y: -y }), this.closeness);
  }

  /** What lies under that point, in pixels from the middle, stays there. */
  zoomAround(point: WorldPoint, zoom: number): void {
    const change = 1 / 2 ** this.closeness - 1 / 2 ** within(zoom);
    this.show(
      {
        x: this.centre.x + (point.x * change) / TILE_SIZE,
        y: this.centre.y + (point.y * change) / TILE_SIZE,
      },
      zoom,
    );
  }

  glideTo(centre: WorldPoint, zoom = this.aim, duration = 500): void {
    const from = { ...this.centre, zoom: this.closeness };
    const to = within(zoom);
    this.aim = to;
    if (wantsStillness() || (from.x === centre.x && from.y === centre.y && from.zoom === to)) {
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

  /** Runs on after the finger has left it, at first so many pixels a millisecond; returns for how long. */
  runOut(speed: WorldPoint): number {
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
    this.aim = this.closeness;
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
    this.closeness = within(zoom);
    this.changed();
  }
}
