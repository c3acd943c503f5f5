import type { Routes } from '@angular/router';

import { COUPON_SOURCE } from './booking/coupon-source';
import { CartCoupons } from './cart-coupons';

const routes: Routes = [
  { path: 'summary', loadComponent: () => import('./pages/checkout-summary.page') },
  {
    path: 'coupons',
    loadComponent: () => import('./booking/coupons.page'),
    providers: [{ provide: COUPON_SOURCE, useClass: CartCoupons }],
  },
  { path: 'gst/list', loadComponent: () => import('./pages/checkout-gst-list.page') },
];
export default routes;
