/*
 * Loads the page's code only when its route is opened.
 */
import type { Routes } from '@angular/router';

const routes: Routes = [
  { path: '', loadComponent: () => import('./pages/shortlisted-workspaces.page') },
];
export default routes;
