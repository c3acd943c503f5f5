import type { Routes } from '@angular/router';

import { areaToCome } from '../ui/area-to-come/area-to-come.routes';

/** The member and what the app knows of them. */
const routes: Routes = [
  { path: '', loadComponent: () => import('./pages/account-menu.page') },
  { path: 'guest/list', loadComponent: () => import('./pages/guests-list.page') },
  {
    path: 'user-profile',
    children: [
      { path: 'update-phone', loadComponent: () => import('./pages/update-phone.page') },
      { path: 'update-email', loadComponent: () => import('./pages/update-email.page') },
      { path: 'verify-email', loadComponent: () => import('./pages/verify-email.page') },
    ],
  },
  { path: 'gst/list', loadComponent: () => import('./pages/gst-list.page') },
  { path: 'gst/add', loadComponent: () => import('./pages/gst-detail-form.page') },
  { path: 'gst/edit/:gstId', loadComponent: () => import('./pages/gst-detail-form.page') },
  { path: 'company/update', loadComponent: () => import('./pages/company-detail-form.page') },
  ...areaToCome('Account'),
];
export default routes;
