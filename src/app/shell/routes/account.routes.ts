import type { Routes } from '@angular/router';

/** What the account menu opens; the member's own pages come last, with the menu. */
const routes: Routes = [
  { path: 'referral', loadChildren: () => import('../../referral-team/referral.routes') },
  { path: 'help-support', loadChildren: () => import('../../support/help-support.routes') },
  {
    path: 'wallet/corporate',
    loadChildren: () => import('../../referral-team/team-plan.routes'),
  },
  { path: 'wallet', loadChildren: () => import('../../wallet/wallet.routes') },
  {
    path: 'workspaces/shortlisted',
    loadChildren: () => import('../../listings/shortlisted.routes'),
  },
  { path: '', loadChildren: () => import('../../account/account.routes') },
];
export default routes;
