import type { Routes } from '@angular/router';

/** One plain page that names the area, for every path below it, until the area itself is built. */
export function areaToCome(area: string): Routes {
  return [{ path: '**', loadComponent: () => import('./area-to-come.page'), data: { area } }];
}
