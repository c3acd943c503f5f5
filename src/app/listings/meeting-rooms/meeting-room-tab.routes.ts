import type { Routes } from '@angular/router';

/** The meeting-room listing as a tab. */
const routes: Routes = [
  {
    path: '',
    loadComponent: () => import('../pages/meeting-room-tab.page'),
    data: { isFeedPage: true },
  },
];
export default routes;
