import type { Routes } from '@angular/router';

const routes: Routes = [{ path: 'login', loadComponent: () => import('./pages/auth.page') }];
export default routes;
