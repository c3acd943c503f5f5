import { inject, Injectable, Injector } from '@angular/core';
import { map, of } from 'rxjs';

import { answerOrNull } from '../core/api/answer';
import { replyOf } from '../core/api/reply';
import type { CartItem } from './payment.model';
import { LOAD_PURCHASES, type Purchase, type PurchasePanel } from './purchase';

/** Finds the `Purchase` adapter for a cart item. */
@Injectable({ providedIn: 'root' })
export class PurchasesService {
  private readonly injector = inject(Injector);
  private readonly load = inject(LOAD_PURCHASES);

  async of(item: CartItem | undefined): Promise<Purchase | undefined> {
    const purchases = (await this.load()).map((type) => this.injector.get(type));
    return purchases.find(({ entityType }) => entityType === item?.entityType);
  }

  /** Returns null if the call fails. If the reply does not describe the item, the panel contains only the item's id. */
  async panelOf(item: CartItem): Promise<PurchasePanel | null> {
    const purchase = await this.of(item);
    const panel$ = purchase?.getPanel(item) ?? of(null);
    return answerOrNull(
      replyOf(panel$).pipe(map((panel) => panel ?? { heading: '', goods: [item._id] })),
    );
  }
}
