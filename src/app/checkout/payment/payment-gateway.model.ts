import type { GlobalService } from '../../core/common/global.service';

export interface GatewayCheckoutRequest {
  recharge: { amount: number };
  payment: { _id: string; orderId?: string; customerId?: string };
  additionalInfo: Record<string, unknown>;
}

export interface GatewayPaymentResult {
  response: {
    razorpay_payment_id: string;
    razorpay_signature: string;
    razorpay_order_id?: string;
  };
}

/** What the gateway says of a failed payment, with a text for the member and one for the events. */
export interface GatewayPaymentError {
  code?: string | number;
  description?: string;
  reason?: string;
  step?: string;
  source?: string;
  displayErrorMessage: string;
  eventErrorMessage: string;
}

/** Everything the gateway's sheet is opened with. */
export type GatewayCheckoutOptions = ReturnType<GlobalService['getRazorpayOptions']> & {
  prefill: { email: string; contact: string; name: string };
  notes: Record<string, unknown>;
  customer_id?: string;
  order_id?: string;
};
