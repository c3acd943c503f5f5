import type { Routes } from '@angular/router';

/** The pages for inviting friends. */
const routes: Routes = [
  { path: '', loadComponent: () => import('./referral/referral.page') },
  { path: 'faqs', loadComponent: () => import('./referral/referral-faqs.page') },
];
export default routes;
