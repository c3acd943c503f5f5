import type { Routes } from '@angular/router';

import { membersOnly } from '../../core/session/members-only';
import tabsRoutes from './tabs.routes';

/** There is no route for the empty path, because start-up chooses the first page. An unknown path opens nothing. */
export const appRoutes: Routes = [
  { path: 'tabs', children: tabsRoutes },
  {
    path: 'office-solution',
    loadChildren: () => import('../../support/office-solution.routes'),
  },
  { path: 'tavlo', loadChildren: () => import('./tavlo.routes') },
  { path: 'meeting-room', loadChildren: () => import('./meeting-room.routes') },
  {
    path: 'bookings',
    canActivate: [membersOnly],
    loadChildren: () => import('../../bookings/bookings.routes'),
  },
  { path: 'community', loadChildren: () => import('../../community/community.routes') },
  { path: 'auth', loadChildren: () => import('../../sign-in/auth.routes') },
  { path: 'select-city', loadChildren: () => import('../../sign-in/select-city.routes') },
  { path: 'account', loadChildren: () => import('./account.routes') },
  { path: 'team-tavlo', loadChildren: () => import('../../referral-team/team.routes') },
  { path: 'static-page', loadChildren: () => import('../../support/static-page.routes') },
  {
    path: 'transactions',
    canActivate: [membersOnly],
    loadChildren: () => import('../../wallet/transactions.routes'),
  },
  {
    path: 'checkout/:cartId',
    canActivate: [membersOnly],
    loadChildren: () => import('../../checkout/checkout.routes'),
  },
];
