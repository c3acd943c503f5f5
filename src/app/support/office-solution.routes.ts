import type { Routes } from '@angular/router';

const routes: Routes = [{ path: 'lead', loadComponent: () => import('./leads/office-lead.page') }];
export default routes;
