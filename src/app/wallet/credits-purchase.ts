import { Injectable } from '@angular/core';
import { type Observable, of } from 'rxjs';

import { getRechargeSuccessModalConfig } from '../checkout/payment-parser';
import { CartEntityType, type CartItem } from '../checkout/payment.model';
import type { Purchase, PurchaseOutcome, PurchasePanel } from '../checkout/purchase';
import { ProductType } from '../core/constants/product-type';

/** Buys credits for the member's own wallet. */
@Injectable({ providedIn: 'root' })
export class CreditsPurchase implements Purchase {
  readonly entityType = CartEntityType.TAVLO_RECHARGE_PRICEPLAN;
  readonly product = ProductType.INDIVIDUAL;
  readonly creditsLabel = 'Credits Purchase';

  getPanel({ credits }: CartItem): Observable<PurchasePanel> {
    return of({ heading: 'Credits Purchase', credits, goods: [`${credits} credits`] });
  }

  /** Sends no request, because the server adds the credits as soon as it has accepted the payment. */
  getOutcome({ credits = 0 }: CartItem, isAccepted: boolean): Promise<PurchaseOutcome | null> {
    const message = getRechargeSuccessModalConfig(credits);
    return Promise.resolve(isAccepted ? { type: 'TOLD', message } : null);
  }
}
