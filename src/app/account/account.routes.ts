import type { Routes } from '@angular/router';

import { ProductType } from '../core/constants/product-type';
import { membersOnly } from '../core/session/members-only';

/** The account menu, and the pages for profile, GST details, guests, preferences and switching the account. */
const routes: Routes = [
  {
    path: 'switch',
    children: [ProductType.INDIVIDUAL, ProductType.CORPORATE].map((account) => ({
      path: account,
      loadComponent: () => import('./pages/switch-account.page'),
      data: { account },
    })),
  },
  {
    path: '',
    canActivate: [membersOnly],
    children: [
      { path: '', loadComponent: () => import('./pages/account-menu.page') },
      {
        path: 'user-profile',
        children: [
          { path: 'update-phone', loadComponent: () => import('./pages/update-phone.page') },
          { path: 'update-email', loadComponent: () => import('./pages/update-email.page') },
          { path: 'verify-email', loadComponent: () => import('./pages/verify-email.page') },
          { path: 'edit-profile', loadComponent: () => import('./pages/edit-profile.page') },
          {
            path: 'social-media-handle/:platform',
            loadComponent: () => import('./pages/social-media-handles.page'),
          },
        ],
      },
      { path: 'company/update', loadComponent: () => import('./pages/company-detail-form.page') },
      { path: 'gst/list', loadComponent: () => import('./pages/gst-list.page') },
      { path: 'gst/add', loadComponent: () => import('./pages/gst-detail-form.page') },
      { path: 'gst/edit/:gstId', loadComponent: () => import('./pages/gst-detail-form.page') },
      { path: 'guest/list', loadComponent: () => import('./pages/guests-list.page') },
      { path: 'preferences', loadComponent: () => import('./pages/preferences.page') },
    ],
  },
];
export default routes;
