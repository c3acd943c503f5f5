import type { Routes } from '@angular/router';

import { ProductType } from '../../core/constants/product-type';

/** Places and workspaces with desks. */
const routes: Routes = [
  {
    path: 'location',
    loadComponent: () => import('../pages/search-location.page'),
    data: { product: ProductType.INDIVIDUAL },
  },
  {
    path: 'workspace',
    loadComponent: () => import('../pages/desk-search-workspace.page'),
  },
];
export default routes;
