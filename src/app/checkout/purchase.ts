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
  /** An entry for each thing, such as a desk on one day. Used to notice a second payment for the same thing. */
  goods: readonly string[];
}

/** How a purchase ended. */
export type PurchaseOutcome =
  /** The result is shown on its own page. */
  | { type: 'SHOWN'; page: string }
  /** The result is shown in a message. */
  | { type: 'TOLD'; message: GenericStatusModalConfig }
  /** Nothing was bought, as far as the app knows. `reason` is for analytics, `beganOn` is the page to return to. */
  | { type: 'REFUSED'; message: GenericStatusModalConfig; reason: string; beganOn?: string };

/** The adapter of one product that a cart can pay for. `PaymentOutcomeService` shows the outcomes that it returns. */
export interface Purchase {
  readonly entityType: CartEntityType;
  /** Sent to analytics when the booking fails. */
  readonly product: ProductType;
  /** The label of the bill's first line. */
  readonly creditsLabel: string;
  /** Shown while the member waits for `getOutcome`. */
  readonly waitText?: string;
  /** Emits null when the server's reply does not describe the item. */
  getPanel(item: CartItem): Observable<PurchasePanel | null>;
  /** Returns null while the outcome is unknown. It can only be `REFUSED` if the payment was accepted (`isAccepted`). */
  getOutcome(item: CartItem, isAccepted: boolean): Promise<PurchaseOutcome | null>;
  /** Returns why the item must not be paid for, for example because it is sold out. Null if no reason is known. */
  getObstacle?(item: CartItem): Promise<PurchaseOutcome | null>;
}

/** Loads the adapters of all products, because a payment may be completed while none of their pages is open. */
export const LOAD_PURCHASES = new InjectionToken<() => Promise<readonly Type<Purchase>[]>>(
  'purchases',
);
