import type { Routes } from '@angular/router';

const routes: Routes = [
  { path: '', loadComponent: () => import('../pages/meeting-room-workspace-details.page') },
];
export default routes;
