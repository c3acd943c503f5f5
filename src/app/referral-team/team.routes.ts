import type { Routes } from '@angular/router';

/** Working as a team. */
const routes: Routes = [
  { path: '', loadComponent: () => import('./team/corporate-wallet.page') },
  { path: 'activate/code', loadComponent: () => import('./team/activation-code.page') },
  { path: 'refer-company', loadComponent: () => import('./team/refer-company.page') },
  { path: 'leaderboard', loadComponent: () => import('./team/leaderboard.page') },
];
export default routes;
