export const WIDTH = 800;
export const HEIGHT = 500;

export type Point = [x: number, y: number];

/** Returns a colour between two others. `share` is 0 for the first and 1 for the second. */
export function mix(from: string, to: string, share: number): string {
  const part = (colour: string, at: number): number => parseInt(colour.slice(at, at + 2), 16);
  return (
    '#' +
    [1, 3, 5]
      .map((at) =>
        Math.round(part(from, at) + (part(to, at) - part(from, at)) * share)
          .toString(16)
          .padStart(2, '0'),
      )
      .join('')
  );
}

export const range = <T>(count: number, value: (i: number) => T): T[] =>
  Array.from({ length: count }, (_, i) => value(i));
export const numbers = (points: Point[]): string => points.flat().join(' ').replaceAll(' -', '-');
export const fill = (data: string, colour: string, extra = ''): string =>
  data ? `<path d="${data}" fill="${colour}"${extra}/>` : '';
export const lines = (data: string, colour: string, width = 1): string =>
  data ? `<path d="${data}" fill="none" stroke="${colour}" stroke-width="${width}"/>` : '';
