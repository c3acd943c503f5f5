import { inject, Injectable, Injector } from '@angular/core';

import { answerTo } from '../core/api/answer';
import type { CartItem } from './payment.model';
import { LOAD_PURCHASES, type Purchase, type PurchasePanel } from './purchase';

/** Finds the product behind a cart's item. */
@Injectable({ providedIn: 'root' })
export class PurchasesService {
  private readonly injector = inject(Injector);
  private readonly load = inject(LOAD_PURCHASES);

  async of(item: CartItem | undefined): Promise<Purchase | undefined> {
    const purchases = (await this.load()).map((type) => this.injector.get(type));
    return purchases.find(({ entityType }) => entityType === item?.entityType);
  }

  async panelOf(item: CartItem | undefined): Promise<PurchasePanel | null> {
    const purchase = await this.of(item);
    return item && purchase ? answerTo(purchase.getPanel(item)) : null;
  }

  /** What nobody is to pay for twice; nothing while the server does not say. */
  async goodsOf(
    item: CartItem,
    panel?: PurchasePanel | null,
  ): Promise<readonly string[] | undefined> {
    const isKnown = (await this.of(item)) !== undefined;
    return isKnown ? (panel ?? (await this.panelOf(item)))?.goods : [item._id];
  }
}
