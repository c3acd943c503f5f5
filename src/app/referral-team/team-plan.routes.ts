import type { Routes } from '@angular/router';

/** What the company pays for. */
const routes: Routes = [{ path: '', loadComponent: () => import('./team/corporate-wallet.page') }];
export default routes;
