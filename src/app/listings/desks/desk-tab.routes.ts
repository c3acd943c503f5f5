import type { Routes } from '@angular/router';

const routes: Routes = [
  {
    path: '',
    loadComponent: () => import('../pages/tavlo-list.page'),
    data: { isFeedPage: true },
  },
];
export default routes;
