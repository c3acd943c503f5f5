import type { Routes } from '@angular/router';

/** Lists of workspaces with meeting rooms. */
const routes: Routes = [
  { path: 'list', loadComponent: () => import('../pages/meeting-room-list.page') },
];
export default routes;
