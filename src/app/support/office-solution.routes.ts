import type { Routes } from '@angular/router';

/** The form to ask for office solutions. */
const routes: Routes = [{ path: 'lead', loadComponent: () => import('./leads/office-lead.page') }];
export default routes;
