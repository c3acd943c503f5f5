import type { Routes } from '@angular/router';

import { areaToCome } from '../area-to-come/area-to-come.routes';

/** The pages of the desk product. */
const routes: Routes = [
  { path: 'feed', loadChildren: () => import('../../home/home-feed.routes') },
  { path: 'book', loadChildren: () => import('../../desk-booking/book.routes') },
  { path: 'search', children: areaToCome('Search') },
  { path: 'workspaces', children: areaToCome('Workspaces') },
];
export default routes;
