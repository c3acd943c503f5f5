import type { Injector } from '@angular/core';

import { OptionSheetService } from '../../core/overlays/option-sheet.service';
import type { GatewayCheckoutOptions, GatewayPaymentResult } from './payment-gateway.model';

/** Stands in for the gateway in a browser. Like the gateway, it throws failures, with code 2 for a closed sheet. */
export async function openTestSheet(
  injector: Injector,
  options: GatewayCheckoutOptions,
): Promise<GatewayPaymentResult> {
  // The gateway counts in paise.
  const amount = new Intl.NumberFormat('en-IN', { style: 'currency', currency: 'INR' }).format(
    options.amount / 100,
  );
  const outcome = await injector
    .get(OptionSheetService)
    .choose(`Test payment of ${amount} for ${options.prefill.name}`, [
      { text: 'Pay', data: 'paid' },
      { text: 'Let it fail', data: 'failed' },
    ]);
  if (outcome === 'paid') {
    const paymentId = `pay_${Date.now().toString(36)}`;
    return {
      response: {
        razorpay_payment_id: paymentId,
        razorpay_signature: `signed:${options.order_id ?? ''}|${paymentId}`,
      },
    };
  }
  // eslint-disable-next-line @typescript-eslint/only-throw-error -- so does the gateway
  throw outcome === 'failed'
    ? {
        code: 'BAD_REQUEST_ERROR',
        description: 'Your bank declined the payment',
        reason: 'payment_failed',
      }
    : { code: 2, description: 'Payment cancelled' };
}
