import type { Routes } from '@angular/router';

/** Mounted with the `product` in the route's data; a meeting room's policy goes by its size too. */
const loadComponent = () => import('./pages/cancellation-policy.page');

const routes: Routes = [
  { path: ':workspaceId', loadComponent },
  { path: ':workspaceId/:capacity', loadComponent },
];
export default routes;
