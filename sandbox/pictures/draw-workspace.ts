import { createCamera } from './room/camera';
import { createFurniture } from './room/furniture';
import { HOURS, INTERIORS } from './room/interiors';
import { randomFrom } from './room/random';
import { type SceneKind, SCENES } from './room/scenes';
import { fill, HEIGHT, WIDTH } from './room/svg';

export type { SceneKind };

/** Draws a workspace with furniture, plants, people and light. The same seed and kind always give the same picture. */
export function drawWorkspace(seed: string, kind?: SceneKind): string {
  const random = randomFrom(seed);
  const { between, chance, pick } = random;
  const scene = SCENES[kind ?? pick(Object.keys(SCENES) as SceneKind[])];
  const hour = pick(HOURS);
  const interior = pick(INTERIORS);
  const mirrored = chance(0.5);
  const camera = createCamera({
    x: between(-1.2, 1.2),
    y: between(1.55, 1.9),
    turn: between(-0.16, 0.16),
    horizon: Math.round(between(195, 220)),
    zoom: 540,
  });
  const furniture = createFurniture(random, camera, hour, interior);
  const things: { depth: number; drawing: string }[] = [];
  const behind = scene({
    ...random,
    ...furniture,
    hour,
    interior,
    camera,
    add: (depth, drawing) => void things.push({ depth, drawing }),
  });
  const inFront = things
    .sort((a, b) => b.depth - a.depth)
    .map((thing) => thing.drawing)
    .join('');
  const all = `M0 0h${WIDTH}v${HEIGHT}H0z`;
  const picture =
    fill(all, 'url(#s)') + behind + furniture.shadows() + inFront + fill(all, 'url(#w)');

  return (
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${WIDTH} ${HEIGHT}" preserveAspectRatio="xMidYMid slice"><defs>` +
    `<linearGradient id="s" x2="0" y2="1"><stop stop-color="${hour.sky[0]}"/><stop offset=".5" stop-color="${hour.sky[1]}"/></linearGradient>` +
    `<radialGradient id="g"><stop stop-color="${hour.lit}" stop-opacity="${hour.lamps}"/><stop offset="1" stop-color="${hour.lit}" stop-opacity="0"/></radialGradient>` +
    `<linearGradient id="w"><stop stop-color="${hour.lit}" stop-opacity=".25"/><stop offset=".5" stop-color="${hour.lit}" stop-opacity="0"/></linearGradient>` +
    `${furniture.definitions(picture)}</defs><g${mirrored ? ` transform="matrix(-1 0 0 1 ${WIDTH} 0)"` : ''}>${picture}</g></svg>`
  );
}
