import type { Camera, Spot } from './camera';
import { GREENS } from './figures';
import type { Box, Furniture } from './furniture';
import { type Hour, type Interior, STEEL } from './interiors';
import type { Random } from './random';
import { fill, lines, mix, range, WIDTH } from './svg';

/** The functions and colours for drawing a scene. */
export interface Tools extends Random, Furniture {
  hour: Hour;
  interior: Interior;
  camera: Camera;
  /** Adds a thing to the room. The nearest things are drawn last. */
  add: (depth: number, drawing: string) => void;
}

export interface Room {
  half: number;
  depth: number;
  height: number;
  farWall: FarWall;
}

export type FarWall = 'windows' | 'arches' | 'shelves' | 'mural';

/** Draws the city outside: towers far away, trees in front of them. */
export function drawCity({ between, camera, hour }: Tools): string {
  const ground = camera.horizon + 8;
  const row = (low: number, high: number, draw: (x: number) => string): string => {
    let data = '';
    for (let x = -20; x < WIDTH; x += between(low, high)) data += draw(Math.round(x));
    return data;
  };
  const towers = row(
    40,
    90,
    (x) =>
      `M${x} ${ground}v-${Math.round(between(18, 95))}h${Math.round(between(22, 52))}V${ground}z`,
  );
  const trees = (low: number, high: number, foot: number): string =>
    row(low * 1.5, high * 1.5, (x) => {
      const r = Math.round(between(low, high));
      return `M${x} ${foot}a${r} ${r} 0 1 1 ${r * 2} 0z`;
    }) + `M0 ${foot - 6}h${WIDTH}v200H0z`;
  const green = (share: number): string =>
    mix(mix(GREENS[1], hour.sky[1], share), hour.shade, hour.sun ? 0.12 : 0.5);
  return (
    fill(towers, mix(hour.sky[1], hour.shade, 0.28)) +
    fill(trees(26, 42, ground), green(0.45)) +
    fill(trees(24, 34, ground + 22), green(0.22))
  );
}

/** Functions that draw the far wall. `windows` draws nothing, so that the city outside is visible. */
const FAR_WALLS: Record<
  FarWall,
  (tools: Tools, depth: number, half: number, height: number) => string
> = {
  windows: () => '',
  arches: ({ camera, upright, shaded, interior }, depth) =>
    [-2.6, -0.7, 1.2]
      .map((x, i) =>
        fill(
          camera.outline(upright(x, 0, depth, 1.4, 1.7)) + camera.round([x + 0.7, 1.7, depth], 0.7),
          shaded(i === 1 ? interior.cloth[1] : interior.feature, 0.05),
        ),
      )
      .join(''),
  shelves({ face, upright, camera, shaded, lit, between, chance, interior }, depth) {
    const books = [...interior.cloth, '#f3ecdf', lit(interior.feature)].map((colour, i) =>
      fill(
        range(40, (n) =>
          (n * 7) % 5 === i && chance(0.7)
            ? camera.outline(
                upright(
                  -2.6 + (n % 10) * 0.52,
                  0.55 + Math.floor(n / 10) * 0.6,
                  depth,
                  between(0.2, 0.45),
                  between(0.22, 0.42),
                ),
              )
            : '',
        ).join(''),
        colour,
      ),
    );
    const boards = range(4, (i) =>
      camera.outline(upright(-2.8, 0.5 + i * 0.6, depth, 5.6, 0.05)),
    ).join('');
    return (
      face(upright(-2.8, 0, depth, 5.6, 2.8), shaded(interior.feature, 0.05)) +
      books.join('') +
      fill(boards, interior.wood)
    );
  },
  mural: ({ camera, face, upright, lit, shaded, interior }, depth, half, height) =>
    face(upright(-half, 0, depth, half * 2, height), shaded(interior.feature, 0.04)) +
    (
      [
        [-1.6, 1.1, 1.1, interior.cloth[1]],
        [0.4, 1.7, 0.8, lit(interior.feature, 0.5)],
        [1.9, 0.8, 1, interior.cloth[0]],
      ] as [number, number, number, string][]
    )
      .map(([x, y, r, colour]) => fill(camera.round([x, y, depth], r), colour, ' opacity=".85"'))
      .join(''),
};

/** Draws floor, ceiling and walls, with windows on the left and the sunlight that comes through them. */
export function drawRoom(tools: Tools, { half, depth, height, farWall }: Room): string {
  const { hour, interior, camera, lit, shaded, face, flat, upright, sideways, blocks } = tools;
  const { wall, floor, wood, cloth, feature } = interior;
  const outlines = (list: Spot[][]): string => list.map(camera.outline).join('');
  const bays = range(Math.floor((depth - 1) / 2), (i) => 1.2 + i * 2);
  const sideWindows = bays.map((z) => sideways(-half, 0.45, z, height - 0.85, 1.7));
  const farWindows =
    farWall === 'windows'
      ? [-half + 0.4, -0.95, half - 2.3].map((x) => upright(x, 0.6, depth, 1.9, height - 1.1))
      : [];
  const frames =
    outlines(
      bays.flatMap((z): Spot[][] => [
        [
          [-half, 1.6, z],
          [-half, 1.6, z + 1.7],
        ],
        [
          [-half, 0.45, z + 0.85],
          [-half, height - 0.4, z + 0.85],
        ],
      ]),
    ) +
    outlines(
      farWindows
        .map(([corner]) => corner![0])
        .map((x): Spot[] => [
          [x + 0.95, 0.6, depth],
          [x + 0.95, height - 0.5, depth],
        ]),
    );
  const sunbeams = outlines(
    bays.map((z): Spot[] => [
      [-half + 0.5, 0, z + 0.3],
      [-half + 0.5, 0, z + 1.9],
      [-half + 3.4, 0, z + 3.1],
      [-half + 3.4, 0, z + 1.5],
    ]),
  );
  const planks = outlines(
    range(13, (i): Spot[] => [
      [-half + (i * half) / 6, 0, 2],
      [-half + (i * half) / 6, 0, depth],
    ]),
  );
  const posters = [0.45, 0.62, 0.79]
    .map((share, i) =>
      face(
        sideways(half, 1.2, depth * share, 0.9, 0.7),
        shaded([cloth[1], feature, cloth[0]][i]!, 0.05),
      ),
    )
    .join('');

  return (
    drawCity(tools) +
    fill(
      camera.outline(upright(-half, 0, depth, half * 2, height)) + outlines(farWindows),
      shaded(wall, 0.08),
      ' fill-rule="evenodd"',
    ) +
    FAR_WALLS[farWall](tools, depth, half, height) +
    fill(
      camera.outline(sideways(-half, 0, 0, height, depth)) + outlines(sideWindows),
      shaded(wall, 0.16),
      ' fill-rule="evenodd"',
    ) +
    face(sideways(half, 0, 0, height, depth), lit(wall, 0.2)) +
    posters +
    face(flat(-half, height, 0, half * 2, depth), shaded(wall, 0.1)) +
    face(flat(-half, 0, 0, half * 2, depth), floor) +
    lines(planks, shaded(floor, 0.15)) +
    fill(sunbeams, hour.lit, ` opacity="${hour.sun}"`) +
    lines(frames, shaded(STEEL, 0.3), 3) +
    blocks(
      mix(wood, wall, 0.35),
      ...[0.9, 0.7, 0.5, 0.3].map((share): Box => [
        -half,
        height - 0.16,
        depth * share,
        half * 2,
        0.16,
        0.16,
      ]),
    )
  );
}
