import { InjectionToken, type Type } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ProductType } from '../core/constants/product-type';
import type { GenericStatusModalConfig } from '../ui/status-modal/generic-status-modal.model';
import type { CartEntityType, CartItem } from './payment.model';
import type { TakenPayment } from './taken-payments.service';

/** What is bought, as the order summary shows it. */
export interface PurchasePanel {
  heading: string;
  /** Where, and for when or for whom. */
  lines?: readonly string[];
  credits?: number;
  /** Place and time, piece by piece: who books one of them again pays for the same thing. */
  goods?: readonly string[];
}

/** What has become of something that was paid for. */
export type PurchaseOutcome =
  /** It has a page of its own. */
  | { type: 'SHOWN'; page: string }
  /** The message says it all. */
  | { type: 'TOLD'; message: GenericStatusModalConfig }
  /** The member does not get it, and goes on where it began; events call it by the reason. */
  | { type: 'REFUSED'; message: GenericStatusModalConfig; reason: string; beganOn?: string };

/** One kind of thing that a cart pays for: the adapter of a product. It shows nothing and opens no page. */
export interface Purchase {
  readonly entityType: CartEntityType;
  /** Names the booking in the events of a failure. */
  readonly product: ProductType;
  /** The bill's first line. */
  readonly creditsLabel: string;
  /** Covers the screen while `getOutcome` asks the server. */
  readonly waitText?: string;
  /** Nothing when it cannot be had; the bill stands by itself. */
  getPanel(item: CartItem): Observable<PurchasePanel | null>;
  /**
   * Null while nobody can tell. `isConfirmed`: the server has heard of the payment; otherwise only its own
   * word that there is a booking, or why not, counts.
   */
  getOutcome(
    item: CartItem,
    isConfirmed: boolean,
    payment: TakenPayment,
  ): Promise<PurchaseOutcome | null>;
  /** The member hears of the outcome now, or where to look for it: lists have to know it too. */
  onSettled?(): void;
  /** What makes a payment pointless: it was paid for elsewhere, or can no longer be had. Null when in doubt. */
  getObstacle?(item: CartItem): Promise<PurchaseOutcome | null>;
  /** For what can be bought again and again: only what is new there can be the answer to a payment. */
  listBought?(item: CartItem): Promise<readonly string[] | undefined>;
}

/** All products' adapters. A payment may have to be finished where none of their pages is open. */
export const LOAD_PURCHASES = new InjectionToken<() => Promise<readonly Type<Purchase>[]>>(
  'purchases',
);
