/** Draws the tiles of an invented city. Its streets are always in the same places. */

export const TILE_SIZE = 256;

/** A cell is the area between four crossings. It is about as wide as a tile at this zoom: roughly a kilometre. */
const CELL_ZOOM = 15;
/** In radians. The streets are turned by this angle, so that they are not parallel to the edges of the screen. */
const TURN = 0.21;
const COS = Math.cos(TURN);
const SIN = Math.sin(TURN);
/** In cells. In each direction, a crossing is at most this far from its place in a regular grid. */
const REACH = 2;

const Colour = {
  LAND: '#f3f1ec',
  QUARTER: '#ece9e1',
  PARK: '#d3e7cf',
  WATER: '#b5d8ee',
  BUILDING: '#e2ded4',
  STREET: '#ffffff',
  STREET_EDGE: '#dedad0',
  AVENUE: '#fdf0c4',
  AVENUE_EDGE: '#e6d49a',
  HIGHWAY: '#fbdc95',
  HIGHWAY_EDGE: '#dfb766',
} as const;

type Point = readonly [x: number, y: number];
/** The corners of a cell, clockwise. */
type Cell = readonly [Point, Point, Point, Point];

/** Returns a number from 0 to 1 that looks random, but is always the same for the same arguments. */
function chance(i: number, j: number, salt: number): number {
  let hash = Math.imul(i, 374761393) ^ Math.imul(j, 668265263) ^ Math.imul(salt, 1274126177);
  hash = Math.imul(hash ^ (hash >>> 13), 1274126177);
  hash = Math.imul(hash ^ (hash >>> 15), 374761393);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}

const Rank = { STREET: 0, AVENUE: 1, HIGHWAY: 2 } as const;
type Rank = (typeof Rank)[keyof typeof Rank];

/** Every third or fourth street is an avenue, and every fourth avenue a highway. */
function rankOf(line: number): Rank {
  const avenue = Math.floor((line + 1) * 0.29);
  if (avenue === Math.floor(line * 0.29)) {
    return Rank.STREET;
  }
  return avenue % 4 === 0 ? Rank.HIGHWAY : Rank.AVENUE;
}

/** Returns the point where the streets `i` and `j` cross, in cells. */
function crossing(i: number, j: number): Point {
  const x = i + Math.sin(j / 3.1) * 0.5 + Math.sin(i / 5.3 + j / 7.7) * 0.8 + chance(i, j, 1) * 0.3;
  const y = j + Math.sin(i / 2.7) * 0.4 + Math.cos(i / 6.1 - j / 4.9) * 0.8 + chance(i, j, 2) * 0.3;
  return [x * COS - y * SIN, x * SIN + y * COS];
}

/** Returns a point inside a cell. `across` and `down` go from 0 to 1. */
function within([a, b, c, d]: Cell, across: number, down: number): Point {
  const at = (axis: 0 | 1) =>
    (a[axis] * (1 - across) + b[axis] * across) * (1 - down) +
    (d[axis] * (1 - across) + c[axis] * across) * down;
  return [at(0), at(1)];
}

export function drawTile(
  context: CanvasRenderingContext2D,
  tileX: number,
  tileY: number,
  zoom: number,
): void {
  new TileDrawing(context, tileX, tileY, zoom).draw();
}

class TileDrawing {
  /** The width of a cell, in tiles. */
  private readonly scale: number;
  private readonly cells: { i: number; j: number; corners: Cell }[] = [];

  constructor(
    private readonly context: CanvasRenderingContext2D,
    private readonly tileX: number,
    private readonly tileY: number,
    private readonly zoom: number,
  ) {
    this.scale = 2 ** (zoom - CELL_ZOOM);
    const corners = [0, 1].flatMap((dx) =>
      [0, 1].map((dy) => {
        const [x, y] = [(tileX + dx) / this.scale, (tileY + dy) / this.scale];
        return [x * COS + y * SIN, y * COS - x * SIN] as const;
      }),
    );
    const range = (axis: 0 | 1) => {
      const values = corners.map((corner) => corner[axis]);
      return [Math.floor(Math.min(...values)) - REACH, Math.ceil(Math.max(...values)) + REACH];
    };
    const [left = 0, right = 0] = range(0);
    const [top = 0, bottom = 0] = range(1);
    for (let i = left; i < right; i++) {
      for (let j = top; j < bottom; j++) {
        this.cells.push({
          i,
          j,
          corners: [crossing(i, j), crossing(i + 1, j), crossing(i + 1, j + 1), crossing(i, j + 1)],
        });
      }
    }
  }

  draw(): void {
    const { context } = this;
    context.fillStyle = Colour.LAND;
    context.fillRect(0, 0, TILE_SIZE, TILE_SIZE);
    context.lineCap = 'round';
    context.lineJoin = 'round';
    this.drawGround();
    if (this.zoom > 11) {
      this.drawRoads(Rank.STREET, Colour.STREET, Colour.STREET_EDGE, 0.7);
    }
    this.drawLakes();
    this.drawRoads(Rank.AVENUE, Colour.AVENUE, Colour.AVENUE_EDGE, 1.2);
    this.drawRoads(Rank.HIGHWAY, Colour.HIGHWAY, Colour.HIGHWAY_EDGE, 1.8);
  }

  private drawGround(): void {
    const lanes = new Path2D();
    const parks = new Path2D();
    const quarters = new Path2D();
    const buildings = new Path2D();
    for (const { i, j, corners } of this.cells.filter((cell) => this.isInSight(cell.corners))) {
      if (chance(i, j, 3) < 0.3) {
        this.add(quarters, corners);
      }
      if (this.zoom > 11) {
        this.divide({ corners, i, j, lanes, parks, buildings }, [0, 0, 1, 1], 1, 1);
      }
    }
    this.fill(quarters, Colour.QUARTER);
    this.fill(parks, Colour.PARK);
    this.fill(buildings, Colour.BUILDING);
    this.stroke(lanes, Colour.STREET, this.zoom > 14 ? 4 * 2 ** (this.zoom - 16) : 1);
  }

  private isInSight(corners: Cell): boolean {
    const places = corners.map((corner) => this.toTile(corner));
    return ([0, 1] as const).every(
      (axis) =>
        places.some((place) => place[axis] > 0) && places.some((place) => place[axis] < TILE_SIZE),
    );
  }

  /** Splits a cell into blocks. At a higher zoom, the blocks are smaller. */
  private divide(
    quarter: {
      corners: Cell;
      i: number;
      j: number;
      lanes: Path2D;
      parks: Path2D;
      buildings: Path2D;
    },
    [left, top, right, bottom]: readonly [number, number, number, number],
    depth: number,
    id: number,
  ): void {
    const { corners, i, j, lanes, parks, buildings } = quarter;
    const block = (inset: number): Cell => {
      const [dx, dy] = [(right - left) * inset, (bottom - top) * inset];
      return [
        within(corners, left + dx, top + dy),
        within(corners, right - dx, top + dy),
        within(corners, right - dx, bottom - dy),
        within(corners, left + dx, bottom - dy),
      ];
    };
    if (depth < 5 && chance(i * 31 + id, j, 4) < 0.03) {
      this.add(parks, block(0));
      return;
    }
    const deepest = Math.min(7, this.zoom - 10);
    if (depth > deepest) {
      if (this.zoom > 15 && chance(i * 31 + id, j, 5) < 0.8) {
        this.add(buildings, block(0.16));
      }
      return;
    }
    const share = 0.35 + chance(i * 31 + id, j, 6) * 0.3;
    if (right - left > bottom - top) {
      const middle = left + (right - left) * share;
      this.line(lanes, within(corners, middle, top), within(corners, middle, bottom));
      this.divide(quarter, [left, top, middle, bottom], depth + 1, id * 2);
      this.divide(quarter, [middle, top, right, bottom], depth + 1, id * 2 + 1);
    } else {
      const middle = top + (bottom - top) * share;
      this.line(lanes, within(corners, left, middle), within(corners, right, middle));
      this.divide(quarter, [left, top, right, middle], depth + 1, id * 2);
      this.divide(quarter, [left, middle, right, bottom], depth + 1, id * 2 + 1);
    }
  }

  private drawLakes(): void {
    const water = new Path2D();
    const shores = new Path2D();
    for (const { i, j, corners } of this.cells) {
      if (chance(i, j, 9) < 0.03) {
        this.addLake(shores, corners, i, j, 1.3);
        this.addLake(water, corners, i, j, 1);
      }
    }
    this.fill(shores, Colour.PARK);
    this.fill(water, Colour.WATER);
  }

  private addLake(path: Path2D, corners: Cell, i: number, j: number, size: number): void {
    const [x, y] = within(corners, 0.5, 0.5);
    const bays = 9;
    const shore = Array.from({ length: bays }, (_, bay): Point => {
      const angle = (bay / bays) * 2 * Math.PI;
      const radius = (0.3 + chance(i * bays + bay, j, 10) * 0.45) * size;
      return [x + Math.cos(angle) * radius * 1.4, y + Math.sin(angle) * radius];
    });
    // The shore goes through the middle between every two points, so that it has no corners.
    shore.forEach((point, bay) => {
      const next = shore[(bay + 1) % bays] ?? point;
      const middle = this.toTile([(point[0] + next[0]) / 2, (point[1] + next[1]) / 2]);
      if (bay === 0) {
        const last = shore.at(-1) ?? point;
        path.moveTo(...this.toTile([(point[0] + last[0]) / 2, (point[1] + last[1]) / 2]));
      }
      path.quadraticCurveTo(...this.toTile(point), ...middle);
    });
    path.closePath();
  }

  /** Draws the roads of one rank. Leaves out some pieces of streets, so that these streets end at a crossing. */
  private drawRoads(rank: Rank, colour: string, edge: string, share: number): void {
    const roads = new Path2D();
    const isOpen = (i: number, j: number, salt: number) =>
      rank !== Rank.STREET || chance(i, j, salt) < 0.8;
    for (const { i, j, corners } of this.cells) {
      if (rankOf(j) === rank && isOpen(i, j, 7)) {
        this.line(roads, corners[0], corners[1]);
      }
      if (rankOf(i) === rank && isOpen(i, j, 8)) {
        this.line(roads, corners[0], corners[3]);
      }
    }
    const width = 1.62 ** (this.zoom - 9.5) * share;
    this.stroke(roads, edge, width + 1.4);
    this.stroke(roads, colour, width);
  }

  private line(path: Path2D, from: Point, to: Point): void {
    path.moveTo(...this.toTile(from));
    path.lineTo(...this.toTile(to));
  }

  private add(path: Path2D, [first, ...others]: Cell): void {
    path.moveTo(...this.toTile(first));
    for (const corner of others) {
      path.lineTo(...this.toTile(corner));
    }
    path.closePath();
  }

  private fill(path: Path2D, colour: string): void {
    this.context.fillStyle = colour;
    this.context.fill(path);
  }

  private stroke(path: Path2D, colour: string, width: number): void {
    this.context.strokeStyle = colour;
    this.context.lineWidth = width;
    this.context.stroke(path);
  }

  private toTile([x, y]: Point): [number, number] {
    return [(x * this.scale - this.tileX) * TILE_SIZE, (y * this.scale - this.tileY) * TILE_SIZE];
  }
}
