import { origin } from '../settings';
import type { SceneKind } from './draw-workspace';

const CDN = `${origin}/image/upload`;

/** Returns the address of a drawn workspace. The same kind and seed always give the same picture. */
export function scene(kind: SceneKind, seed: string): string {
  return `${CDN}/workspaces/${kind}/${seed}.svg`;
}

/** Returns the address of an icon from `lucide-static`, in any colour. */
export function icon(name: string, colour = '455A64'): string {
  return `${CDN}/icons/${colour}/${name}.svg`;
}

export function picture(path: string): string {
  return `${CDN}/${path}`;
}
