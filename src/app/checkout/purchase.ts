import { InjectionToken, type Provider, type Type } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ProductType } from '../core/constants/product-type';
import type { CartEntityType, CartItem } from './payment.model';

/** What is bought, as the order summary shows it. */
export interface PurchasePanel {
  heading: string;
  subheading?: string;
  credits?: number;
}

/** One kind of thing that a cart pays for. */
export interface Purchase {
  readonly entityType: CartEntityType;
  /** Names the booking in the events of a failure. */
  readonly product: ProductType;
  /** The bill's first line. */
  readonly creditsLabel: string;
  /** Nothing when it cannot be had; the bill stands by itself. */
  getPanel(item: CartItem): Observable<PurchasePanel | null>;
  /** The money has been taken. `goOn` leads to where the member came from. */
  finish(item: CartItem, goOn: () => void): Promise<void>;
}

export const PURCHASES = new InjectionToken<readonly Purchase[]>('purchases');

export function providePurchase(purchase: Type<Purchase>): Provider[] {
  return [purchase, { provide: PURCHASES, useExisting: purchase, multi: true }];
}
