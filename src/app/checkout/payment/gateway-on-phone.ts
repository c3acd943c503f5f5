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

/** Android may end the app while a payment app is in front; the result then comes at the next start. */
export function onRestoredPayment(callback: (result: GatewayPaymentResult) => void): void {
  void App.addListener('appRestoredResult', ({ pluginId, success, data }) => {
    if (pluginId === 'Checkout' && success) {
      callback(data as GatewayPaymentResult);
    }
  });
}
