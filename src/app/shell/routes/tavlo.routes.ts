import type { Routes } from '@angular/router';

import { ProductType } from '../../core/constants/product-type';

/** The pages for desks, and a few that all products share. */
const routes: Routes = [
  { path: 'feed', loadChildren: () => import('../../home/home-feed.routes') },
  { path: 'book', loadChildren: () => import('../../desk-booking/book.routes') },
  { path: 'search', loadChildren: () => import('../../listings/desks/desk-search.routes') },
  {
    path: 'workspaces/details/:slug',
    loadComponent: () => import('../../workspace-details/pages/tavlo-workspace-details.page'),
  },
  {
    path: 'workspaces/policy/cancellation',
    loadChildren: () => import('../../workspace-details/cancellation-policy.routes'),
    data: { product: ProductType.INDIVIDUAL },
  },
  {
    path: 'workspaces',
    loadChildren: () => import('../../listings/desks/desk-workspaces.routes'),
  },
];
export default routes;
