import type { Routes } from '@angular/router';

const routes: Routes = [
  { path: '', loadComponent: () => import('../pages/tavlo-workspace-details.page') },
];
export default routes;
