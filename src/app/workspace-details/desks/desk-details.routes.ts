import type { Routes } from '@angular/router';

const routes: Routes = [
  { path: '', loadComponent: () => import('../pages/desk-workspace-details.page') },
];
export default routes;
