import type { Routes } from '@angular/router';

/** Lists of workspaces with desks. */
const routes: Routes = [{ path: 'list', loadComponent: () => import('../pages/tavlo-list.page') }];
export default routes;
