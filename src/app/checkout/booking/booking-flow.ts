import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiErrorItem, ApiResponse } from '../../core/api/api-response.model';
import type { ProductType } from '../../core/constants/product-type';
import type { PaymentSummary } from '../payment-summary.model';

/** A booking in the making, as the choice of payment sees it; each product has its own. */
export interface BookingFlow {
  readonly product: ProductType;
  /** The route parameter that names the booking. */
  readonly idParam: string;
  /** How events name it. */
  eventIds(id: string): { deskPrebookingId: string } | { reservationId: string };
  /** Where a recharge leads back to. */
  confirmPath(id: string): string;
  /** Says itself why a call has failed. */
  getPaymentSummary(id: string): Observable<ApiResponse<PaymentSummary>>;
  /** Why there is nothing to pay; `onClose` follows when the member has read it. */
  explain(id: string, errors: readonly ApiErrorItem[] | undefined, onClose: () => void): void;
  /**
   * Books for `credits` of the wallet. The path of the success page; nothing when the member has read why
   * there is no booking, or that nobody knows whether there is one.
   */
  confirmWithWallet(id: string, credits?: number): Observable<string | null>;
}

export const BOOKING_FLOW = new InjectionToken<BookingFlow>('booking flow');
