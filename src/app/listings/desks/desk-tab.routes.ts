import type { Routes } from '@angular/router';

/** The desk listing as a tab. */
const routes: Routes = [
  {
    path: '',
    loadComponent: () => import('../pages/tavlo-list.page'),
    data: { isFeedPage: true },
  },
];
export default routes;
