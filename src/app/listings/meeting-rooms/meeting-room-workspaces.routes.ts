import type { Routes } from '@angular/router';

import { ProductType } from '../../core/constants/product-type';

const routes: Routes = [
  { path: 'list', loadComponent: () => import('../pages/meeting-room-list.page') },
  {
    path: 'collection',
    loadComponent: () => import('../pages/collection-workspaces.page'),
    data: { product: ProductType.MEETING_ROOM },
  },
];
export default routes;
