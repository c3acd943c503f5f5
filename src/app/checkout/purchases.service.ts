import { inject, Injectable, Injector } from '@angular/core';

import { LOAD_PURCHASES, type Purchase } from './purchase';
import type { CartItem } from './payment.model';

/** Finds the product behind a cart's item. */
@Injectable({ providedIn: 'root' })
export class PurchasesService {
  private readonly injector = inject(Injector);
  private readonly load = inject(LOAD_PURCHASES);

  async of(item: CartItem | undefined): Promise<Purchase | undefined> {
    const purchases = (await this.load()).map((type) => this.injector.get(type));
    return purchases.find(({ entityType }) => entityType === item?.entityType);
  }
}
