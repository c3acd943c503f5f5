import type { Routes } from '@angular/router';

import { ProductType } from '../../core/constants/product-type';

const routes: Routes = [
  { path: 'list', loadComponent: () => import('../pages/tavlo-list.page') },
  {
    path: 'collection',
    loadComponent: () => import('../pages/collection-workspaces.page'),
    data: { product: ProductType.INDIVIDUAL },
  },
];
export default routes;
