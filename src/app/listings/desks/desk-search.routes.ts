import type { Routes } from '@angular/router';

import { ProductType } from '../../core/constants/product-type';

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
