import type { Routes } from '@angular/router';

import { areaToCome } from '../ui/area-to-come/area-to-come.routes';

/** The member and what the app knows of them. */
const routes: Routes = [
  { path: '', loadComponent: () => import('./pages/account-menu.page') },
  { path: 'guest/list', loadComponent: () => import('./pages/guests-list.page') },
  ...areaToCome('Account'),
];
export default routes;
