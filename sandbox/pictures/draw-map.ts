import { randomFrom } from './room/random';

const BLOCKS = ['#e9ebe6', '#eceae2', '#e6e9ea'];

/** Draws a street map around a place, with a pin on it. The same place and size always give the same map. */
export function drawMap(place: string, width: number, height: number): string {
  const { between, chance, pick } = randomFrom(place);
  const reach = Math.hypot(width, height);
  const line = (at: number, thick: number, across: boolean, colour: string): string => {
    const bend = between(-14, 14);
    const path = across
      ? `M${-reach} ${at}Q0 ${at + bend} ${reach} ${at}`
      : `M${at} ${-reach}Q${at + bend} 0 ${at} ${reach}`;
    return `<path d="${path}" stroke="${colour}" stroke-width="${thick}"/>`;
  };
  const streets: string[] = [];
  const blocks: string[] = [];
  for (const across of [true, false]) {
    for (let at = -reach / 2; at < reach / 2; at += between(24, 58)) {
      const main = chance(0.22);
      streets.push(line(at, main ? 9 : 4, across, main ? '#fdf3d4' : '#ffffff'));
      const [x, y] = [between(-reach / 2, reach / 2), between(-reach / 2, reach / 2)];
      const colour = chance(0.25) ? '#cfe5cd' : pick(BLOCKS);
      blocks.push(
        `<rect x="${x}" y="${y}" width="${between(40, 110)}" height="${between(30, 80)}" fill="${colour}"/>`,
      );
    }
  }
  const water = line(between(-reach / 3, reach / 3), between(14, 34), chance(0.5), '#bcdcef');
  const [middle, level] = [width / 2, height / 2];
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">` +
    `<rect width="100%" height="100%" fill="#f1f0ea"/>` +
    `<g fill="none" transform="translate(${middle} ${level})rotate(${between(-25, 25)})">` +
    `${blocks.join('')}${water}${streets.join('')}</g>` +
    `<g transform="translate(${middle} ${level})"><ellipse rx="7" ry="2.5" opacity=".25"/>` +
    `<path d="M0 0C-4-10-13-15-13-25a13 13 0 0 1 26 0C13-15 4-10 0 0z" fill="#d93a34"/>` +
    `<circle cy="-25" r="5" fill="#fff"/></g></svg>`
  );
}
