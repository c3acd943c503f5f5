/*
 * Maps four paths to pages that are loaded on demand. The account page and the leaderboard run the
 * membersOnly guard first; the activation and company referral pages are declared without a guard.
 */
import type { Routes } from '@angular/router';

import { membersOnly } from '../core/session/members-only';

const routes: Routes = [
  {
    path: '',
    canActivate: [membersOnly],
    loadComponent: () => import('./team/corporate-wallet.page'),
  },
  { path: 'activate/code', loadComponent: () => import('./team/activation-code.page') },
  { path: 'refer-company', loadComponent: () => import('./team/refer-company.page') },
  {
    path: 'leaderboard',
    canActivate: [membersOnly],
    loadComponent: () => import('./team/leaderboard.page'),
  },
];
export default routes;
