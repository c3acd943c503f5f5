import type { Injector } from '@angular/core';

import { modalController } from '../../core/common/modal-controller';
import { PlayedGatewayModalComponent } from './played-gateway.modal';
import type { GatewayCheckoutOptions, GatewayPaymentResult } from './payment-gateway.model';

/** Answers as the gateway does in a browser: a failure is thrown as its record, closing the sheet as code 2. */
export async function openPlayedSheet(
  injector: Injector,
  options: GatewayCheckoutOptions,
): Promise<GatewayPaymentResult> {
  const modal = await modalController(injector).create({
    component: PlayedGatewayModalComponent,
    componentProps: { options },
    initialBreakpoint: 1,
    breakpoints: [0, 1],
  });
  modal.style.setProperty('--height', 'auto');
  modal.style.setProperty('--border-radius', 'var(--app-corner-sheet)');
  const closed = modal.onWillDismiss<'paid' | 'failed'>();
  await modal.present();
  const { data: outcome } = await closed;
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
