import type { Routes } from '@angular/router';

import { areaToCome } from '../../ui/area-to-come/area-to-come.routes';
import { ProductType } from '../../core/constants/product-type';

/** The pages of the desk product. */
const routes: Routes = [
  { path: 'feed', loadChildren: () => import('../../home/home-feed.routes') },
  { path: 'book', loadChildren: () => import('../../desk-booking/book.routes') },
  { path: 'search', children: areaToCome('Search') },
  {
    path: 'workspaces',
    children: [
      {
        path: 'details/:slug',
        loadChildren: () => import('../../workspace-details/desks/desk-details.routes'),
      },
      {
        path: 'policy/cancellation',
        loadChildren: () => import('../../workspace-details/cancellation-policy.routes'),
        data: { product: ProductType.INDIVIDUAL },
      },
      ...areaToCome('Workspaces'),
    ],
  },
];
export default routes;
