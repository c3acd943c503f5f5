import type { Routes } from '@angular/router';

/** The list of the wallet's transactions, and the page of each. */
const routes: Routes = [
  { path: '', loadComponent: () => import('./pages/transactions.page') },
  {
    path: 'details/:transactionId',
    loadComponent: () => import('./pages/transaction-details.page'),
  },
];
export default routes;
