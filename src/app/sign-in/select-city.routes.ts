/*
 * Loads the city selection page lazily, at the empty path of its parent route.
 */
import type { Routes } from '@angular/router';

const routes: Routes = [{ path: '', loadComponent: () => import('./pages/select-city.page') }];
export default routes;
