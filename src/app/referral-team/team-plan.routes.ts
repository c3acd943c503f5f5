import type { Routes } from '@angular/router';

/** The page of the team account, which the member's company pays for. */
const routes: Routes = [{ path: '', loadComponent: () => import('./team/corporate-wallet.page') }];
export default routes;
