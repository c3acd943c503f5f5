import type { Routes } from '@angular/router';

/** The workspaces that the member liked. */
const routes: Routes = [
  { path: '', loadComponent: () => import('./pages/shortlisted-workspaces.page') },
];
export default routes;
