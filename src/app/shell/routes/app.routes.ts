import type { Routes } from '@angular/router';

import { areaToCome } from '../../ui/area-to-come/area-to-come.routes';

/**
 * Every area behind its own path, loaded when first opened. No entry for the empty path and no
 * catch-all: start-up picks the first page, and a path that matches nothing opens none.
 */
export const appRoutes: Routes = [
  { path: 'tabs', loadChildren: () => import('./tabs.routes') },
  { path: 'office-solution', children: areaToCome('Office spaces') },
  { path: 'tavlo', loadChildren: () => import('./tavlo.routes') },
  { path: 'meeting-room', loadChildren: () => import('./meeting-room.routes') },
  { path: 'bookings', children: areaToCome('Your booking') },
  { path: 'community', children: areaToCome('Community') },
  { path: 'auth', loadChildren: () => import('../../sign-in/auth.routes') },
  { path: 'select-city', loadChildren: () => import('../../sign-in/select-city.routes') },
  { path: 'account', children: areaToCome('Account') },
  { path: 'team-tavlo', children: areaToCome('Team Tavlo Pass') },
  { path: 'static-page', children: areaToCome('Page') },
  { path: 'transactions', children: areaToCome('Transactions') },
  { path: 'checkout/:cartId', loadChildren: () => import('./checkout.routes') },
];
