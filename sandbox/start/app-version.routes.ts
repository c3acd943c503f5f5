import { ok } from '../http/answer';
import { area } from '../http/area';

/** A version between these two is asked to update, an older one has to. */
const OLDEST_SUPPORTED = [2, 60, 0];
const NEWEST = [2, 80, 0];

export const appVersion = area();

appVersion.get('/startup/app/v2/app-version', (c) => {
  const installed = /\.v([\d.]+)\+/.exec(c.req.header('accept') ?? '')?.[1] ?? '0';
  const version = installed.split('.').map(Number);
  return ok(c, {
    force: isOlder(version, OLDEST_SUPPORTED),
    update: isOlder(version, NEWEST),
  });
});

function isOlder(version: number[], other: number[]): boolean {
  const differing = other.findIndex((part, i) => part !== (version[i] ?? 0));
  return differing >= 0 && (version[differing] ?? 0) < (other[differing] ?? 0);
}
