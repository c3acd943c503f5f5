import type { Routes } from '@angular/router';

import { ProductType } from '../../core/constants/product-type';

const routes: Routes = [
  {
    path: 'location',
    loadComponent: () => import('../pages/search-location.page'),
    data: { product: ProductType.MEETING_ROOM },
  },
  {
    path: 'workspace',
    loadComponent: () => import('../pages/meeting-room-search-workspace.page'),
  },
];
export default routes;
