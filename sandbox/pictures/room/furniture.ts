import type { Camera, Spot } from './camera';
import { drawMembers, drawPlant, LAMP_SHAPES, PLANTS } from './figures';
import { type Hour, type Interior, STEEL } from './interiors';
import type { Random } from './random';
import { fill, mix } from './svg';

const SKIN = ['#8a5638', '#a76d48', '#c08559', '#74452c'];
const HAIR = ['#241d22', '#33251f', '#1d1b26'];

/** The lower left corner of the front, then width, height and depth. All in metres. */
export type Box = [x: number, y: number, z: number, w: number, h: number, d: number];

export type Furniture = ReturnType<typeof createFurniture>;

/**
 * Returns functions that draw furniture, plants and people. Call `shadows` after them: it draws the shadows of all
 * chairs and tables.
 */
export function createFurniture(
  random: Random,
  camera: Camera,
  hour: Hour,
  { wood, cloth }: Interior,
) {
  const { chance, pick } = random;
  const lit = (colour: string, share = 0.35): string => mix(colour, hour.lit, share);
  const shaded = (colour: string, share = 0.1): string => mix(colour, hour.shade, share);
  const steel = shaded(STEEL, 0.25);
  const plant = (): string =>
    drawPlant(random, shaded(pick(['#f4efe6', '#d78a63', ...cloth])), pick(PLANTS));
  const parasol = pick(cloth);
  const drawings: Record<string, string> = {
    ...drawMembers(pick(HAIR)),
    p0: plant(),
    p1: plant(),
    lamp: `<path stroke="${steel}" d="M0-100V-9"/><circle r="70" fill="url(#g)"/>${fill(pick(LAMP_SHAPES), shaded(cloth[1]))}${fill('M-9 0h18l-4 3h-10z', hour.lit)}`,
    sun: `<path stroke="#fff" stroke-width="4" d="M0 0v-150"/>${fill('M-95-118q95-75 190 0z', shaded(parasol))}${fill('M-32-118q32-75 64 0z', lit(parasol, 0.55))}`,
  };
  let shadows = '';
  let seatsLeft = 6;

  const face = (points: Spot[], colour: string, extra?: string): string =>
    fill(camera.outline(points), colour, extra);
  const flat = (x: number, y: number, z: number, w: number, d: number): Spot[] => [
    [x, y, z],
    [x + w, y, z],
    [x + w, y, z + d],
    [x, y, z + d],
  ];
  const upright = (x: number, y: number, z: number, w: number, h: number): Spot[] => [
    [x, y, z],
    [x + w, y, z],
    [x + w, y + h, z],
    [x, y + h, z],
  ];
  const sideways = (x: number, y: number, z: number, h: number, d: number): Spot[] => [
    [x, y, z],
    [x, y, z + d],
    [x, y + h, z + d],
    [x, y + h, z],
  ];

  /** Draws blocks of one colour, but only the sides that the camera sees. */
  const blocks = (colour: string, ...list: Box[]): string => {
    const sides = (outline: (...box: Box) => Spot[] | false): string =>
      list.map((box) => camera.outline(outline(...box) || [])).join('');
    return (
      fill(
        sides((x, y, z, _w, h, d) => camera.x < x && sideways(x, y, z, h, d)),
        shaded(colour, 0.3),
      ) +
      fill(
        sides((x, y, z, w, h, d) => camera.x > x + w && sideways(x + w, y, z, h, d)),
        shaded(colour, 0.15),
      ) +
      fill(
        sides((x, y, z, w, _h, d) => camera.y < y && flat(x, y, z, w, d)),
        shaded(colour, 0.4),
      ) +
      fill(
        sides((x, y, z, w, h, d) => camera.y > y + h && flat(x, y + h, z, w, d)),
        lit(colour),
      ) +
      fill(
        sides((x, y, z, w, h) => upright(x, y, z, w, h)),
        shaded(colour, 0.06),
      )
    );
  };

  /** Places one of the `drawings` in the room. */
  const stand = (id: string, point: Spot, size?: number, look = ''): string => {
    const place = camera.stand(point, size);
    return place ? `<use href="#${id}"${look} ${place}/>` : '';
  };
  const person = (x: number, z: number, towardsUs: boolean): string =>
    stand(
      `${towardsUs ? 'f' : 'b'}${chance(0.5) ? 0 : 1}`,
      [x, 0.56, z],
      1,
      ` fill="${shaded(pick(SKIN))}" color="${shaded(pick([...cloth, '#f2ede4']), 0.05)}"`,
    );

  /** Draws a chair from the front or from behind. On some chairs a person sits. */
  const chair = (x: number, z: number, towardsUs: boolean, colour: string, taken = 0.4): string => {
    shadows += camera.outline(flat(x - 0.05, 0, z - 0.05, 0.55, 0.5));
    const feet = (
      [
        [0.04, 0],
        [0.4, 0],
        [0.04, 0.4],
        [0.4, 0.4],
      ] as [number, number][]
    ).slice(0, z > 4 ? 2 : 4);
    const legs = `<path class="l" d="${feet
      .map(([dx, dz]) =>
        camera.outline([
          [x + dx, 0, z + dz],
          [x + 0.22 + (dx - 0.22) * 0.8, 0.44, z + dz],
        ]),
      )
      .join('')}"/>`;
    const seat: Box = [x, 0.43, z, 0.44, 0.06, 0.44];
    const back: Box = [x + 0.01, 0.56, towardsUs ? z + 0.42 : z - 0.03, 0.42, 0.36, 0.05];
    const sitter = seatsLeft > 0 && chance(taken) ? person(x + 0.22, z + 0.22, towardsUs) : '';
    if (sitter) seatsLeft--;
    return (
      legs +
      (sitter && !towardsUs
        ? blocks(colour, seat) + sitter + blocks(colour, back)
        : blocks(colour, back, seat) + sitter)
    );
  };

  return {
    lit,
    shaded,
    steel,
    face,
    flat,
    upright,
    sideways,
    blocks,
    person,
    chair,
    /** Defines the drawings that the finished picture uses, each of them once. */
    definitions: (picture: string): string =>
      `<style>.l{fill:none;stroke:${steel};stroke-width:3}.o{stroke:${STEEL};stroke-width:2}</style>` +
      Object.entries(drawings)
        .map(([id, drawing]) =>
          id === 'm' || picture.includes(`#${id}"`) ? `<g id="${id}">${drawing}</g>` : '',
        )
        .join(''),
    shadows: (): string => fill(shadows, hour.shade, ' opacity=".22"'),

    laptop: (x: number, y: number, z: number, towardsUs: boolean): string =>
      towardsUs
        ? face(flat(x, y, z, 0.34, 0.22), '#b9c0cc') +
          fill(
            camera.outline([
              [x + 0.34, y, z + 0.22],
              [x + 0.34, y + 0.22, z + 0.28],
              [x, y + 0.22, z + 0.28],
              [x, y, z + 0.22],
            ]),
            pick(['#dfe9ff', '#f7f3ff', '#cfeaf0']),
            ' class="o"',
          )
        : face(
            [
              [x, y, z + 0.08],
              [x + 0.34, y, z + 0.08],
              [x + 0.34, y + 0.22, z],
              [x, y + 0.22, z],
            ],
            lit('#c3c9d4'),
          ),

    mug: (x: number, y: number, z: number): string =>
      face(upright(x, y, z, 0.08, 0.1), pick(cloth)),

    table: (x: number, z: number, w: number, d: number): string => {
      shadows += camera.outline(flat(x, 0, z, w + 0.2, d));
      const legs = [x + 0.08, x + w - 0.13]
        .map((leg) => camera.outline(upright(leg, 0, z + 0.08, 0.05, 0.74)))
        .join('');
      return fill(legs, steel) + blocks(wood, [x, 0.74, z, w, 0.05, d]);
    },

    roundTable: (x: number, z: number, r = 0.42): string => {
      shadows += camera.disc([x, 0, z], r * 0.9);
      return (
        face(upright(x - 0.03, 0, z, 0.06, 0.72), steel) +
        fill(camera.disc([x, 0.7, z], r), shaded(wood, 0.3)) +
        fill(camera.disc([x, 0.74, z], r), lit(wood, 0.25))
      );
    },

    plant: (x: number, y: number, z: number, size: number): string =>
      stand(`p${chance(0.5) ? 0 : 1}`, [x, y, z], size),

    lamp: (x: number, ceiling: number, z: number): string => stand('lamp', [x, ceiling - 1, z]),
    parasol: (x: number, z: number): string => stand('sun', [x, 0.75, z]),
  };
}
