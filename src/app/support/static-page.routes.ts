import type { Routes } from '@angular/router';

const page = () => import('./static-page.page');

const routes: Routes = [
  { path: '', loadComponent: page },
  { path: ':id', loadComponent: page },
];
export default routes;
