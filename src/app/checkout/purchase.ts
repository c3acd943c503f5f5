import { InjectionToken, type Type } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ProductType } from '../core/constants/product-type';
import type { GenericStatusModalConfig } from '../ui/status-modal/generic-status-modal.model';
import type { CartEntityType, CartItem } from './payment.model';

/** What is bought, as the order summary shows it. */
export interface PurchasePanel {
  heading: string;
  /** For example the place, the day and the number of members. */
  lines?: readonly string[];
  credits?: number;
  /** An entry for each thing, such as a desk on one day. Two orders with the same entry would pay for it twice. */
  goods: readonly string[];
}

/** How a purchase ended. */
export type PurchaseOutcome =
  /** The result is shown on its own page. */
  | { type: 'SHOWN'; page: string }
  /** The result is shown in a message. */
  | { type: 'TOLD'; message: GenericStatusModalConfig }
  /** There is no booking, as far as the app knows. `reason` is for analytics, `beganOn` is the page to return to. */
  | { type: 'REFUSED'; message: GenericStatusModalConfig; reason: string; beganOn?: string };

/** The adapter of one product that a cart can pay for. It shows no messages and opens no pages. */
export interface Purchase {
  readonly entityType: CartEntityType;
  /** Sent to analytics when the booking fails. */
  readonly product: ProductType;
  /** The label of the bill's first line. */
  readonly creditsLabel: string;
  /** Shown over the screen while `getOutcome` asks the server. */
  readonly waitText?: string;
  /** Null when the server refuses to describe the item. The order summary then shows only the bill. */
  getPanel(item: CartItem): Observable<PurchasePanel | null>;
  /** Null while the outcome is not known. Before the server has accepted the payment, a refusal does not count. */
  getOutcome(item: CartItem, isAccepted: boolean): Promise<PurchaseOutcome | null>;
  /** Finds out before the payment whether the item is booked already, or no longer available. Null when in doubt. */
  getObstacle?(item: CartItem): Promise<PurchaseOutcome | null>;
}

/** Loads the adapters of all products, because a payment may be completed while none of their pages is open. */
export const LOAD_PURCHASES = new InjectionToken<() => Promise<readonly Type<Purchase>[]>>(
  'purchases',
);
