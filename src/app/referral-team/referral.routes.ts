import type { Routes } from '@angular/router';

const routes: Routes = [
  { path: '', loadComponent: () => import('./referral/referral.page') },
  { path: 'faqs', loadComponent: () => import('./referral/referral-faqs.page') },
];
export default routes;
