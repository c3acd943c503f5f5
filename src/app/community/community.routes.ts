import type { Routes } from '@angular/router';

/** The community board, and the benefits that partners offer. */
const routes: Routes = [
  { path: 'feed', loadComponent: () => import('./pages/community-feed.page') },
  { path: 'post-detail/:id', loadComponent: () => import('./pages/post-detail.page') },
  { path: 'create-post', loadComponent: () => import('./pages/create-post.page') },
  { path: 'benefits', loadComponent: () => import('./pages/community-benefits.page') },
  { path: 'benefits/:slug', loadComponent: () => import('./pages/benefit-detail.page') },
];
export default routes;
