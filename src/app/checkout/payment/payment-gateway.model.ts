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

/** The gateway's report of a failed payment, with one text for the member and one for analytics. */
export interface GatewayPaymentError {
  code?: string | number;
  description?: string;
  reason?: string;
  step?: string;
  source?: string;
  displayErrorMessage: string;
  eventErrorMessage: string;
}

/** The options with which the gateway's sheet opens. */
export type GatewayCheckoutOptions = ReturnType<GlobalService['getRazorpayOptions']> & {
  prefill: { email: string; contact: string; name: string };
  notes: Record<string, unknown>;
  customer_id?: string;
  order_id?: string;
};
