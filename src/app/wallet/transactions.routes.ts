import type { Routes } from '@angular/router';

/** What came into the wallet and went out. */
const routes: Routes = [
  { path: '', loadComponent: () => import('./pages/transactions.page') },
  {
    path: 'details/:transactionId',
    loadComponent: () => import('./pages/transaction-details.page'),
  },
];
export default routes;
