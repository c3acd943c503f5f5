import { origin } from '../settings';
import type { SceneKind } from './draw-workspace';

const CDN = `${origin}/image/upload`;

/** Every picture with the same seed shows the same room. */
export function scene(kind: SceneKind, seed: string): string {
  return `${CDN}/workspaces/${kind}/${seed}.svg`;
}

/** An outline icon by its name in the icon set, in any colour. */
export function icon(name: string, colour = '455A64'): string {
  return `${CDN}/icons/${colour}/${name}.svg`;
}

export function picture(path: string): string {
  return `${CDN}/${path}`;
}
