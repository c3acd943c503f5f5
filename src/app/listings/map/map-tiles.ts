import { drawTile, TILE_SIZE } from './draw-tile';
import type { MapCamera } from './map-camera';

/** In pixels. The map is drawn this far beyond the edges of the screen. */
const AHEAD = TILE_SIZE / 2;

interface TilePlace {
  x: number;
  y: number;
}

/** All tiles of one zoom. They are moved and scaled together. */
class Layer {
  readonly element = document.createElement('div');
  private readonly tiles = new Map<string, HTMLCanvasElement>();
  /** Positions are counted from this tile, because the browser calculates inexactly with large numbers. */
  private readonly origin: TilePlace;

  constructor(
    readonly zoom: number,
    private readonly camera: MapCamera,
  ) {
    const { x, y } = this.camera.worldAt({ x: 0, y: 0 });
    this.origin = { x: Math.floor(x * 2 ** zoom), y: Math.floor(y * 2 ** zoom) };
  }

  place(): void {
    const count = 2 ** this.zoom;
    const { x, y } = this.camera.offsetOf({ x: this.origin.x / count, y: this.origin.y / count });
    const scale = 2 ** (this.camera.zoom - this.zoom);
    this.element.style.transform = `translate3d(${x}px, ${y}px, 0) scale(${scale})`;
  }

  /** Removes tiles that are far from the screen. Returns the missing tiles, beginning in the middle. */
  update({ width, height }: DOMRect): TilePlace[] {
    const tileAt = (x: number, y: number) => {
      const point = this.camera.worldAt({ x, y });
      return { x: point.x * 2 ** this.zoom, y: point.y * 2 ** this.zoom };
    };
    const from = tileAt(-width / 2 - AHEAD, -height / 2 - AHEAD);
    const to = tileAt(width / 2 + AHEAD, height / 2 + AHEAD);
    const middle = { x: (from.x + to.x - 1) / 2, y: (from.y + to.y - 1) / 2 };
    const wanted = new Map<string, TilePlace>();
    for (let x = Math.floor(from.x); x < to.x; x++) {
      for (let y = Math.floor(from.y); y < to.y; y++) {
        wanted.set(`${x}/${y}`, { x, y });
      }
    }
    for (const [key, tile] of this.tiles) {
      if (!wanted.has(key)) {
        tile.remove();
        this.tiles.delete(key);
      }
    }
    const distance = ({ x, y }: TilePlace) => Math.hypot(x - middle.x, y - middle.y);
    return [...wanted]
      .filter(([key]) => !this.tiles.has(key))
      .map(([, place]) => place)
      .sort((a, b) => distance(a) - distance(b));
  }

  draw({ x, y }: TilePlace): void {
    const sharpness = Math.min(2, window.devicePixelRatio);
    const tile = document.createElement('canvas');
    tile.width = tile.height = TILE_SIZE * sharpness;
    tile.style.left = `${(x - this.origin.x) * TILE_SIZE}px`;
    tile.style.top = `${(y - this.origin.y) * TILE_SIZE}px`;
    const context = tile.getContext('2d', { alpha: false });
    if (context) {
      context.scale(sharpness, sharpness);
      drawTile(context, x, y, this.zoom);
    }
    this.tiles.set(`${x}/${y}`, tile);
    this.element.append(tile);
  }
}

/** Draws at most one new tile in each frame, so that the map moves smoothly. */
export class MapTiles {
  /** The last layer is on top. The others stay visible until it is complete. */
  private layers: Layer[] = [];
  private frame = 0;

  constructor(
    private readonly element: HTMLElement,
    private readonly camera: MapCamera,
  ) {}

  follow(): void {
    const zoom = Math.round(this.camera.zoom);
    if (this.layers.at(-1)?.zoom !== zoom) {
      const top = this.layers.find((layer) => layer.zoom === zoom) ?? new Layer(zoom, this.camera);
      this.layers = [...this.layers.filter((layer) => layer !== top), top];
      this.element.append(top.element);
    }
    for (const layer of this.layers) {
      layer.place();
    }
    this.fillSoon();
  }

  stop(): void {
    cancelAnimationFrame(this.frame);
  }

  private fillSoon(): void {
    this.frame ||= requestAnimationFrame(() => {
      this.frame = 0;
      this.fill();
    });
  }

  private fill(): void {
    const top = this.layers.at(-1);
    const [next] = top?.update(this.element.getBoundingClientRect()) ?? [];
    if (next) {
      top?.draw(next);
      this.fillSoon();
      return;
    }
    for (const { element } of this.layers.splice(0, this.layers.length - 1)) {
      element.remove();
    }
  }
}
