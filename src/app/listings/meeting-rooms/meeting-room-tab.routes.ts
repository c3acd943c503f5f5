import type { Routes } from '@angular/router';

const routes: Routes = [
  {
    path: '',
    loadComponent: () => import('../pages/meeting-room-tab.page'),
    data: { isFeedPage: true },
  },
];
export default routes;
