import type { Routes } from '@angular/router';

import { membersOnly } from '../core/session/members-only';

/** The wallet, and the pages that add credits to it. */
const routes: Routes = [
  {
    path: 'tavlo',
    canActivate: [membersOnly],
    loadComponent: () => import('./pages/tavlo-wallet.page'),
  },
  { path: 'tavlo/recharge', loadComponent: () => import('./pages/tavlo-wallet-recharge.page') },
  {
    path: 'tavlo/redeem-gift-voucher',
    canActivate: [membersOnly],
    loadComponent: () => import('./pages/redeem-gift-voucher.page'),
  },
];
export default routes;
