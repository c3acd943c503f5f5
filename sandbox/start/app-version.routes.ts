import { version as newest } from '../../package.json';
import { ok } from '../http/answer';
import { area } from '../http/area';

const OLDEST_SUPPORTED = '2.60.0';

export const appVersion = area();

/** Offers an update to every app that is not the newest, and forces it on apps before `OLDEST_SUPPORTED`. */
appVersion.get('/startup/app/v2/app-version', (c) => {
  const installed = /\.v([\d.]+)\+/.exec(c.req.header('accept') ?? '')?.[1] ?? '0';
  return ok(c, {
    force: isOlder(installed, OLDEST_SUPPORTED),
    update: isOlder(installed, newest),
  });
});

function isOlder(version: string, other: string): boolean {
  return version.localeCompare(other, 'en', { numeric: true }) < 0;
}
