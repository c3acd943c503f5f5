import type { Routes } from '@angular/router';

import { providePurchase } from '../../checkout/purchase';
import { DeskPurchase } from '../../desk-booking/desk-purchase';
import { CreditsPurchase } from '../../wallet/credits-purchase';

/** The checkout, with everything that a cart can pay for. */
const routes: Routes = [
  {
    path: '',
    providers: [providePurchase(DeskPurchase), providePurchase(CreditsPurchase)],
    loadChildren: () => import('../../checkout/checkout.routes'),
  },
];
export default routes;
