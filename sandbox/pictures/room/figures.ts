import type { Random } from './random';
import { fill, numbers, type Point, range } from './svg';

export const GREENS = ['#3f7d58', '#5a9a68', '#2d6350'] as const;

export interface Plant {
  leaves: number;
  spread: number;
  long: number;
  wide: number;
  droop: number;
}

/** Draws a plant in a pot, with one path for each colour of `GREENS`. */
export function drawPlant({ between }: Random, pot: string, plant: Plant): string {
  const { leaves, spread, long, wide, droop } = plant;
  const fans = GREENS.map((green, shade) =>
    fill(
      range(leaves, (i) => {
        if (i % 3 !== shade) return '';
        const angle = (i / (leaves - 1) - 0.5) * 2 * spread + between(-0.1, 0.1);
        const length = long * between(0.75, 1.05);
        const tip: Point = [
          length * Math.sin(angle),
          -length * Math.cos(angle) + droop * length * Math.abs(Math.sin(angle)),
        ];
        const side = (turn: number): Point => [
          tip[0] * 0.5 + turn * wide * Math.cos(angle),
          -length * 0.55 * Math.cos(angle) + turn * wide * Math.sin(angle),
        ];
        const [left, right, end] = [side(-1), side(1), tip].map(
          (point) => point.map(Math.round) as Point,
        ) as [Point, Point, Point];
        return `M0-34q${numbers([left, end])} ${numbers([
          [right[0] - end[0], right[1] - end[1]],
          [-end[0], -end[1]],
        ])}`;
      }).join(''),
      green,
    ),
  );
  return (
    fans.join('') +
    fill('M-19-38h38l-5 38h-28z', pot) +
    fill('M4-38h15l-5 38h-10z', '#223', ' opacity=".15"')
  );
}

/** Draws people from the front and from the back. `fill` colours the skin and `color` the shirt. */
export function drawMembers(hair: string): Record<string, string> {
  const body = '<use href="#m"/>';
  const face = `<path d="M-9-66a9 12 0 1 0 18 0a9 12 0 1 0-18 0"/>${fill('M-11-64c-3-20 25-20 22 0-3-8-14-8-22 0', hair)}`;
  const long = fill('M-12-68q12-18 24 0l2 26q-14 6-28 0z', hair);
  return {
    f0: body + face,
    f1: long + body + face,
    b0: body + fill('M-11-67a11 13 0 1 0 22 0a11 13 0 1 0-22 0', hair),
    b1: body + long,
    m: '<path d="M-23 10v-40q0-16 15-18h16q15 2 15 18v40z" fill="currentColor"/><path d="M-5-58h10v12q-5 4-10 0z"/>',
  };
}

export const PLANTS: Plant[] = [
  { leaves: 10, spread: 1.25, long: 78, wide: 17, droop: 0.1 },
  { leaves: 8, spread: 0.45, long: 105, wide: 9, droop: 0 },
  { leaves: 13, spread: 1.5, long: 100, wide: 7, droop: 0.35 },
];

export const LAMP_SHAPES = [
  'M-20 0q0-20 20-20t20 20z',
  'M-24 0l17-20h14l17 20z',
  'M-10 0v-28h20v28z',
];
