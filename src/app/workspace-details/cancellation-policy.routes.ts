import type { Routes } from '@angular/router';

/** The parent route sets `product` in its data. The policy of a meeting room also depends on the room's size. */
const loadComponent = () => import('./pages/cancellation-policy.page');

const routes: Routes = [
  { path: ':workspaceId', loadComponent },
  { path: ':workspaceId/:capacity', loadComponent },
];
export default routes;
