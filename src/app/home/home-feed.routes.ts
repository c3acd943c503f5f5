import type { Routes } from '@angular/router';

const routes: Routes = [{ path: '', loadComponent: () => import('./pages/home-feed.page') }];
export default routes;
