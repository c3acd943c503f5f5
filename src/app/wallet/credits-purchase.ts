import { Injectable } from '@angular/core';
import { type Observable, of } from 'rxjs';

import { ProductType } from '../core/constants/product-type';
import { getRechargeSuccessModalConfig } from '../checkout/payment-parser';
import { CartEntityType, type CartItem } from '../checkout/payment.model';
import type { Purchase, PurchaseOutcome, PurchasePanel } from '../checkout/purchase';

/** Credits for the member's own wallet. */
@Injectable({ providedIn: 'root' })
export class CreditsPurchase implements Purchase {
  readonly entityType = CartEntityType.TAVLO_RECHARGE_PRICEPLAN;
  readonly product = ProductType.INDIVIDUAL;
  readonly creditsLabel = 'Credits Purchase';

  getPanel({ credits }: CartItem): Observable<PurchasePanel> {
    return of({ heading: 'Credits Purchase', credits });
  }

  /** They arrive with the payment. */
  getOutcome({ credits }: CartItem, isConfirmed: boolean): Promise<PurchaseOutcome | null> {
    const message = getRechargeSuccessModalConfig(credits ?? 0);
    return Promise.resolve(isConfirmed ? { type: 'TOLD', message } : null);
  }
}
