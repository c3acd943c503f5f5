import { InjectionToken, type Type } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ProductType } from '../core/constants/product-type';
import type { GenericStatusModalConfig } from '../ui/status-modal/generic-status-modal.model';
import type { CartEntityType, CartItem } from './payment.model';

/** What is bought, as the order summary shows it. */
export interface PurchasePanel {
  heading: string;
  /** Where, and for when or for whom. */
  lines?: readonly string[];
  credits?: number;
  /** Piece by piece, as a desk and a day: who wants one of them again would pay for the same thing. */
  goods: readonly string[];
}

/** What has become of something that was paid for. */
export type PurchaseOutcome =
  /** It has a page of its own. */
  | { type: 'SHOWN'; page: string }
  /** The message says it all. */
  | { type: 'TOLD'; message: GenericStatusModalConfig }
  /** There is no booking, as far as is known; the member goes on where it began. Events call it by the reason. */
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
  /** Null when the server refuses to say; the bill stands by itself. */
  getPanel(item: CartItem): Observable<PurchasePanel | null>;
  /** Null while nobody can tell. Unless the server has accepted the payment, only a booking that is there counts. */
  getOutcome(item: CartItem, isAccepted: boolean): Promise<PurchaseOutcome | null>;
  /** What makes a payment pointless: it was paid for elsewhere, or can no longer be had. Null when in doubt. */
  getObstacle?(item: CartItem): Promise<PurchaseOutcome | null>;
}

/** All products' adapters. A payment may have to be finished where none of their pages is open. */
export const LOAD_PURCHASES = new InjectionToken<() => Promise<readonly Type<Purchase>[]>>(
  'purchases',
);
