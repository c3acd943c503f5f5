import type { Routes } from '@angular/router';

import { COUPON_SOURCE } from './booking/coupon-source';
import { CartCoupons } from './cart-coupons';
import { CreditsPurchase } from './credits-purchase';
import { DeskPurchase } from './desks/desk-purchase';
import { providePurchase } from './purchase';

const routes: Routes = [
  {
    path: 'summary',
    loadComponent: () => import('./pages/checkout-summary.page'),
    providers: [providePurchase(DeskPurchase), providePurchase(CreditsPurchase)],
  },
  {
    path: 'coupons',
    loadComponent: () => import('./booking/coupons.page'),
    providers: [{ provide: COUPON_SOURCE, useClass: CartCoupons }],
  },
  { path: 'gst/list', loadComponent: () => import('./pages/checkout-gst-list.page') },
];
export default routes;
