import { inject, Injectable } from '@angular/core';
import { type Observable, of } from 'rxjs';

import { ProductType } from '../core/constants/product-type';
import { GenericStatusModalService } from '../ui/status-modal/generic-status-modal.service';
import { getRechargeSuccessModalConfig } from '../checkout/payment-parser';
import { CartEntityType, type CartItem } from '../checkout/payment.model';
import type { Purchase, PurchasePanel } from '../checkout/purchase';

/** Credits for the member's own wallet. */
@Injectable()
export class CreditsPurchase implements Purchase {
  private readonly statusModal = inject(GenericStatusModalService);

  readonly entityType = CartEntityType.TAVLO_RECHARGE_PRICEPLAN;
  readonly product = ProductType.INDIVIDUAL;
  readonly creditsLabel = 'Credits Purchase';

  getPanel({ credits }: CartItem): Observable<PurchasePanel> {
    return of({ heading: 'Credits Purchase', credits });
  }

  finish({ credits }: CartItem, goOn: () => void): Promise<void> {
    this.statusModal.setAndOpen({
      config: getRechargeSuccessModalConfig(credits ?? 0),
      onClose: goOn,
    });
    return Promise.resolve();
  }
}
