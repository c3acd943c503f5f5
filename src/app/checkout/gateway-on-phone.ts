import { App } from '@capacitor/app';
import { Checkout } from 'capacitor-razorpay';

import type { GatewayCheckoutOptions, GatewayPaymentResult } from './payment-gateway.model';

/** The kit takes any of the gateway's options, though its own types name two. */
type OpenSheet = (options: GatewayCheckoutOptions) => Promise<GatewayPaymentResult>;

export function openPhoneSheet(options: GatewayCheckoutOptions): Promise<GatewayPaymentResult> {
  const open = Checkout.open.bind(Checkout) as unknown as OpenSheet;
  return open(options);
}

/** Android may end the app while a payment app is in front; the result then comes at the next start. */
export function onRestoredPayment(callback: (result: GatewayPaymentResult) => void): void {
  void App.addListener('appRestoredResult', ({ pluginId, success, data }) => {
    if (pluginId === 'Checkout' && success) {
      callback(data as GatewayPaymentResult);
    }
  });
}
