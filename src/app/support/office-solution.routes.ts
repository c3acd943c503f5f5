import type { Routes } from '@angular/router';

/** The form for companies that want an office of their own. */
const routes: Routes = [{ path: 'lead', loadComponent: () => import('./leads/office-lead.page') }];
export default routes;
