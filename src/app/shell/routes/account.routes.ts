import type { Routes } from '@angular/router';

import { membersOnly } from '../../core/session/members-only';

/** The account menu and most pages that it opens. The last route loads the menu itself. */
const routes: Routes = [
  {
    path: 'referral',
    canActivate: [membersOnly],
    loadChildren: () => import('../../referral-team/referral.routes'),
  },
  {
    path: 'help-support',
    canActivate: [membersOnly],
    loadChildren: () => import('../../support/help-support.routes'),
  },
  {
    path: 'wallet/corporate',
    canActivate: [membersOnly],
    loadChildren: () => import('../../referral-team/team-plan.routes'),
  },
  { path: 'wallet', loadChildren: () => import('../../wallet/wallet.routes') },
  {
    path: 'workspaces/shortlisted',
    canActivate: [membersOnly],
    loadChildren: () => import('../../listings/shortlisted.routes'),
  },
  { path: '', loadChildren: () => import('../../account/account.routes') },
];
export default routes;
