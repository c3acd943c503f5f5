import { App } from '@capacitor/app';
import { registerPlugin } from '@capacitor/core';

import type { GatewayCheckoutOptions, GatewayPaymentResult } from './payment-gateway.model';

/** The plug-in in `android/` and `ios/` that opens the gateway's sheet. */
interface CheckoutPlugin {
  open(options: GatewayCheckoutOptions): Promise<GatewayPaymentResult>;
}

const Checkout = registerPlugin<CheckoutPlugin>('Checkout');

export function openPhoneSheet(options: GatewayCheckoutOptions): Promise<GatewayPaymentResult> {
  return Checkout.open(options);
}

/** Passes on the result of a payment during which Android has ended the app. It arrives when the app starts again. */
export function onRestoredPayment(
  onPaid: (result: GatewayPaymentResult) => void,
  onFailed: (failure: unknown) => void,
): void {
  void App.addListener('appRestoredResult', ({ pluginId, success, data, error }) => {
    if (pluginId !== 'Checkout') {
      return;
    }
    if (success) {
      onPaid(data as GatewayPaymentResult);
    } else {
      onFailed(error);
    }
  });
}
