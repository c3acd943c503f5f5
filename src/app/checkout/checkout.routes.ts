import type { Routes } from '@angular/router';

import { COUPON_SOURCE } from './coupons/coupon-source';
import { CartCoupons } from './coupons/cart-coupons';

const routes: Routes = [
  { path: 'summary', loadComponent: () => import('./pages/checkout-summary.page') },
  {
    path: 'coupons',
    loadComponent: () => import('./coupons/coupons.page'),
    providers: [{ provide: COUPON_SOURCE, useClass: CartCoupons }],
  },
  { path: 'gst/list', loadComponent: () => import('./pages/checkout-gst-list.page') },
];
export default routes;
